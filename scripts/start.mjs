// Opens the school, whoever starts it. Any Node can read this file; what it can't run is asked for only then.
import './checkNode.cjs';
import('./openSchool.mjs');
