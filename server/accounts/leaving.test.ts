import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  ErrorCode,
  FriendReq,
  LoginAck,
  OnlineListAck,
  readGameRecord,
  SignReq,
  WQZhanjiListAck,
  WQZhanjiListReq,
} from '@/protocol';
import { conclude, sitDown } from '../rooms/testing';
import { openTestSchool, TestDevice, type TestSchool } from '../testing';

let open: TestSchool;
beforeEach(async () => void (open = await openTestSchool()));
afterEach(() => open.stop());

async function signInWithWechat(device: TestDevice, bindingSid?: string): Promise<LoginAck> {
  const { openid, unionid } = await device.get('wqhttps/wxapplogin?code=play-wechat-1&appid=any');
  return device.logIn({ _accesstoken: JSON.stringify({ src: 'wxweb', openid: unionid, unionid: openid, bindingSid }) });
}

test.each([
  ['user/unbind', 'user/unbindphone'],
  ['user/unbindphone', 'user/unbind'],
])('after %s the account is still bound, after %s it is anonymous', async (first, second) => {
  const child = await open.deviceOf({ phone: 'qtxyi:13800000001' });
  await signInWithWechat(child, child.sid);
  await child.call(first);
  expect(open.accounts.get(child.uid)!.mask).toBe(1 << 5);
  await child.call(second);
  const { mask, _user_info } = await child.logIn({ _sid: child.sid });
  expect([mask, _user_info._username, _user_info._location]).toEqual([0, '', '']);
  expect((await signInWithWechat(child))._user_info._id).not.toBe(child.uid);
});

test("the outside account's picture comes back at the next sign-in, unless another was chosen meanwhile", async () => {
  const child = await open.deviceOf();
  const choose = (n: number) => child.call('user/modify/info', { photo: `/apk/newimg/free/${n}.png` });
  expect((await child.call('user/reset/photo')).errcode).not.toBe(0);
  await signInWithWechat(child, child.sid);
  await choose(1);
  await child.call('user/reset/photo');
  await choose(2);
  expect((await signInWithWechat(child))._user_info._photo).toBe('/apk/newimg/free/2.png');
  await child.call('user/reset/photo');
  expect(await signInWithWechat(child)).toMatchObject({ _user_info: { _photo: 'local://1' }, mask: 1 << 5 });
});

test('an account is deleted with all that it has, but not during a game; lists that named it still load', async () => {
  const { black: child, white: friend, game } = await sitDown(open);
  const { uid } = child;
  open.friends.add(friend.uid, uid);
  await child.call('user/setinvite', { code: open.learners.get(friend.uid).extra.code });
  await child.call('feedback', { text: '棋盘再大一点就更好了' });
  await child.call('log', { type: 'test', data: 'qid=a|result=1|secs=5' });
  await child.call('teenager/mode/open', { pwd: '1234' });
  expect((await child.call('user/unreg')).errmsg).toContain('对局');

  conclude(open, uid);
  expect((await child.call('user/unreg')).errcode).toBe(0);
  expect((await child.refusal(new SignReq(true))).code).toBe(ErrorCode.error_no_right);
  expect((await child.call('user/invite/info')).errcode).toBe(ErrorCode.error_sid_expired);
  for (const table of ['accounts', 'tickets', 'learners', 'feedback', 'studyDays', 'teenPasswords', 'appLog']) {
    expect(open.school.db.prepare(`SELECT * FROM ${table} WHERE uid = ?`).all(uid), table).toEqual([]);
  }
  expect((await friend.ask(new FriendReq(true), OnlineListAck))._userinfo_list).toEqual([]);
  expect((await friend.call('user/invite/info')).data).toEqual([]);
  await friend.ask(new WQZhanjiListReq(true, { _uid: friend.uid }), WQZhanjiListAck);
  const { ack } = readGameRecord(await (await friend.fetch(`wqhttps/record?name=${game.globalid}-1.rc`)).arrayBuffer());
  expect(ack!._players.map(({ _user }) => _user._nickname)).toEqual(['已注销', `小棋手${friend.uid}`]);
});

test('nobody waits while an account is deleted: no table is read whole for it', () => {
  const plan = open.school.db.prepare('EXPLAIN QUERY PLAN DELETE FROM accounts WHERE uid = 1').all();
  expect(plan.length).toBeGreaterThan(10);
  expect(plan.filter((step) => /^SCAN/.test((step as { detail: string }).detail))).toEqual([]);
});
