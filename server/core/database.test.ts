/*
 * Checks who may open a school's data file and what is left of it when an opening fails. Each test
 * has a folder of its own, where real schools and plain database connections meet on the same
 * file. The lock is tried while deleted, unwritable and fought over by two starts. The rest is
 * about file rights, damaged data and reading beside another program that writes.
 */
import { spawnSync } from 'node:child_process';
import {
  chownSync,
  existsSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { WQZhanjiListAck, WQZhanjiListReq } from '@/protocol';
import { isSchoolOpen } from './isSchoolOpen.mjs';
import { openClass } from '../classes/testing';
import { openTestSchool } from '../testing';
import { openAlone, openDatabase } from './database';

let folder: string;
let data: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'data-'));
  data = join(folder, 'school.sqlite');
});
afterEach(() => rmSync(folder, { recursive: true }));

/** Another program's way into the file. */
function openBeside(file: string) {
  // `openDatabase` claims no lock, unlike `openAlone`, so it works beside a school that runs.
  const db = openDatabase(file);
  onTestFinished(() => void db.close());
  return db;
}

test('a school is alone on its file until it ends, and one that cannot open leaves everybody seated', async () => {
  const { open, student, newDesk } = await openClass({ data });
  await student.call('cls/desk/enter', { deskid: await newDesk(), index: 0 });
  // The link leads to the same file, and the lock is named after the real place, so it must be
  // refused as well. The backup is a file of its own with the same seat in it.
  const [link, backup] = [join(folder, 'link'), join(folder, 'backup')];
  symlinkSync(data, link);
  openBeside(data).exec(`VACUUM INTO '${backup}'`);

  for (const name of [data, link]) {
    await expect(openTestSchool({ data: name })).rejects.toThrow('is open on');
    // What the school's start asks before there are packages; only Linux tells.
    expect(isSchoolOpen(name)).toBe(existsSync('/proc/locks'));
  }
  const port = Number(new URL(open.url).port);
  // Nobody has the backup open, so this start gets past the lock and fails only at the port.
  await expect(openTestSchool({ data: backup, port })).rejects.toThrow(`Port ${port} is taken`);
  for (const file of [data, backup]) {
    // A start that failed must not have cleared the seats, neither in the running school's file
    // nor in the backup.
    expect(openBeside(file).prepare('SELECT uid FROM deskSeats').pluck().all()).toEqual([student.uid]);
  }
  if (existsSync('/proc/locks')) {
    // On another volume a file may have the same number as this lock.
    const elsewhere = join(folder, 'locks');
    // Each entry names a file by device and inode; only the device is changed here, so the inode
    // still matches.
    writeFileSync(elsewhere, readFileSync('/proc/locks', 'utf8').replace(/[0-9a-f]+:[0-9a-f]+:/g, 'fff:01:'));
    expect(isSchoolOpen(data, elsewhere)).toBe(false);
  }
  await open.stop();
  expect(isSchoolOpen(data)).toBe(false);
  await (await openTestSchool({ data })).stop();
});

test('it stays alone when somebody deletes its lock', async () => {
  const open = await openTestSchool({ data });
  rmSync(`${data}-lock`);
  // With the lock file gone, `clearLock` tries the data itself and finds it in use. The second
  // round shows that the first refusal left no new lock file behind, which a later start could
  // have taken.
  for (const _ of ['once', 'again']) await expect(openTestSchool({ data })).rejects.toThrow('is open on');
  await open.stop();
  await (await openTestSchool({ data })).stop();
});

test('of two that start in the same instant, one opens', () => {
  // Taken before the spy is set, so that the replacement can still close the database.
  const { close } = Sqlite.prototype;
  // The other is quicker: between this one's look at the data and its lock.
  const closing = vi.spyOn(Sqlite.prototype, 'close').mockImplementationOnce(function (this: Sqlite.Database) {
    // Without a lock file, `openAlone` first looks at the data and closes it again; this is that
    // close. The other start runs through completely here, and the first then finds the new lock
    // held. The replacement serves once, so the other's own closing is the usual one.
    close.call(this);
    const other = openAlone(data);
    onTestFinished(() => void other.close());
    return this;
  });
  onTestFinished(() => closing.mockRestore());
  expect(() => openAlone(data)).toThrow('is open on');
});

test.skipIf(process.platform === 'win32')('it is alone, too, where a start as root has left a lock', () => {
  writeFileSync(`${data}-lock`, '', { mode: 0o444 });
  // Root may write into anything, so there somebody else opens the school, once the database is loaded.
  const isRoot = process.getuid!() === 0;
  if (isRoot) chownSync(folder, 65534, 65534);
  // Runs in a process of its own, because giving up root with `setuid` can't be undone. The first
  // opening replaces the lock that can't be written, and the second must fail on the new one.
  const openTwice = `
    const { openAlone } = require('./server/core/database');
    openAlone(':memory:');
    if (${isRoot}) process.setuid(65534);
    openAlone('${data}');
    console.log('open');
    try { openAlone('${data}'); } catch (error) { console.log(error.message); }`;
  const args = ['--import', 'tsx', '-e', openTwice];
  const { stdout } = spawnSync(process.execPath, args, { encoding: 'utf8' });
  expect(stdout).toMatch(/^open\nA school is open on/);
});

test("children's data is for the school's own user, also in a file that was open to others and has crashed", async () => {
  const rights = (path: string) => (statSync(path).mode & 0o777).toString(8);
  const before = openBeside(data);
  before.exec('CREATE TABLE left (over)');
  // With a lock that can be written, the start leaves out `clearLock`, which would fail here
  // because `before` still has the data open.
  writeFileSync(`${data}-lock`, '');
  // `before` stays open, so its log lies beside the data as it would after a crash.
  expect([rights(data), rights(`${data}-wal`)]).toEqual(['644', '644']);
  const ours = join(folder, 'new', 'school.sqlite');
  const open = [await openTestSchool({ data }), await openTestSchool({ data: ours })];
  for (const file of ['', '-wal', '-shm']) expect([rights(data + file), rights(ours + file)]).toEqual(['600', '600']);
  expect(rights(join(folder, 'new'))).toBe('700');
  for (const school of open) await school.stop();
});

test('a damaged file is named in a sentence', async () => {
  // 9000 bytes without SQLite's header. `clearLock` lets this error pass, so it shows when the
  // school opens the file and `explain` can put it into words.
  writeFileSync(data, 'no school'.repeat(1000));
  await expect(openTestSchool({ data })).rejects.toThrow('is damaged (file is not a database); put a backup');
});

test('who only reads waits for no other program that writes, unless there is something to write', async () => {
  const open = await openTestSchool({ data });
  onTestFinished(() => open.stop());
  const child = await open.deviceOf();
  const other = openBeside(data);
  // Takes the only right to write and keeps it, so the request below is answered only if it needs
  // no write.
  other.exec('BEGIN IMMEDIATE');
  await child.ask(new WQZhanjiListReq(true, { _uid: child.uid, _start: 2 ** 32 - 1 }), WQZhanjiListAck);
  other.exec('ROLLBACK');

  // Whoever asks first on a new day notes it.
  const told: string[] = [];
  const step = () => {
    open.school.afterCommit(() => told.push('once'));
    return open.accounts.pay(child.uid, 5);
  };
  // The step pays, so it has to write in spite of the `true`. It must give the new balance of 5,
  // and what waits for the commit must happen once, even if the step had to be run again.
  expect([open.school.atOnce(step, true), told]).toEqual([5, ['once']]);
});
