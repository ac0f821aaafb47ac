import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { DuihuanAck, DuihuanRecordAck, DuihuanRecordReq, DuihuanReq } from '@/protocol';
import { selectPrizeByIdx } from '@/school';
import { type Database, openDatabase } from '../core/database';
import { conclude, sitDown } from '../rooms/testing';
import { openTestSchool, type TestDevice, type TestSchool } from '../testing';
import { office } from './commands';
import { deleteAccount } from './deleteAccount';

let folder: string;
let open: TestSchool;
/** the office's own way into the school's file */
let db: Database;
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'office-'));
  open = await openTestSchool({ data: join(folder, 'school.sqlite'), qr: folder });
  db = openDatabase(open.school.settings.data);
});
afterEach(async () => {
  db.close();
  await open.stop();
  rmSync(folder, { recursive: true });
});

const photoFolder = () => join(folder, 'photos');
const run = (...words: string[]) => office(db, photoFolder(), words).join('\n');

const phone = 'qtxyi:13800000001';
const order = (_idx: number, _location = '杭州市棋院路1号') => new DuihuanReq(true, { _idx, _location });
const ordersOf = async (child: TestDevice) => (await child.ask(new DuihuanRecordReq(true), DuihuanRecordAck)).data;

test('an order says how old its account is, and where its coins may come from', async () => {
  const child = await open.deviceOf({ coin: 5000, phone, created: Date.now() / 1000 - 40.5 * 86400 });
  for (const day of [1, 2, 3]) {
    open.studyDays.countFilm(child.uid, 60);
    if (day > 1) open.studyDays.countAnswer(child.uid, 'a', true, 10);
    open.school.clock.advance(86400_000);
  }
  open.learners.countTask(child.uid, 2, 10);
  await child.call('user/receive/reward', { type: 'task', id: 2 });
  await child.call('user/receive/reward', { type: 'task', id: 2 });
  const earned = open.accounts.get(child.uid)!.coin - 5000;
  expect(earned).toBeGreaterThan(0);
  await child.ask(order(25), DuihuanAck);
  expect(run()).toContain(`account 40 days old | practised on 2 days | ${earned} coins from invited friends | waiting`);
});

test('an order takes the coins, waits in the office, and goes forward only', async () => {
  const child = await open.deviceOf({ coin: 15000, phone, nickname: '小明' });
  expect((await child.ask(order(25, '杭州市\n棋院路\u001b1号\u202e\u2028'), DuihuanAck))._coin).toBe(10000);
  expect((await child.ask(order(22), DuihuanAck))._coin).toBe(0);
  expect(open.printed).toEqual(['Something new waits in the office: npm run office']);
  expect(run()).toContain('waiting | 暖心手套 | 小明 | 13800000001 | 杭州市 棋院路 1号<U+202E><U+2028>');

  run('sent', '1');
  run('received', '2');
  expect(() => run('sent', '2')).toThrow('no waiting order');
  expect(run()).toContain('Open orders: 1');
  expect(await ordersOf(child)).toMatchObject([
    { id: '2', idx: 22, status: 2 },
    { id: '1', idx: 25, status: 1 },
  ]);
  expect(await ordersOf(await open.deviceOf())).toEqual([]);
});

test.each([
  ['what its gift has cost', 'paid', 5000],
  ['what that costs now, where an older version has not kept the price', 'NULL', 4500],
])('a cancelled order pays back %s', async (_what, paid, coin) => {
  const child = await open.deviceOf({ coin: 5000, phone });
  await child.ask(order(25), DuihuanAck);
  db.exec(`UPDATE orders SET paid = ${paid}`);
  const gift = selectPrizeByIdx(25)!;
  onTestFinished(() => void (gift.coin = 5000));
  gift.coin = 4500;
  run('cancel', '1');
  expect(open.accounts.get(child.uid)!.coin).toBe(coin);
});

test.each([
  [{ phone, coin: 4999 }, order(25), '围棋币不足'],
  [{ coin: 5000 }, order(25), '未绑定手机号'],
  [{ phone, coin: 5000 }, order(1), '不能兑换'],
  [{ phone, coin: 5000 }, order(0), '不能兑换'],
  [{ phone, coin: 5000 }, order(25, ' \n'), '请填写'],
  [{ phone, coin: 5000 }, order(25, '路'.repeat(201)), '200'],
])('a refused order changes nothing (%#)', async (account, request, why) => {
  const child = await open.deviceOf(account);
  expect((await child.refusal(request)).text).toContain(why);
  expect([open.accounts.get(child.uid)!.coin, await ordersOf(child)]).toEqual([account.coin, []]);
});

test('feedback is kept once, until it has been read', async () => {
  const child = await open.deviceOf();
  const text = '棋盘再大一点就更好了';
  for (const letter of [{ text: text.slice(1) }, { text: '长'.repeat(2001) }, { text, concat: '1'.repeat(201) }]) {
    expect((await child.call('feedback', letter)).errcode).not.toBe(0);
  }
  for (const concat of ['', 'QQ 12345', '']) expect((await child.call('feedback', { text, concat })).errcode).toBe(0);
  expect(run()).toMatch(/Unread feedback: 1\n.* \| no phone \| QQ 12345 \| 棋盘再大/);
  open.accounts.update(child.uid, { phone });
  expect(run()).toContain(`user ${child.uid} | 13800000001 | QQ 12345`);
  run('read', '1');
  expect(run()).toContain('Unread feedback: none');
});

test('one child fills neither the office nor the disk with feedback', async () => {
  const child = await open.deviceOf();
  for (let i = 0; i < 10; i++)
    expect((await child.call('feedback', { text: `棋盘再大一点就更好了${i}` })).errcode).toBe(0);
  expect((await child.call('feedback', { text: '棋盘再小一点就更好了' })).errmsg).toContain('频繁');
  expect(run()).toContain('Unread feedback: 10');
});

const picture = (width = 600, height = 400) => sharp({ create: { width, height, channels: 3, background: 'teal' } });
const upload = async (child: TestDevice, bytes: Buffer) =>
  (await child.call('uploadPhoto', { imgBase: bytes.toString('base64') })).errcode;

test('a photo is served only once the office has accepted that very one', async () => {
  const child = await open.deviceOf();
  const withPlace = picture().withExif({ IFD0: { Artist: '小明的家' } });
  await upload(child, await picture().webp().toBuffer());
  await upload(child, await withPlace.jpeg().toBuffer());
  expect(run()).toContain('Waiting photos: 1');
  expect(readdirSync(photoFolder())).toEqual(['2.jpg']);
  expect(statSync(photoFolder()).mode & 0o077).toBe(0);
  const waiting = readFileSync(join(photoFolder(), '2.jpg'));
  const { format, width, height, exif } = await sharp(waiting).metadata();
  expect([format, width, height, exif]).toEqual(['jpeg', 240, 240, undefined]);
  expect(() => run('accept', '1')).toThrow('no waiting photo');
  expect(open.accounts.get(child.uid)!.photo).toBe('');

  run('accept', '2');
  open.school.clock.advance(10_000);
  const photo = (await child.news('photo'))!;
  expect(open.accounts.get(child.uid)).toMatchObject({ photo, mask: 1 << 4 });
  const served = () => fetch(open.url + photo.slice(1));
  expect(Buffer.from(await (await served()).arrayBuffer())).toEqual(waiting);

  await upload(child, await picture().png().toBuffer());
  run('reject', '3');
  expect([(await served()).status, existsSync(photoFolder())]).toEqual([200, false]);
  await child.call('user/unreg');
  expect((await served()).status).toBe(404);
});

/** A grey JPEG of 8 × 8 points that comes bit by bit: in 883 scans, of which each says nothing new. */
function inManyScans(): Buffer {
  const part = (kind: number, ...bytes: number[]) => [0xff, kind, 0, bytes.length + 2, ...bytes];
  const table = (kind: number) => part(0xc4, kind, 1, ...Array<number>(16).fill(0));
  const scan = (place: number, bits: number) => [...part(0xda, 1, 1, 0, place, place, bits), 0x7f];
  const bitsOf = (round: number) => (round && (14 - round) << 4) | (13 - round);
  return Buffer.from([
    ...[0xff, 0xd8, ...part(0xdb, 0, ...Array<number>(64).fill(1)), ...part(0xc2, 8, 0, 8, 0, 8, 1, 1, 0x11, 0)],
    ...[...table(0), ...table(0x10), ...scan(0, 0)],
    ...Array.from({ length: 63 * 14 }, (_, i) => scan(1 + Math.floor(i / 14), bitsOf(i % 14))).flat(),
    ...[0xff, 0xd9],
  ]);
}

test('what is too large, or no photo, is refused', async () => {
  const child = await open.deviceOf();
  const png = await picture().png().toBuffer();
  for (const bytes of [
    Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'),
    await picture().gif().toBuffer(),
    png.subarray(0, 60),
    Buffer.concat([png, Buffer.alloc(4 * 1024 * 1024)]),
    await picture(5001, 5000).png({ compressionLevel: 1 }).toBuffer(),
    inManyScans(),
  ]) {
    expect(await upload(child, bytes)).not.toBe(0);
  }
  expect(run()).toContain('Waiting photos: none');
});

test('the office ends a teen mode whose password is forgotten', async () => {
  const child = await open.deviceOf();
  await child.call('teenager/mode/open', { pwd: '1234' });
  run('teen-off', String(child.uid));
  expect(open.accounts.get(child.uid)!.mask).toBe(0);
  expect(() => run('teen-off', String(child.uid))).toThrow('no child in teen mode');
  expect((await child.call('teenager/mode/open', { pwd: '4321' })).errcode).toBe(0);
});

test('the office deletes an account as its app does, which the open school must allow', async () => {
  const { black: child } = await sitDown(open);
  const { uid } = child;
  open.accounts.update(uid, { nickname: '小明', phone });
  const settings = { ...open.school.settings, port: Number(new URL(open.url).port) };
  const remove = () => deleteAccount(db, settings, uid);
  const tickets = () => db.prepare('SELECT count(*) FROM tickets WHERE uid = ?').pluck().get(uid);

  await expect(remove()).rejects.toThrow('正在对局中');
  await expect(deleteAccount(db, { ...settings, port: 1 }, uid)).rejects.toThrow('school must be open');
  expect(tickets()).toBe(1);
  conclude(open, uid);
  expect(await remove()).toContain(`小明, ${uid}, 13800000001`);
  expect([open.accounts.get(uid), open.school.sessionOf(uid), tickets()]).toEqual([undefined, undefined, 0]);
  await expect(remove()).rejects.toThrow(`no account with the id ${uid}`);
});

test('anybody gets the two codes, or a picture that says there is none; nothing else of their folder', async () => {
  writeFileSync(join(folder, 'teacher.png'), 'the code');
  const address = async (query = '') => (await fetch(`${open.url}wqhttps/wxq_code_url${query}`)).text();
  expect(await (await fetch(await address('?key=teacher'))).text()).toBe('the code');
  expect((await fetch(await address())).headers.get('content-type')).toBe('image/png');
  expect((await fetch(`${open.url}qr/school.sqlite`)).status).toBe(404);
});
