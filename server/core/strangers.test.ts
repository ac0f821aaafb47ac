import { once } from 'node:events';
import { existsSync, readdirSync, readlinkSync } from 'node:fs';
import { get } from 'node:http';
import { connect } from 'node:net';
import { json } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import {
  decodePacket,
  ErrorCode,
  FriendReq,
  getBeatHeartPacket,
  LoginAck,
  LoginReq,
  OnlineListAck,
  StudyInfoReq,
  TICKET_HEADER,
} from '@/protocol';
import { lessonPractice } from '../exercises/problemCalls';
import { KEPT_LINES } from '../log/appLog';
import { openTestSchool, TestDevice, type TestSchool } from '../testing';
import { bytesOf } from './session';
import type { Settings } from './settings';

let open: TestSchool;
beforeAll(async () => {
  open = await openTestSchool();
});
afterAll(() => open.stop());

const post = (api: string, body: string) => fetch(`${open.url}wqhttps/${api}`, { method: 'POST', body });

async function socketTo(url: string, headers = {}) {
  const socket = new WebSocket(url.replace('http', 'ws').replace('0.0.0.0', '127.0.0.1'), { headers });
  await once(socket, 'open');
  return socket;
}

test('no call fails over a value of the wrong kind in any of its fields', async () => {
  const { sid } = await open.deviceOf();
  for (const [api, route] of open.school.apis) {
    const fields = Object.keys((route.body as { shape?: object })?.shape ?? {});
    for (const value of [{ toString: 1 }, [[]], -1e300]) {
      const body = JSON.stringify({ ...Object.fromEntries(fields.map((name) => [name, value])), sid });
      expect((await post(api, body)).status, `${api} ${body}`).not.toBe(500);
    }
  }
});

test('between the slow calls of one account come the turns of the others, and of its own other calls', async () => {
  const [hasty, other] = [await open.deviceOf(), await open.deviceOf()];
  const answered: number[] = [];
  open.school.api('user/unbind', {}, ({ uid }) => {
    const end = performance.now() + 15;
    while (performance.now() < end);
    answered.push(uid);
    return { errcode: 0 };
  });
  const slow = Array.from({ length: 60 }, () => hasty.call('user/unbind'));
  await Promise.all([other.call('user/unbind'), hasty.call('user/invite/info')]);
  expect(answered.length).toBeLessThan(30);
  await Promise.all(slow);
});

test('what has no price of its own comes out of one purse, which each account has for itself', async () => {
  const [hasty, other] = [await open.deviceOf(), await open.deviceOf()];
  const stopped = vi.spyOn(open.school.clock, 'elapsed').mockReturnValue(open.school.clock.elapsed());
  onTestFinished(() => stopped.mockRestore());
  for (let i = 0; i < 150; i++) {
    await hasty.ask(new FriendReq(true), OnlineListAck);
    expect((await hasty.call('user/invite/info')).errcode).toBe(0);
  }
  const tooOften = '操作太频繁，请稍后再试';
  expect((await hasty.refusal(new FriendReq(true))).text).toBe(tooOften);
  expect((await hasty.call('user/invite/info')).errmsg).toBe(tooOften);
  await other.ask(new FriendReq(true), OnlineListAck);
});

test('without a ticket nobody learns anything about a child', async () => {
  const answered: string[] = [];
  for (const api of ['../race/history', ...open.school.apis.keys()]) {
    const answer = await (await post(api, '{"dayBefore":1}')).text();
    if (!answer.includes(`{"errcode":${ErrorCode.error_sid_expired},`)) answered.push(api);
  }
  expect(answered.sort()).toEqual([
    ...['appcfg', 'log', 'lomra/book/wqszshcx/video', 'review/waitCounts', 'skill/liveplayback/video', 'tminfo'],
    ...['txt2mp3', 'wxapplogin', 'wxq_code_url'],
  ]);
});

test('a photo is read for accounts only, one of each at a time, and slow ones hold up nobody', async () => {
  const [hasty, other] = [await open.deviceOf(), await open.deviceOf()];
  const begin = (ticket: string) => {
    const socket = connect(Number(new URL(open.url).port), '127.0.0.1');
    onTestFinished(() => void socket.destroy());
    socket.write(`POST /wqhttps/uploadPhoto HTTP/1.1\r\nHost: school\r\n${TICKET_HEADER}: ${ticket}\r\n`);
    socket.write('Content-Length: 4000000\r\n\r\n{"imgBase":"');
    return socket;
  };
  expect(String(await once(begin('unknown'), 'data'))).toContain('请重新登录');
  begin(hasty.sid);
  for (let i = 0; i < 10; i++) begin((await open.deviceOf()).sid);
  expect((await other.call('uploadPhoto', { imgBase: '' })).errmsg).toContain('只支持');
  expect(String(await once(begin(hasty.sid), 'data'))).toContain('操作太频繁');
});

test('what does not fit is refused and changes nothing', async () => {
  const child = await open.deviceOf();
  const { _id } = lessonPractice(3)!.problems[0];
  for (const body of [{ fav: _id }, { fav: [_id], vid: `1_${'1'.repeat(5000)}` }]) {
    expect((await child.call('favourite', body)).errmsg).toBe('参数错误');
  }
  expect(await child.call('myfavorite')).toEqual([]);
});

test.each([
  ['appcfg', `"${'x'.repeat(20_000)}"`],
  ['log', '['.repeat(60_000)],
])('too much for %s is not parsed', async (api, body) => {
  expect(await (await post(api, body)).json()).toMatchObject({ errmsg: '内容太大' });
});

test('before the login only short packets are read', async () => {
  const [child, stranger] = [await open.deviceOf(), await socketTo(open.url)];
  const long = new LoginReq(true, { _sid: 'x'.repeat(20_000) });
  expect((await child.refusal(long)).code).toBe(ErrorCode.error_sid_expired);
  stranger.send(bytesOf(long));
  await once(stranger, 'close');
});

test("the school takes over the machine's time unless a child is here; a stranger's connection is none", async () => {
  const school = await openTestSchool();
  const follow = vi.spyOn(school.school.clock, 'follow');
  for (let i = 0; i < 2; i++) await socketTo(school.url);
  await school.deviceOf();
  expect(follow).toHaveBeenCalledTimes(3);
  await socketTo(school.url);
  expect(follow).toHaveBeenCalledTimes(3);
  await school.stop();
});

test('a connection that asks and never reads is dropped', async () => {
  const socket = await socketTo(open.url);
  const session = [...open.school.sessions].at(-1)!;
  // The system's own buffers would take a million such packets first.
  session.request.socket.cork();
  for (let i = 0; i < 11_000; i++) socket.send(bytesOf(getBeatHeartPacket()));
  await once(socket, 'close');
});

test('a thousand requests in one write let others have their turn', async () => {
  const [hasty, other] = [await socketTo(open.url), await socketTo(open.url)];
  const before = open.school.received.length;
  for (let i = 0; i < 1000; i++) hasty.send(bytesOf(new StudyInfoReq(true)));
  other.send(bytesOf(new LoginReq(true)));
  await once(other, 'message');
  expect(open.school.received.slice(before).findIndex(({ kind }) => kind === 'LoginReq')).toBeLessThan(100);
  hasty.terminate();
});

test.runIf(existsSync('/proc/self/fd'))('who asks for a film many times and hangs up leaves no file open', async () => {
  const openFilms = () =>
    readdirSync('/proc/self/fd').filter(
      (fd) => existsSync(`/proc/self/fd/${fd}`) && readlinkSync(`/proc/self/fd/${fd}`).endsWith('.mp4'),
    );
  const socket = connect(Number(new URL(open.url).port), '127.0.0.1');
  socket.write('GET /video/520p/program_introduction.mp4 HTTP/1.1\r\nHost: school\r\n\r\n'.repeat(200));
  expect(String(await once(socket, 'data'))).toMatch(/^HTTP\/1.1 200/);
  socket.destroy();
  await post('appcfg', '');
  await expect.poll(openFilms).toEqual([]);
});

test.each<[string, Partial<Settings>, object, boolean]>([
  ['on the own machine', {}, {}, true],
  ['through a proxy', {}, { 'X-Forwarded-For': '203.0.113.7' }, false],
  ['under a public name', {}, { Host: 'school.example' }, false],
  ['in a school that listens to everybody', { host: '0.0.0.0' }, {}, false],
  ['where the setting allows it', { host: '0.0.0.0', playedSignIns: true }, {}, true],
  ['for a page of another port', {}, { Origin: 'http://localhost:8081' }, true],
  ['for a page of another site', { playedSignIns: true }, { Origin: 'https://evil.example' }, false],
])('a played sign-in %s works where the app offers it', async (_where, settings, headers, isAnswered) => {
  const school = await openTestSchool(settings);
  const socket = await socketTo(school.url, headers);
  const record = {
    src: 'apple',
    user_id: 'apple-user-1',
    identityToken: 'play-apple-1',
    authorizationCode: 'play-apple-code-1',
  };
  socket.send(bytesOf(new LoginReq(true, { _accesstoken: JSON.stringify(record) })));
  const [reply] = await once(socket, 'message');
  expect(decodePacket(reply)!.packet instanceof LoginAck).toBe(isAnswered);
  const [answer] = await once(get(`${school.url}wqhttps/appcfg`, { headers: { ...headers } }), 'response');
  const { is_wx_login_hd, is_hw_login_hd, is_apple_login_hd } = (await json(answer)) as Record<string, unknown>;
  const hidden = isAnswered ? undefined : 1;
  expect([is_wx_login_hd, is_hw_login_hd, is_apple_login_hd]).toEqual([hidden, hidden, hidden]);
  await school.stop();
});

test('who makes accounts without end is refused, and still comes in with a ticket', async () => {
  const { sid } = await open.deviceOf();
  const device = await TestDevice.connect(open.url);
  for (let i = 0; i < 10; i++) await device.logIn({});
  expect(await device.refusal(new LoginReq(true))).toEqual({
    code: ErrorCode.error_internerror,
    text: '操作太频繁，请稍后再试',
  });
  await device.logIn({ _sid: sid });
});

test('the log keeps its newest lines', async () => {
  const { db } = open.school;
  const old = db.prepare("INSERT INTO appLog (time, uid, type, data) VALUES (0, 0, 'old', '')");
  for (let i = 0; i < KEPT_LINES; i++) old.run();
  await post('log', JSON.stringify({ type: 'jserror', data: 'broken' }));
  const lines = db.prepare('SELECT type FROM appLog ORDER BY id').all();
  expect([lines.length, lines.at(-1)]).toEqual([KEPT_LINES, { type: 'jserror' }]);
});

test('strangers bring a line onto the console once an hour, and never their own words', async () => {
  const { school, url, printed, stop, deviceOf } = await openTestSchool();
  const child = await deviceOf();
  const saying = 'The code for 13711110001 is 123456';
  const bother = async () => {
    await fetch(`${url}wqhttps/log`, { method: 'POST', body: JSON.stringify({ type: 'jserror', data: saying }) });
    await fetch(`${url}wqhttps/${saying}`);
    await child.call('feedback', { text: `${saying}, ${Math.random()}` });
  };
  for (let i = 0; i < 3; i++) await bother();
  expect(printed).toHaveLength(3);
  expect(printed.join()).not.toMatch(/code|123456/);
  school.clock.advance(3600_000);
  expect(printed.slice(3)).toEqual(printed.slice(0, 3));
  school.clock.advance(24 * 3600_000);
  expect(printed).toHaveLength(6);
  await stop();
});
