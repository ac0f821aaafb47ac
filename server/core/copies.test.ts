/*
 * Puts copies of a school's data back in place and checks that the numbers given afterwards lie
 * far beyond those given since the copy. The main test runs once for each way of copying: it opens
 * a school, copies, makes new things, then starts on the copy. Between starts a school is stopped,
 * since an open one holds its file. The last test leaves the school out and works on the mark
 * alone.
 */
import { chownSync, copyFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { scheduleLesson } from '../live/testing';
import { openTestSchool, type TestSchool } from '../testing';
import { renewMark } from './copies';
import { openDatabase } from './database';

let folder: string;
let data: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'copies-'));
  data = join(folder, 'school.sqlite');
});
afterEach(() => rmSync(folder, { recursive: true }));

/** One new thing of each kind; gives their numbers. */
function make(open: TestSchool) {
  const { uid } = open.accounts.create();
  const { cid } = open.classes.create(uid, { name: '星星班' });
  return { uid, cid, lesson: scheduleLesson(open, uid), game: open.games.start(uid, 1, '').id };
}

const next = (numbers: ReturnType<typeof make>) =>
  Object.fromEntries(Object.entries(numbers).map(([kind, number]) => [kind, number + 1]));

/**
 * A way that closes the school must hand back the one it opened again; the others give nothing,
 * and the test goes on with the school it had.
 */
const ways: [string, (open: TestSchool, copy: string) => Promise<TestSchool | void>][] = [
  ['as each night', async ({ school }, copy) => void school.db.exec(`VACUUM INTO '${copy}'`)],
  ['by SQLite’s own backup', async ({ school }, copy) => void (await school.db.backup(copy))],
  [
    'by hand, while the school was closed',
    async ({ stop }, copy) => {
      // Closing first moves what is in SQLite's write-ahead log into the main file, so copying
      // that one file is enough. The start that follows renews the mark, which leaves the copy
      // with an older one.
      await stop();
      copyFileSync(data, copy);
      return openTestSchool({ data });
    },
  ],
];

test.each(ways)('a copy that was made %s gives no number again that has come since', async (_way, backUp) => {
  const copy = join(folder, 'Mon.sqlite');
  const before = await openTestSchool({ data });
  before.accounts.create();
  const open = (await backUp(before, copy)) ?? before;
  const since = make(open);
  await open.stop();

  // Back in its place, and on a new machine.
  for (const place of [data, join(folder, 'new.sqlite')]) {
    copyFileSync(copy, place);
    const other = await openTestSchool();
    const port = Number(new URL(other.url).port);
    // A start that fails on its port must not make the copy pass for the original: had it left a
    // fitting note without skipped numbers, the next start would give old numbers again.
    await expect(openTestSchool({ data: place, port })).rejects.toThrow('is taken');
    await other.stop();

    const first = await openTestSchool({ data: place });
    const anew = make(first);
    await first.stop();
    for (const [kind, number] of Object.entries(since)) {
      // With the smallest skip, a counter at 1 goes to 1,000,001 and the next row gets 1,000,002,
      // which is above 2 + 900,000. The largest skip is 8,999,999, so one skip stays under 1e7.
      expect(anew).toHaveProperty(
        kind,
        expect.toSatisfy((one: number) => one > number + 900_000 && one < 1e7),
      );
    }
    const second = await openTestSchool({ data: place });
    // By now mark and note fit each other, so nothing is skipped and each number is just one
    // higher.
    expect(make(second)).toEqual(next(anew));
    await second.stop();
  }
});

test('a new school begins at the first numbers, also where there was another', async () => {
  const first = await openTestSchool({ data });
  const numbers = make(first);
  await first.stop();
  // The note stays beside the deleted file, but a new file has no `sqlite_sequence` yet and so
  // doesn't count as a copy.
  rmSync(data);
  const second = await openTestSchool({ data });
  expect(make(second)).toEqual(numbers);
  await second.stop();
});

test.skipIf(process.platform === 'win32')('after a start as another user the data is no copy', () => {
  const note = `${data}-mark`;
  const db = openDatabase(data);
  const writeNote = renewMark(db);
  writeFileSync(note, 'of the other', { mode: 0o444 });
  // Root may write into anything, so there somebody else does this.
  const isRoot = process.getuid!() === 0;
  if (isRoot) chownSync(folder, 65534, 65534);
  if (isRoot) process.seteuid!(65534);
  try {
    writeNote();
  } finally {
    // Only the effective user was changed, so root can come back; closing and removing the folder
    // then run with its rights.
    if (isRoot) process.seteuid!(0);
  }
  expect(readFileSync(note, 'utf8')).toMatch(/^\d+ \d+$/);
  db.close();
});
