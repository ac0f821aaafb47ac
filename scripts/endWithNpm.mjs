import { spawnSync } from 'node:child_process';
import { setInterval } from 'node:timers';

/** Between npm and this process stands a shell, and neither passes on every way to end. */
export function endWithNpm() {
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
