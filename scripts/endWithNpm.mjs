import { spawnSync } from 'node:child_process';
import { setInterval } from 'node:timers';
import { isRunning } from './isRunning.mjs';

/** Between npm and this process stands a shell, and neither passes on every way to end. */
export function endWithNpm() {
  if (!process.env.npm_lifecycle_event) return;
  const shell = process.ppid;
  const npm = Number(spawnSync('ps', ['-o', 'ppid=', '-p', String(shell)]).stdout);
  const look = () => {
    if (!isRunning(shell) || !isRunning(npm)) process.kill(process.pid, 'SIGTERM');
  };
  setInterval(look, 1000).unref();
}
