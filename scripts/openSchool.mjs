// From a fresh clone to a running school, which ends with whoever started it.
import { isSchoolOpen } from '../server/core/isSchoolOpen.mjs';
import { readDotEnv } from '../server/core/readDotEnv.mjs';
import { alreadyOpen, readSettings, SetupFault } from '../server/core/readSettings.cjs';
import { takePort } from '../server/core/takePort.cjs';
import { endWithNpm } from './endWithNpm.mjs';
import { build, isPrepared, must, prepare, root } from './prepare.mjs';

process.chdir(root);
// The bundler reads this file too, and the server must know what the app was built with.
readDotEnv();
let door;
try {
  const settings = readSettings();
  if (isSchoolOpen(settings.data)) throw alreadyOpen(settings.data);
  // Shut, but held until the school takes it: a second start would install its packages over those of this one.
  door = await takePort(settings);
  door.on('connection', (socket) => socket.destroy());
} catch (error) {
  console.error(error instanceof SetupFault ? error.message : error);
  process.exit(1);
}
endWithNpm();
const { isReady } = await prepare();
await build(['web'], () => {
  const areChecked = isReady.then(() => must('--import', 'tsx', 'server/checkSettings.ts'));
  // While the database is still being compiled, the build doesn't wait: what is wrong ends it later.
  return isPrepared() && areChecked;
});
await isReady;
door.close();
import('tsx').then(() => import('../server/main.ts'));
