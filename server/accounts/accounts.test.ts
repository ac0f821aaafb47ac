import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  BindReq,
  ErrorCode,
  LoginReq,
  MakeFriendReq,
  OnlineListAck,
  OnlineListReq,
  template_code_type,
  user_mask,
  VerifyPhoneReq,
  CommonAck,
} from '@/protocol';
import { startOfDay } from '@/school';
import { openTestSchool, TestDevice, type TestSchool } from '../testing';
import type { Account } from './accounts';
import { PhoneCodes } from './phoneCodes';

let open: TestSchool;
beforeAll(async () => {
  open = await openTestSchool();
});
afterAll(() => open.stop());

const { login_verify, phone_bind_verify } = template_code_type;
const bound = 1 << user_mask.account_binded;
let numbers = 13800000000;
const newPhone = () => `qtxyi:${++numbers}`;

async function codeFor(device: TestDevice, phone: string, usetype = login_verify) {
  expect((await device.ask(new VerifyPhoneReq(true, { phone, usetype }), CommonAck))._error).toBe(0);
  return open.lastCode();
}

const phoneLogin = (phone: string, code: string, register = '', devid = '') =>
  new LoginReq(true, {
    _username: phone,
    _client_info: `code=${code}|version=4.1.0|devid=${devid}|lua=50|devinfo={}|register=${register}`,
  });

const outsideLogin = (record: object) => new LoginReq(true, { _accesstoken: JSON.stringify(record) });
const huawei = (user: number) => ({
  src: 'huawei',
  identityToken: `play-huawei-${user}`,
  unionId: `huawei-union-${user}`,
});

test('a ticket counts before a phone, a phone before an outside account', async () => {
  const device = await open.deviceOf();
  const everything = { _sid: device.sid, _username: newPhone(), _accesstoken: '{}' };
  expect((await device.logIn(everything))._user_info._id).toBe(device.uid);
  expect((await device.refusal(new LoginReq(true, { ...everything, _sid: 'old' }))).code).toBe(10);
  const withoutCode = await device.refusal(new LoginReq(true, { ...everything, _sid: '' }));
  expect(withoutCode).toEqual({ code: ErrorCode.error_nameorpwd, text: '验证码错误或已过期' });
});

test('a code registers a new number once the user has agreed, and is then used up', async () => {
  const device = await TestDevice.connect(open.url);
  const phone = newPhone();
  const code = await codeFor(device, phone);
  expect((await device.refusal(phoneLogin(phone, code))).code).toBe(ErrorCode.error_user_notexist);

  const ack = await device.logIn(phoneLogin(phone, code, '1'));
  expect(ack._user_info._username).toBe(phone);
  expect(ack.mask & bound).toBeTruthy();
  expect((await device.refusal(phoneLogin(phone, code, '1'))).code).toBe(ErrorCode.error_nameorpwd);

  const second = await TestDevice.connect(open.url);
  const again = await second.logIn(phoneLogin(phone, await codeFor(second, phone)));
  expect(again._user_info._id).toBe(ack._user_info._id);
});

test('a code lives five minutes, bears four mistakes, and serves only what it was asked for', async () => {
  const device = await open.deviceOf();
  const [late, guessed, forBinding] = [newPhone(), newPhone(), newPhone()];

  const lateCode = await codeFor(device, late);
  open.school.clock.advance(5 * 60_000);
  expect((await device.refusal(phoneLogin(late, lateCode, '1'))).code).toBe(ErrorCode.error_nameorpwd);

  const code = await codeFor(device, guessed);
  for (let i = 0; i < 5; i++) await device.refusal(phoneLogin(guessed, 'wrong', '1'));
  expect((await device.refusal(phoneLogin(guessed, code, '1'))).code).toBe(ErrorCode.error_nameorpwd);

  const bindingCode = await codeFor(device, forBinding, phone_bind_verify);
  expect((await device.refusal(phoneLogin(forBinding, bindingCode, '1'))).code).toBe(ErrorCode.error_nameorpwd);
});

test('neither wrong tries nor wishes of others spoil a code for who has asked for it', async () => {
  const [owner, other, third] = [await open.deviceOf(), await open.deviceOf(), await open.deviceOf()];
  const phone = newPhone();
  const code = await codeFor(owner, phone);
  for (let i = 0; i < 5; i++) await other.refusal(phoneLogin(phone, 'wrong', '1'));
  expect((await third.refusal(phoneLogin(phone, code, '1'))).code).toBe(ErrorCode.error_nameorpwd);
  expect(await codeFor(other, phone)).toBe(code);
  for (let i = 0; i < 5; i++) await other.refusal(phoneLogin(phone, 'wrong', '1'));
  await owner.logIn(phoneLogin(phone, code, '1'));
});

test('a used code serves the same device for another minute, and the same account: the answer may be lost', async () => {
  const phone = newPhone();
  const device = await TestDevice.connect(open.url);
  const code = await codeFor(device, phone);
  const logIn = phoneLogin(phone, code, '1', 'tablet');
  const { _user_info } = await device.logIn(logIn);
  const again = await TestDevice.connect(open.url);
  expect((await again.logIn(logIn))._user_info._id).toBe(_user_info._id);
  for (const elsewhere of ['phone', '']) await again.refusal(phoneLogin(phone, code, '1', elsewhere));

  const bind = new BindReq(true, { _username: phone, _code: await codeFor(again, phone, phone_bind_verify) });
  for (const _ of ['once', 'again']) expect((await again.ask(bind, CommonAck))._error).toBe(0);
  open.school.clock.advance(60_000);
  await again.refusal(bind);
  await again.refusal(logIn);
});

test('codes are sent to mobile numbers only, and not without end', async () => {
  const device = await TestDevice.connect(open.url);
  const ask = (phone: string, usetype = login_verify) => new VerifyPhoneReq(true, { phone, usetype });
  for (const phone of ['qtxyi:', 'qtxyi:1234', '13800000000']) await device.refusal(ask(phone));
  expect((await device.refusal(ask(newPhone(), phone_bind_verify))).code).toBe(ErrorCode.error_no_right);

  const phone = newPhone();
  for (let i = 0; i < 5; i++) await codeFor(device, phone);
  expect((await device.refusal(ask(phone))).text).toContain('频繁');
  for (let round = 1; round < 4; round++) {
    open.school.clock.advance(5 * 60_000);
    for (let i = 0; i < 5; i++) await codeFor(device, phone);
  }
  open.school.clock.advance(5 * 60_000);
  expect((await device.refusal(ask(phone))).text).toContain('频繁');
  open.school.clock.advance(24 * 3600_000);
  await codeFor(device, phone);
});

test('a flood of other numbers pushes out neither a code nor its limits', async () => {
  const codes = new PhoneCodes(open.school);
  const phone = newPhone();
  const caller = open.school.sessionOf((await open.deviceOf()).uid)!;
  for (let i = 0; i < 5; i++) codes.send(phone, login_verify, caller);
  const code = open.lastCode();
  for (let other = 0; other < 100_001; other++) codes.send(`qtxyi:1${5_000_000_000 + other}`, login_verify, caller);
  expect(() => codes.send(phone, login_verify, caller)).toThrow('频繁');
  codes.check(code, { phone, use: login_verify, by: '' }, caller);
});

test('a phone belongs to one account', async () => {
  const [owner, other] = [await open.deviceOf(), await open.deviceOf()];
  const phone = newPhone();
  const bind = async (device: TestDevice) =>
    new BindReq(true, { _username: phone, _code: await codeFor(device, phone, phone_bind_verify) });

  expect((await owner.ask(await bind(owner), CommonAck))._error).toBe(0);
  expect(await owner.news('updateTaskId')).toBe(3);
  expect((await other.refusal(await bind(other))).code).toBe(ErrorCode.error_nameorpwd);

  const ack = await owner.logIn({ _sid: owner.sid });
  expect([ack._user_info._username, ack.mask & bound]).toEqual([phone, bound]);
  expect(open.accounts.get(other.uid)).toMatchObject({ phone: '', mask: 0 });
});

test('of an outside account only what its vendor confirms is believed', async () => {
  const device = await TestDevice.connect(open.url);
  const apple = { src: 'apple', user_id: 'apple-user-1', identityToken: 'play-apple-1', authorizationCode: '' };
  for (const record of [
    { src: 'huawei', identityToken: 'play-huawei-1', unionId: 'huawei-union-2' },
    { src: 'huawei', unionId: 'huawei-union-1' },
    apple,
    { src: 'wxweb', openid: 'wechat-union-1', unionid: 'wechat-open-1' },
    { src: 'nobody' },
    'no record',
  ]) {
    expect((await device.refusal(outsideLogin(record as object))).code, JSON.stringify(record)).toBe(11);
  }
  const first = await device.logIn(outsideLogin({ ...apple, authorizationCode: 'play-apple-code-1' }));
  const again = await device.logIn(outsideLogin({ ...apple, authorizationCode: 'play-apple-code-1' }));
  expect(again._user_info._id).toBe(first._user_info._id);
  expect(first._user_info._location).toBe('apple');
});

test('the ids of a WeChat user serve for one login after the code was exchanged', async () => {
  const device = await TestDevice.connect(open.url);
  const user = await device.get('wqhttps/wxapplogin?code=play-wechat-1&appid=any');
  expect(user).toMatchObject({ _type: 'wxweblogin', openid: 'wechat-open-1', unionid: 'wechat-union-1' });
  expect((await device.get('wqhttps/wxapplogin?code=stolen')).errcode).toBeTruthy();

  const crossed = { src: 'wxweb', nickname: '冒名', openid: user.unionid, unionid: user.openid };
  const ack = await device.logIn(outsideLogin(crossed));
  expect(ack._user_info._nickname).toBe(user.nickname);
  expect((await device.refusal(outsideLogin(crossed))).code).toBe(ErrorCode.error_nameorpwd);
});

test('an outside account is bound to the account of the ticket, unless another one has it', async () => {
  const [owner, other] = [await open.deviceOf(), await open.deviceOf()];
  const ack = await owner.logIn(outsideLogin({ ...huawei(7), bindingSid: owner.sid }));
  expect([ack._user_info._id, ack._sid, ack.mask]).toEqual([owner.uid, owner.sid, bound]);
  expect((await other.refusal(outsideLogin({ ...huawei(7), bindingSid: other.sid }))).text).toContain('已绑定');
  expect((await other.refusal(outsideLogin({ ...huawei(8), bindingSid: 'old' }))).code).toBe(10);
  expect((await other.logIn(outsideLogin(huawei(7))))._user_info._id).toBe(owner.uid);
});

test('the QR page leads a chosen user back to this house, and nowhere else', async () => {
  const qrPage = async (redirect: string) => {
    const query = new URLSearchParams({ redirect_uri: redirect, state: `a"</script>` });
    return (await fetch(`${open.url}connect/qrconnect?${query}`)).text();
  };
  expect(await qrPage('http://elsewhere.example/wxwebloginnew')).not.toContain('href');
  expect(await qrPage(`javascript://${new URL(open.url).host}/%0aalert(1)`)).not.toContain('href');

  const link = /href="([^"]+)"/.exec(await qrPage(`${open.url}wxwebloginnew`))![1].replaceAll('&#38;', '&');
  const readAnswer = async () => {
    const text = /const answer = (".*");/.exec(await (await fetch(link)).text())![1];
    return JSON.parse(JSON.parse(text));
  };
  expect(await readAnswer()).toMatchObject({ _type: 'wxweblogin', unionid: 'wechat-union-1', state: `a"</script>` });
  expect(await readAnswer()).toHaveProperty('errcode');
});

test('an account is settled once it has a phone, or on the day after its first', () => {
  const today = startOfDay(open.school.clock.seconds());
  const isSettled = (account: Partial<Account>) => open.school.budget.isSettled(open.accounts.create(account).uid);
  const accounts = [{}, { created: today }, { created: today - 1 }, { phone: newPhone() }];
  expect(accounts.map(isSettled)).toEqual([false, false, true, true]);
});

test('no newcomer gets an id that the settings make a teacher', async () => {
  const { accounts, stop } = await openTestSchool({ teachers: [100_001, 100_002, 100_004] });
  expect([accounts.create().uid, accounts.create().uid]).toEqual([100_003, 100_005]);
  await stop();
});

test('others see a user without the phone number', async () => {
  const phone = newPhone();
  const [seen, looking] = [await open.deviceOf({ phone, nickname: '小明', win: 3 }), await open.deviceOf()];
  const { cid } = open.classes.create(seen.uid, { name: '星星班', desc: '天天向上' });
  const record = await looking.get(`wqhttps/user/userinfo?id=${seen.uid}&cls=1`);
  expect(record).toMatchObject({ _nickname: '小明', _win: 3, _gate_id: 'gate1', cls_id: cid, cls_name: '星星班' });
  const list = await looking.ask(new OnlineListReq(true, { _filter_type: 3 }), OnlineListAck);
  expect(list._userinfo_list.map((user) => user._id)).toContain(seen.uid);
  expect(JSON.stringify([record, list])).not.toContain(phone);
  expect(await looking.get('wqhttps/user/userinfo?id=5')).toEqual({ errcode: 1, errmsg: '用户不存在' });
});

test('鸮博士 has been here since the first child came', async () => {
  const looking = await open.deviceOf();
  const { _birthday } = await looking.get('wqhttps/user/userinfo?id=1');
  expect(open.school.clock.seconds() - _birthday).toBeLessThan(365 * 86_400);
});

test('friends come back with the next login', async () => {
  const [one, two] = [await open.deviceOf(), await open.deviceOf()];
  const makeFriend = (_uid: number, _add = true) => new MakeFriendReq(true, { _uid, _add });
  await one.ask(makeFriend(two.uid), CommonAck);
  expect((await one.refusal(makeFriend(one.uid))).text).toBe('不能添加自己为好友');
  expect((await one.refusal(makeFriend(5))).code).toBe(ErrorCode.error_user_notexist);
  expect((await one.logIn({ _sid: one.sid })).friends).toEqual([two.uid]);
  await one.ask(makeFriend(two.uid, false), CommonAck);
  expect((await one.logIn({ _sid: one.sid })).friends).toEqual([]);
});
