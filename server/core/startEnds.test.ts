import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from 'vitest';

/** What the school's start does, with a shell in the bundler's place and a worker of that. */
const START = `
  const { runBeside } = await import('./scripts/prepare.mjs');
  await runBeside('sh', ['-c', 'echo at work; sleep 600 & wait'], { stdio: ['ignore', 'inherit', 'ignore'] });`;

test.skipIf(process.platform === 'win32').each(['SIGINT', 'SIGTERM', 'SIGHUP'] as const)(
  'a start that is ended by %s while it builds leaves nobody at work',
  async (signal) => {
    const start = spawn(process.execPath, ['--input-type=module', '-e', START], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    await once(start.stdout, 'data');
    start.kill(signal);
    // Its output closes when the last who could write there is gone.
    expect(await once(start, 'close')).toEqual([null, signal]);
  },
);
