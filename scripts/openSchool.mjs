// From a fresh clone to a running school, which ends with whoever started it.
import { isSchoolOpen } from '../server/core/isSchoolOpen.mjs';
import { readDotEnv } from '../server/core/readDotEnv.mjs';
import { endWithNpm } from './endWithNpm.mjs';
import { build, prepare, root } from './prepare.mjs';

process.chdir(root);
// The bundler reads this file too, and the server must know what the app was built with.
readDotEnv();
const data = process.env.SCHOOL_DATA || '.data/school.sqlite';
if (isSchoolOpen(data)) {
  console.error(`A school is open on ${data} already; stop it first, or name another file in SCHOOL_DATA.`);
  process.exit(1);
}
const isReady = prepare();
await build(['web']);
endWithNpm();
await isReady;
import('tsx').then(() => import('../server/main.ts'));
