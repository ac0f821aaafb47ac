import { spawnSync } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

test.each([
  { what: 'a whole copy takes the place of the old one', copying: 0, free: 9999, kept: 'new' },
  { what: 'half a copy is gone at once, and the old one stays', copying: 13, free: 9999, kept: 'old' },
  { what: 'where there is no room for a copy, the old one stays', copying: 0, free: 1, kept: 'old' },
])('$what', ({ copying, free, kept }) => {
  const folder = mkdtempSync(join(tmpdir(), 'backup-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const write = (name: string, text: string) => writeFileSync(join(folder, name), text, { mode: 0o700 });
  for (const name of ['.data', 'bin', 'scripts']) mkdirSync(join(folder, name));
  copyFileSync(join(__dirname, '../../scripts/backup.sh'), join(folder, 'scripts/backup.sh'));
  write('.data/school.sqlite', 'data'.repeat(50_000));
  write('.data/Mon.sqlite', 'old');
  write('.data/new.1', 'from a night when the power went');
  // Not every machine has this program, and none a full disk. Its last word is: VACUUM INTO 'new.123'
  write('bin/sqlite3', `#!/bin/sh\nfor last; do :; done\neval "printf new > \${last#* INTO }"\nexit ${copying}`);
  write('bin/df', `#!/bin/sh\necho /dev/disk 9999 0 ${free} 0% /`);

  const env = { ...process.env, PATH: `${folder}/bin:${process.env.PATH}` };
  const { status } = spawnSync('sh', [join(folder, 'scripts/backup.sh'), 'Mon'], { env });
  expect([status === 0, readFileSync(join(folder, '.data/Mon.sqlite'), 'utf8')]).toEqual([kept === 'new', kept]);
  expect(readdirSync(join(folder, '.data'))).toEqual(['Mon.sqlite', 'school.sqlite']);
});
