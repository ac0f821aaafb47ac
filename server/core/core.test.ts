/*
 * Drives a running school from outside, over its WebSocket and by HTTP, and checks logins,
 * refusals, the order of answers and the files it serves. Most tests share one school, opened
 * before the first and stopped after the last, so handlers they replace and requests it counts
 * stay for the tests behind them. What needs a web folder of its own opens a second school. The
 * clock is tested by itself at the end.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import {
  CommonAck,
  ErrorCode,
  ErrorNotify,
  getBeatHeartPacket,
  LoginAck,
  LoginReq,
  StudyInfoReq,
  TalkReq,
  WorldMessageReq,
} from '@/protocol';
import type { OpenSchool } from '../school';
import { openTestSchool, TestDevice } from '../testing';
import { createClock } from './clock';
import { Refusal } from './refusal';

let open: OpenSchool;
beforeAll(async () => {
  open = await openTestSchool();
});
afterAll(() => open.stop());

test('a ticket leads back to its account, an unknown or expired one does not', async () => {
  const first = await TestDevice.loggedIn(open.url);
  const again = await TestDevice.loggedIn(open.url, first.sid);
  expect(again.login._user_info._id).toBe(first.login._user_info._id);
  expect(again.login._sid).toBe(first.sid);
  // Whoever gets hold of the data gets no tickets.
  expect(open.school.db.serialize().includes(first.sid)).toBe(false);

  open.accounts.expireTicket(first.sid);
  // A ticket that has expired and one that never was get the same code.
  for (const sid of [first.sid, 'no such ticket']) {
    const device = await TestDevice.connect(open.url);
    const refusal = await device.ask(new LoginReq(true, { _sid: sid }), CommonAck);
    expect(refusal._error).toBe(ErrorCode.error_sid_expired);
  }
});

test('a second login is announced to the first connection only, which then has no rights', async () => {
  // Logging in with the first device's ticket takes the account over, and the first connection
  // stays open without it.
  const first = await TestDevice.loggedIn(open.url);
  const second = await TestDevice.loggedIn(open.url, first.sid);
  expect((await first.push(ErrorNotify))._error).toBe(ErrorCode.error_repeat_login);
  expect((await first.ask(new StudyInfoReq(true), CommonAck))._error).toBe(ErrorCode.error_no_right);
  // Checked last, when the first device has had both its notice and an answer, so a notice sent to
  // the wrong connection would have had time to arrive.
  expect(second.arrived).toEqual([]);
});

test('without a login only the login is answered, and a heartbeat', async () => {
  const device = await TestDevice.connect(open.url);
  expect((await device.ask(new StudyInfoReq(true), CommonAck))._error).toBe(ErrorCode.error_no_right);
  device.send(new TalkReq());
  // Nobody waits for an answer to a packet that was merely sent, so the refusal comes as a notice,
  // with the refused type in `_reqtype`.
  expect((await device.push(ErrorNotify))._reqtype).toBe(TalkReq.packetType);
  device.send(getBeatHeartPacket());
  await expect.poll(() => device.arrived.some((packet) => packet.get_type() === 0)).toBe(true);
});

test('what nobody answers is refused and counted', async () => {
  const device = await TestDevice.loggedIn(open.url);
  expect((await device.ask(new WorldMessageReq(true), CommonAck))._error).toBe(ErrorCode.error_fail);
  expect((await device.call('no/such/api')).errcode).not.toBe(0);
  // Packets are counted by class name and calls by path. The list must match exactly, so no
  // earlier test on the shared school may ask for something that nobody answers.
  expect([...open.school.unanswered]).toEqual([
    ['WorldMessageReq', 1],
    ['no/such/api', 1],
  ]);
});

test('answers leave in the order of the requests, refusals among them', async () => {
  const device = await TestDevice.loggedIn(open.url);
  const session = open.school.sessionOf(device.uid)!;
  // The refused login stands between two requests that succeed: a refusal that took a shorter way
  // out would overtake the first answer.
  const requests = [new StudyInfoReq(true), new LoginReq(true, { _sid: 'unknown' }), new StudyInfoReq(true)];
  // They came in one piece.
  await Promise.all(requests.map((request) => open.school.receive(request, session)));
  // `receive` being done doesn't mean that the device has the packets yet, hence the polling.
  await expect.poll(() => device.arrived.length).toBe(3);
  expect(device.arrived.map((answer) => answer.get_pid())).toEqual(requests.map((request) => request.get_pid()));
});

test('a planned fault hits as often as asked', async () => {
  // Planned without a count, the fault hits one request: the first login gets its text, the second
  // a real `LoginAck`.
  open.school.faults.plan('LoginReq', { code: ErrorCode.error_fail, text: '稍后再试' });
  const device = await TestDevice.connect(open.url);
  expect((await device.ask(new LoginReq(true), CommonAck))._errmsg).toBe('稍后再试');
  await device.ask(new LoginReq(true), LoginAck);
});

test('a refused request leaves no trace in the data', async () => {
  const device = await TestDevice.loggedIn(open.url);
  open.school.api('user/unbind', {}, ({ uid }) => {
    // The payment comes before the refusal on purpose. Only if the whole step is rolled back does
    // the account still have 0 coins below.
    open.accounts.pay(uid, 5);
    throw new Refusal(ErrorCode.error_fail);
  });
  expect(await device.call('user/unbind')).toEqual({ errcode: ErrorCode.error_fail, errmsg: '操作失败' });
  expect(open.accounts.get(device.uid)!.coin).toBe(0);
});

test('slow work that outlives its account ends quietly', async () => {
  // The local `console` hides the global one, so the spy has to name `globalThis`.
  const [device, console] = [await TestDevice.loggedIn(open.url), vi.spyOn(globalThis.console, 'error')];
  onTestFinished(() => console.mockRestore());
  open.school.api('user/unbindphone', {}, async ({ uid }) => {
    // The account goes while the slow part runs, and the returned function, the step that would
    // change the data, comes after that. The caller should read that its ticket is gone, and no
    // error should be logged.
    open.accounts.delete(uid);
    return () => ({ errcode: open.accounts.pay(uid, 5) });
  });
  expect((await device.call('user/unbindphone')).errcode).toBe(ErrorCode.error_sid_expired);
  expect(console).not.toHaveBeenCalled();
});

test.each(['//', '/%', `/${'a'.repeat(5000)}`, '/wqhttps//', '/video/520p/%ff'])(
  'an address that nobody can read is answered, and the school stays open: %#',
  async (path) => {
    const { port } = new URL(open.url);
    // Node's `request` sends the path as it stands, where `fetch` would parse it as part of a URL
    // first. Any response will do, whatever its status; only a broken connection fails.
    await new Promise((resolve, reject) => request({ port, path }, resolve).on('error', reject).end());
    // An ordinary call afterwards shows that the odd address didn't bring the server down.
    expect((await fetch(`${open.url}wqhttps/appcfg`)).status).toBe(200);
  },
);

test.each([
  ['too short', '00'],
  ['of an unknown type', '00000008 7fff 0001'],
  ['cut off', '00000100 0004 0001 41'],
  ['longer than it says', '00000002 0004 0001 00000000000000'],
])('a packet %s ends its connection', async (_what, hex) => {
  const socket = new WebSocket(open.url.replace('http', 'ws'));
  socket.on('open', () => socket.send(Buffer.from(hex.replaceAll(' ', ''), 'hex')));
  // This wait is the whole check: if the school kept the connection, the test would run into its
  // time limit.
  await new Promise((resolve) => socket.on('close', resolve));
});

test('who cannot open the school reads why in a sentence', async () => {
  const { port } = new URL(open.url);
  await expect(openTestSchool({ port: Number(port) })).rejects.toThrow(
    `Port ${port} is taken; perhaps the school is open already`,
  );
  // The folder to be made would be this test file itself, so creating it fails and `claim` turns
  // the error into its sentence.
  await expect(openTestSchool({ data: `${__filename}/x` })).rejects.toThrow('choose a place in SCHOOL_DATA');
});

test('what a device has already is not sent again', async () => {
  const picture = `${open.url}apk/newimg/free/1.png`;
  const edition = (await fetch(picture)).headers.get('etag')!;
  // Left to itself, fetch asks for a fresh copy whenever it names an edition.
  const get = async (headers: Record<string, string>) => (await fetch(picture, { headers, cache: 'no-cache' })).status;
  expect(await get({ 'If-None-Match': edition })).toBe(304);
  // The edition still fits, so only the five bytes from 5 to 9 come.
  expect(await get({ Range: 'bytes=5-9', 'If-Range': edition })).toBe(206);
  // Bytes of a newer edition must not be joined to the start of an older one, so the range is
  // ignored and the whole file comes.
  expect(await get({ Range: 'bytes=5-9', 'If-Range': '"older"' })).toBe(200);
});

test('scripts travel packed to those who can unpack them', async () => {
  const web = mkdtempSync(join(tmpdir(), 'web-'));
  // Each of the three files unpacks to a different text, so the answer shows which one was served.
  writeFileSync(join(web, 'app.js'), 'plain');
  writeFileSync(join(web, 'app.js.gz'), gzipSync('packed'));
  writeFileSync(join(web, 'app.js.br'), brotliCompressSync('packed well'));
  const school = await openTestSchool({ web });
  const get = async (encoding: string) => {
    const answer = await fetch(`${school.url}app.js`, { headers: { 'Accept-Encoding': encoding } });
    // Half a packed script that can be continued by ranges stays in Firefox, which never continues it.
    if (encoding !== 'identity') expect(answer.headers.has('accept-ranges')).toBe(false);
    // `fetch` has unpacked the body by now, so this is the text that was put in before packing.
    return [await answer.text(), answer.headers.get('content-type')];
  };
  const type = 'text/javascript; charset=utf-8';
  // Brotli wins although gzip is named first, and the type is that of the script, not of the
  // packed file.
  expect(await get('gzip, deflate, br')).toEqual(['packed well', type]);
  expect(await get('gzip, deflate')).toEqual(['packed', type]);
  expect(await get('identity')).toEqual(['plain', type]);
  await school.stop();
  rmSync(web, { recursive: true });
});

test('files outside the web build stay outside', async () => {
  // In the first path the encoded slash keeps `fetch` from resolving the dots itself, so the
  // server has to. The last holds a zero byte, which Node's file functions refuse with an error;
  // that, too, must end as a 404.
  for (const path of ['..%2fpackage.json', '%2e%2e/%2e%2e/etc/passwd.txt', 'a%00.js']) {
    const response = await fetch(open.url + path);
    expect(response.status, path).toBe(404);
  }
});

test('a moved clock runs what was due, in order, each at its own time', () => {
  const clock = createClock(1_000_000);
  const log: [string, number][] = [];
  // Rounding to seconds swallows the few real milliseconds that pass during the test.
  const note = (name: string) => log.push([name, Math.round((clock.now() - 1_000_000) / 1000)]);
  clock.after(5000, () => note('second'));
  clock.after(2000, () => {
    note('first');
    // Made while the clock is being moved, at second 2, and due at 3. `advance` looks for the next
    // appointment anew after each step, so this one still comes before the one at 5.
    clock.after(1000, () => note('from the first'));
  });
  // Calls the remover at once, so this step must not show in the log.
  clock.after(4000, () => note('removed'))();
  clock.advance(60_000);
  clock.stop();
  expect(log).toEqual([
    ['first', 2],
    ['from the first', 3],
    ['second', 5],
  ]);
});

test('a machine whose clock is set changes no wait, and the date only when the school follows', () => {
  const clock = createClock();
  const [start, hour] = [clock.now(), 3600_000];
  const log: string[] = [];
  clock.after(2 * hour, () => log.push('a wait'));
  clock.at(start + 2 * hour, () => log.push('an appointment'));
  // Kept before the spy takes its place; the replacement would otherwise call itself without end.
  const real = Date.now;
  const machine = vi.spyOn(Date, 'now').mockImplementation(() => real() + hour);
  // The clock counts from `performance.now()`, so the machine's jump of an hour doesn't show until
  // `follow`.
  expect(clock.now()).toBeLessThan(start + hour / 2);
  // The jump of 3,600,000 ms is far over `JITTER`, so the origin moves by it. The appointment made
  // with `at` is now one hour away instead of two, while the wait made with `after` still has its
  // two.
  clock.follow();
  expect(clock.now()).toBeGreaterThanOrEqual(start + hour);
  clock.advance(hour);
  expect(log).toEqual(['an appointment']);
  clock.advance(hour);
  expect(log).toEqual(['an appointment', 'a wait']);
  clock.stop();
  // The replaced `Date.now` is global, so it has to be put back.
  machine.mockRestore();
});
