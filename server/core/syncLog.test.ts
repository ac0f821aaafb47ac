import { mkdtempSync, rmSync } from 'node:fs';
import { open } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Database, openDatabase } from './database';
import { School } from './school';
import { readSettings } from './settings';

vi.mock('node:fs/promises');

let folder: string;
let school: School;
let office: Database;
const print = vi.fn();
const datasync = vi.fn<() => Promise<void>>();

beforeEach(() => {
  vi.useFakeTimers();
  for (const mock of [print, datasync.mockResolvedValue()]) mock.mockClear();
  vi.mocked(open).mockResolvedValue({ datasync, close: async () => {} } as never);
  folder = mkdtempSync(join(tmpdir(), 'log-'));
  school = new School({ ...readSettings(), data: join(folder, 'school.sqlite'), print });
  school.db.exec('CREATE TABLE work (done)');
  office = openDatabase(school.db.name);
});
afterEach(() => {
  office.close();
  school.close();
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const work = (db: Database) => db.exec('INSERT INTO work VALUES (1)');
const seconds = (count: number) => vi.advanceTimersByTimeAsync(1000 * count);

test('what the school or the office writes is on the disk a second later, which then has its peace', async () => {
  await seconds(1);
  for (const db of [school.db, office]) {
    datasync.mockClear();
    work(db);
    await seconds(1);
    expect(datasync).toHaveBeenCalledTimes(1);
    await seconds(60);
    expect(datasync).toHaveBeenCalledTimes(1);
  }
  expect(open).toHaveBeenLastCalledWith(`${school.db.name}-wal`, 'r+');
});

test('a disk that fails is tried again, one that hangs is asked once, and the console says both', async () => {
  datasync.mockRejectedValueOnce(new Error('EIO'));
  await seconds(2);
  expect(datasync).toHaveBeenCalledTimes(2);
  expect(print).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('EIO'));

  let wake = () => {};
  datasync.mockReturnValueOnce(new Promise((resolve) => (wake = resolve)));
  for (let second = 0; second < 20; second++) {
    work(school.db);
    await seconds(1);
  }
  expect(datasync).toHaveBeenCalledTimes(3);
  expect(print).toHaveBeenLastCalledWith(expect.stringContaining('slow'));
  wake();
  await seconds(1);
  expect(datasync).toHaveBeenCalledTimes(4);
});
