// From a fresh clone to a running school, which ends with whoever started it.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { setInterval } from 'node:timers';
import { build, prepare, root } from './prepare.mjs';

/** Between npm and this process stands a shell, and neither passes on every way to end. */
function endWithNpm() {
  if (!process.env.npm_lifecycle_event) return;
  const shell = process.ppid;
  const npm = Number(spawnSync('ps', ['-o', 'ppid=', '-p', String(shell)]).stdout);
  const look = () => {
    try {
      for (const pid of [shell, npm]) process.kill(pid, 0);
    } catch ({ code }) {
      if (code === 'ESRCH') process.kill(process.pid, 'SIGTERM');
    }
  };
  setInterval(look, 1000).unref();
}

process.chdir(root);
const isReady = prepare();
// The bundler reads this file too, and the server must know what the app was built with.
if (existsSync('.env')) process.loadEnvFile();
await build(['web']);
endWithNpm();
await isReady;
import('tsx').then(() => import('../server/main.ts'));
