import { execFile } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

/**
 * A Monday's school with last week's copy. Not every machine has sqlite3, and none a full disk: so both are played, and a
 * copy holds the number of the run that made it.
 */
function openSchool({ copying = 0, free = 9999 } = {}) {
  const folder = mkdtempSync(join(tmpdir(), 'backup-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const write = (name: string, text: string) => writeFileSync(join(folder, name), text, { mode: 0o700 });
  for (const name of ['.data', 'bin', 'scripts']) mkdirSync(join(folder, name));
  copyFileSync(join(__dirname, '../../scripts/backup.sh'), join(folder, 'scripts/backup.sh'));
  write('.data/school.sqlite', 'data'.repeat(50_000));
  write('.data/Mon.sqlite', 'old');
  write('.data/new.1', 'from a night when the power went');
  // Its last word is: VACUUM INTO 'new.123'
  write(
    'bin/sqlite3',
    `#!/bin/sh
for last; do :; done
eval "copy=\${last#* INTO }"
printf "$RUN" > $copy
sleep 0.2
[ -e $copy ] && exit ${copying}`,
  );
  write('bin/df', `#!/bin/sh\necho /dev/disk 9999 0 ${free} 0% /`);
  write('bin/date', '#!/bin/sh\necho Mon');

  let runs = 0;
  return {
    /** Whether it reports success. */
    copy(...name: string[]) {
      const env = { ...process.env, PATH: `${folder}/bin:${process.env.PATH}`, RUN: `${++runs}` };
      const script = join(folder, 'scripts/backup.sh');
      return new Promise((resolve) => execFile('sh', [script, ...name], { env }, (error) => resolve(!error)));
    },
    /** What lies beside the data. */
    copies() {
      const names = readdirSync(join(folder, '.data')).filter((name) => name !== 'school.sqlite');
      return Object.fromEntries(names.map((name) => [name, readFileSync(join(folder, '.data', name), 'utf8')]));
    },
  };
}

test.each([
  { what: 'a whole copy takes the place of last week’s', kept: '1' },
  { what: 'half a copy is gone at once, and the old one stays', copying: 13, kept: 'old' },
  { what: 'where there is no room for a copy, the old one stays', free: 1, kept: 'old' },
])('at night $what', async ({ kept, ...machine }) => {
  const { copy, copies } = openSchool(machine);
  expect([await copy(), copies()]).toEqual([kept === '1', { 'Mon.sqlite': kept }]);
});

test('a copy with a name replaces nothing, and no night replaces it', async () => {
  const { copy, copies } = openSchool();
  const names = ['2026-05-11', '2026-05-11', 'school', 'Mon', 'Tue', 'new', 'my copy', '../outside'];
  const successes = [];
  for (const name of names) successes.push(await copy(name));
  expect(successes).toEqual(names.map((name) => name !== '../outside'));
  await copy();
  expect(copies()).toEqual({
    '2026-05-11.sqlite': '1',
    '2026-05-11-2.sqlite': '2',
    'school-2.sqlite': '3',
    'Mon-2.sqlite': '4',
    'Tue-2.sqlite': '5',
    'new.sqlite': '6',
    'my copy.sqlite': '7',
    'Mon.sqlite': '9',
  });
});

// macOS has no flock.
test.skipIf(process.platform === 'darwin')('of two copies at once each is whole', async () => {
  const { copy, copies } = openSchool();
  const first = copy('a');
  await expect.poll(() => Object.values(copies())).toContain('1');
  expect(await Promise.all([first, copy('b')])).toEqual([true, true]);
  expect(copies()).toEqual({ 'a.sqlite': '1', 'b.sqlite': '2', 'Mon.sqlite': 'old' });
});
