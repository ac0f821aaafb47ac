// From a fresh clone to a running school, which ends with whoever started it.
import { existsSync } from 'node:fs';
import { endWithNpm } from './endWithNpm.mjs';
import { build, prepare, root } from './prepare.mjs';

process.chdir(root);
const isReady = prepare();
// The bundler reads this file too, and the server must know what the app was built with.
if (existsSync('.env')) process.loadEnvFile();
await build(['web']);
endWithNpm();
await isReady;
import('tsx').then(() => import('../server/main.ts'));
