import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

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

test.skipIf(process.platform === 'win32')(
  'a school whose window is closed leaves all data in the one file',
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'window-'));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    const data = join(folder, 'school.sqlite');
    writeFileSync(data, '');
    const school = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
      env: { ...process.env, SCHOOL_DATA: data, SCHOOL_PORT: '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const [line] = await once(school.stdout, 'data');
    // Once it answers, it listens to signals too.
    await fetch(/http\S+/.exec(line)![0]);
    // The terminal says so, and the shell in it.
    for (const _ of ['once', 'again']) school.kill('SIGHUP');
    expect(await once(school, 'exit')).toEqual([null, 'SIGKILL']);
    expect(readdirSync(folder)).not.toContain('school.sqlite-wal');
  },
);
