import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from 'vitest';

/** What the school's start does, with a shell in the place of npm or the bundler, and a worker of that. */
const startOf = (shell: string, ending: string) => `
  const { runBeside } = await import('./scripts/prepare.mjs');
  const options = { ending: '${ending}', stdio: ['ignore', 'inherit', 'ignore'] };
  await runBeside('sh', ['-c', '${shell}echo at work; sleep 600 & wait'], options);`;

test.skipIf(process.platform === 'win32').each([
  ['SIGINT', '', 'SIGTERM'],
  ['SIGTERM', '', 'SIGTERM'],
  ['SIGHUP', '', 'SIGTERM'],
  // While it installs, npm doesn't listen.
  ['SIGINT', 'trap "" TERM; ', 'SIGKILL'],
] as const)('a start that is ended by %s leaves nobody at work: %#', async (signal, shell, ending) => {
  const start = spawn(process.execPath, ['--input-type=module', '-e', startOf(shell, ending)], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await once(start.stdout, 'data');
  start.kill(signal);
  // Its output closes when the last who could write there is gone.
  expect(await once(start, 'close')).toEqual([null, signal]);
});
