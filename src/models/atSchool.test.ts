/** The learner's record against the real server, over real sockets. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket as NodeSocket } from 'ws';
import { openTestSchool, TestDevice, type TestSchool } from '../../server/testing';
import { conn, socketStatus } from '@/api/conn';
import { fakeScreen } from '@/api/wire.fixture';
import { encodePayload } from '@/cipher';
import { initChannel } from '@/platform/config';
import { changeSettings } from '@/platform/settings';
import { LocalStorage } from '@/platform/storage';
import { CommonAck, ErrorCode, StudyInfoSaveNotify, template_code_type, VerifyPhoneReq } from '@/protocol';
import { setAppcfg } from '@/utils/appcfg';
import { subscribeHandlers } from './handlers';
import { getState } from './state';
import * as user from './user';

globalThis.WebSocket ??= NodeSocket as unknown as typeof WebSocket;

let school: TestSchool;
let shown: string[];
let unsubscribe: () => void;

beforeEach(async () => {
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {});
  initChannel('08W000');
  school = await openTestSchool();
  changeSettings({ server: school.url });
  setAppcfg({});
  shown = fakeScreen();
  unsubscribe = subscribeHandlers();
  await connect();
});

afterEach(async () => {
  // The next school gives its first child the same number.
  await LocalStorage.removeItem(`reachedStages${user.getLearnerId()}`);
  unsubscribe();
  user.resetLogin();
  conn.close();
  await expect.poll(() => conn.getStatus()).toBe(socketStatus.none);
  await user.setSid('');
  await school.stop();
  vi.restoreAllMocks();
});

async function connect() {
  conn.start();
  await expect.poll(() => conn.isConnected()).toBe(true);
}

const logIn = (ticket?: string) =>
  new Promise<unknown[]>((resolve) => void user.login(undefined, (...answer) => resolve(answer), ticket));

/** The server as it knows the learner now. */
const place = (uid = user.getUid()) => {
  const { index, subIdx, progress } = school.learners.get(uid);
  return [index, subIdx, progress];
};

const accountCount = () => (school.school.db.prepare('SELECT count(*) AS n FROM accounts').get() as { n: number }).n;

test('a new learner begins, finishes a stage, and is found there again by the ticket', async () => {
  expect(await logIn()).toMatchObject([{ _sid: await user.getSid() }, 0]);
  const uid = user.getUid();
  expect(user.getStudyInfo()).toMatchObject({ index: 3, subIdx: 0, progress: 0 });

  const reply = await new Promise((resolve) => {
    expect(user.addStudyCount(0, resolve)).toEqual({ oldProgress: 0, newProgress: 1, nowProgress: 0 });
  });
  expect(reply).toMatchObject({ _error: 0 });
  expect(place()).toEqual([3, 1, 0]);

  const sid = await user.getSid();
  user.resetLogin(undefined, false);
  expect(user.getUid()).toBe(0);
  await logIn();
  expect([user.getUid(), user.getLoginSid()]).toEqual([uid, sid]);
  expect(user.getStudyInfo()).toMatchObject({ index: 3, subIdx: 1 });
});

test('what was finished while the server was away arrives with the next login', async () => {
  await logIn();
  for (const session of school.school.sessions) session.drop();
  await expect.poll(() => conn.isConnected()).toBe(false);
  user.addStudyCount();
  user.addStudyCount();
  expect(user.getStudyInfo()).toMatchObject({ index: 4, subIdx: 0 });
  expect(place()).toEqual([1, 0, 0]);

  const uid = user.getUid();
  await expect.poll(() => place(uid)[0]).toBe(4);
  await expect.poll(() => user.getStudyInfo().index).toBe(4);
  expect([user.getUid(), accountCount()]).toEqual([uid, 1]);
  // Each of the two stages has been counted, and its gift given.
  expect(Object.keys(school.learners.get(uid).extra.petInfo)).toHaveLength(1);
});

test('a school that has gone back to a copy learns of each stage and skip since, and pays for them once', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'school-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const copy = join(folder, 'copy');
  await logIn();
  const uid = user.getUid();
  const finish = () => new Promise<unknown>((resolve) => user.addStudyCount(0, resolve));
  const record = () => {
    const { extra, ...position } = school.learners.get(uid);
    return {
      position,
      gifts: extra.petInfo,
      start: extra.startIdx,
      stages: school.learners.stagesFinishedSince(uid, 0),
    };
  };

  await finish();
  school.school.db.exec(`VACUUM INTO '${copy}'`);
  const then = record();
  await finish();
  await new Promise<unknown>((resolve) => user.jumpToNext(resolve));
  for (let stage = 0; stage < 3; stage++) await finish();
  const now = record();
  expect([now.position.index, now.stages.length]).toEqual([6, 5]);

  await school.stop();
  school = await openTestSchool({ port: Number(new URL(school.url).port), data: copy });
  expect(record()).toEqual(then);
  await expect.poll(record).toEqual(now);
  await expect.poll(user.isLoggedIn).toBe(true);

  // Another device moves the child back, and this one leaves it there.
  const other = await TestDevice.loggedIn(school.url, await user.getSid());
  await expect.poll(user.isLoggedIn).toBe(false);
  const back = encodePayload({ index: 3, subIdx: 0, progress: 0, unlockTime: school.school.clock.now(), jump: true });
  await other.ask(new StudyInfoSaveNotify(true, { jstr: back }), CommonAck);
  await logIn();
  expect(user.getStudyInfo()).toMatchObject({ index: 3, subIdx: 0 });
});

test('a new account whose study data fail to load is kept, also over a lost connection', async () => {
  school.school.faults.plan('StudyInfoReq', { code: ErrorCode.error_fail, times: 2 });
  const answer = logIn();
  await expect.poll(() => user.getUid()).toBeGreaterThan(0);
  for (const session of school.school.sessions) session.drop();
  expect((await answer)[1]).toBe(0);
  expect(accountCount()).toBe(1);
});

test('a skip moves the learner only when the server agrees', async () => {
  await logIn();
  await new Promise<unknown>((resolve) => user.jumpToNext(resolve));
  expect(user.getStudyInfo()).toMatchObject({ index: 4, subIdx: 0 });
  expect(school.learners.get(user.getUid()).extra.startIdx).toEqual([4, 0]);

  school.school.faults.plan('StudyInfoSaveNotify', { code: ErrorCode.error_fail, text: '今天不行' });
  await new Promise<unknown>((resolve) => user.jumpToNext(resolve));
  expect(user.getStudyInfo()).toMatchObject({ index: 4, subIdx: 0 });
  expect(shown.filter((text) => text.startsWith('toast'))).toEqual(['toast 操作成功', 'toast 今天不行']);
});

test('an unknown phone number registers with the code that it has', async () => {
  await logIn();
  const anonymous = user.getUid();
  const phone = 'qtxyi:13800000000';
  const request = new VerifyPhoneReq(true, { usetype: template_code_type.login_verify, phone });
  await new Promise<unknown>((resolve) => conn.request(request, resolve));
  const enter = (register?: string) =>
    new Promise((resolve) => {
      const callback = (reply: any, isIn: boolean) => resolve([reply._error, isIn]);
      void user.phoneLogin(phone, school.lastCode(), callback, register);
    });
  expect(await enter()).toEqual([ErrorCode.error_user_notexist, false]);
  expect(user.getUid()).toBe(anonymous);
  expect(await enter('1')).toEqual([undefined, true]);
  expect(user.getStoreBindPhone()).toBe(phone);
  expect(user.getUid()).not.toBe(anonymous);
});

test('another window takes over and the ticket stays; an expired one ends the login', async () => {
  await logIn();
  const sid = await user.getSid();
  const other = await TestDevice.loggedIn(school.url, sid);
  await expect.poll(() => user.getLoginTime()).toBe(0);
  expect(shown).toContain('box 帐号在其它设备登录');
  expect(await user.getSid()).toBe(sid);
  other.close();

  await logIn();
  school.accounts.expireTicket(sid);
  for (const session of school.school.sessions) session.drop();
  await expect.poll(() => user.getLoginTime()).toBe(0);
  expect(shown).toContain('box session过期');
  expect(await user.getSid()).toBe('');
});

test('a claimed reward is paid once', async () => {
  await logIn();
  school.learners.change(user.getUid(), { activityInfo: { 1: 1, 2: 0 } });
  await expect.poll(() => user.getTaskBadgeNum(getState()).activity).toBe(1);
  const claim = () => new Promise((resolve) => user.setActivityInfo(1, 1, 'activity', (paid) => resolve(paid)));
  expect([await claim(), await claim()]).toEqual([true, false]);
});
