import { copyFileSync, mkdtempSync, readFileSync, rmSync, truncateSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { newExtraData } from '@/school';
import { openTestSchool, TestDevice } from '../testing';
import { School } from './school';
import { readSettings } from './settings';

/** The fixture was written by the first version: one child with a class, a finished game and one that was cut off. */
const TICKET = '1cd40dbf372a33327cad9fea86145c7b213f341ff0348e9f';

let folder: string;
let data: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'school-'));
  data = join(folder, 'school.sqlite');
  copyFileSync(join(__dirname, 'firstVersion.fixture.sqlite'), data);
});
afterEach(() => rmSync(folder, { recursive: true }));

const edit = (sql: string) => new Sqlite(data).exec(sql).close();

test('a file of the first version still holds its child, at each start', async () => {
  edit("UPDATE learners SET extra = json_remove(extra, '$.limits', '$.taskInfo.5')");
  for (const _ of [1, 2]) {
    const open = await openTestSchool({ data });
    const { uid, login } = await TestDevice.loggedIn(open.url, TICKET);
    expect(login._user_info).toMatchObject({ _nickname: '小明', _coin: 120, _serverid: '' });
    expect(login._class_id).toEqual([1]);
    expect(open.records.page(uid, 2 ** 32).games).toHaveLength(1);
    const { limits, taskInfo } = newExtraData();
    expect(open.learners.get(uid)).toMatchObject({ index: 12, subIdx: 1, progress: 5000, extra: { limits, taskInfo } });
    expect(open.learners.get(uid).extra.code).toMatch(/^[A-Z\d]{6}$/);
    await open.stop();
  }
});

test('the results of the level challenge keep their numbers', async () => {
  edit("INSERT INTO challengeResults SELECT uid, 'lost', 1, 2, 3 FROM accounts");
  const { school, stop } = await openTestSchool({ data });
  expect(school.db.prepare('SELECT call, number FROM answers').all()).toEqual([
    { call: 'CommitExerciseResultReq', number: 'lost' },
  ]);
  await stop();
});

test.each([
  ['a further step', "UPDATE versions SET steps = steps + 1 WHERE feature = 'learners'"],
  ['a further feature', "INSERT INTO versions VALUES ('tomorrow', 1)"],
])('a file with %s is refused in a sentence, and left as it was', async (_what, sql) => {
  await (await openTestSchool({ data })).stop();
  edit(sql);
  const before = readFileSync(data);
  await expect(openTestSchool({ data })).rejects.toThrow('was written by a newer version');
  expect(readFileSync(data).equals(before)).toBe(true);
});

/**
 * The fixture has the tables of the latest release. One that adds steps makes it anew, from a file that it has opened:
 * sqlite3 .data/school.sqlite '.schema --nosys' '.dump --data-only versions' > server/core/release.fixture.sql
 */
test('a file of the latest release gets all that a new one has', async () => {
  const released = join(folder, 'released.sqlite');
  new Sqlite(released).exec(readFileSync(join(__dirname, 'release.fixture.sql'), 'utf8')).close();
  const columnsIn = async (file: string) => {
    const { school, stop } = await openTestSchool({ data: file });
    const query = 'SELECT main.name AS of, it.* FROM sqlite_master main LEFT JOIN pragma_table_info(main.name) it';
    const columns = school.db.prepare(`${query} ORDER BY of, cid`).all();
    await stop();
    return columns;
  };
  expect(await columnsIn(released)).toEqual(await columnsIn(join(folder, 'new.sqlite')));
});

test('when there is much to bring up to date, the console says so once, and before it begins', () => {
  // Nothing of it takes place on the disk.
  truncateSync(data, 1e9);
  const print = vi.fn();
  const steps = vi.fn();
  const school = new School({ ...readSettings(), data, print });
  school.migrate('first', [steps]);
  school.migrate('second', [steps]);
  school.close();
  expect(print).toHaveBeenCalledTimes(1);
  expect(print).toHaveBeenCalledBefore(steps);
});

test('when one step fails, none has happened', () => {
  const school = new School({ ...readSettings(), data: ':memory:' });
  const furnish = (second: string) =>
    school.furnish(() => {
      school.migrate('first', ['CREATE TABLE one (x)']);
      school.migrate('second', [second]);
    });
  expect(() => furnish('no SQL at all')).toThrow();
  furnish('ALTER TABLE one ADD y');
  expect(school.db.prepare('SELECT x, y FROM one').all()).toEqual([]);
  school.close();
});
