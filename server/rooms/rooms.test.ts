import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  ChallengeAgreeNotify,
  ChallengeAgreeReq,
  ChallengeNotify,
  ChallengeReq,
  CommonAck,
  IBufStream,
  TalkNotify,
  TalkReq,
  WQEnterRoomAck,
} from '@/protocol';
import { courseGameSettings, courseOf, toCfg } from '@/school';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';
import { GAME_SERVER } from './serverId';
import { comeIn, enterRequest, playUntilValid, resign } from './testing';

let open: TestSchool;
beforeAll(async () => {
  open = await openTestSchool();
});
afterAll(() => open.stop());

const settings = toCfg(600, 0, 30, 13, 1, 0, 0) + '|game=weiqi';
const challenge = (_to_uid: number, _cfg = settings) => new ChallengeReq(true, { _from_uid: 7, _to_uid, _cfg });
const answer = (from: LoggedIn, _is_agree: boolean, _reason = '') =>
  new ChallengeAgreeReq(true, { _from_uid: from.uid, _is_agree, _reason });

async function pair(): Promise<[LoggedIn, LoggedIn]> {
  return [await open.deviceOf({ nickname: '黑' }), await open.deviceOf({ nickname: '白' })];
}

test('an accepted challenge opens a room that both enter by request', async () => {
  const [one, two] = await pair();
  await one.ask(challenge(two.uid), CommonAck);
  expect(await two.push(ChallengeNotify)).toMatchObject({ _from_uid: one.uid, _to_uid: two.uid, _cfg: settings });
  await two.ask(answer(one, true), CommonAck);

  const [toOne, toTwo] = [await one.push(ChallengeAgreeNotify), await two.push(ChallengeAgreeNotify)];
  const serverid = toOne._reason;
  expect([toOne._is_agree, toTwo._reason]).toEqual([true, serverid]);
  expect(serverid).toMatch(/^weiqi@online1#gs:\/\/\d{6}$/);

  const [first, second] = [await comeIn(one, serverid), await comeIn(two, serverid)];
  expect([first._mypos, first._mainpos, second._mypos]).toEqual([0, 0, 1]);
  expect(JSON.parse(first._extra)).toMatchObject({ room_url: serverid, board_size: 13 });
  expect(first._players.map((player) => player._user._nickname)).toEqual(['黑', '白']);
  expect((await one.logIn({ _sid: one.sid }))._user_info._serverid).toBe(serverid);

  one.send(new TalkReq(false, { _type: 1, _text: '你好!' }));
  for (const device of [one, two])
    expect(await device.push(TalkNotify)).toMatchObject({ _uid: one.uid, _text: '你好!' });
});

test('who challenges without end is refused, and the others hear a few of them', async () => {
  const [one, two] = await pair();
  for (let i = 0; i < 10; i++) await one.ask(challenge(two.uid), CommonAck);
  expect((await one.refusal(challenge(two.uid))).text).toContain('频繁');
  expect(two.arrived.filter((packet) => packet instanceof ChallengeNotify)).toHaveLength(10);
});

test('a refusal reaches the challenger; an answer without a challenge opens nothing', async () => {
  const [one, two] = await pair();
  expect((await two.refusal(answer(one, true))).code).toBe(14);
  await one.ask(challenge(two.uid), CommonAck);
  await two.ask(answer(one, false, '下次在约!'), CommonAck);
  expect(await one.push(ChallengeAgreeNotify)).toMatchObject({ _is_agree: false, _reason: '下次在约!' });
  expect((await two.refusal(answer(one, true))).code).toBe(14);
});

test('a challenge back with other settings takes the place of the first', async () => {
  const [one, two] = await pair();
  await one.ask(challenge(two.uid), CommonAck);
  await two.ask(challenge(one.uid, toCfg(600, 0, 30, 9, 1, 0, 0)), CommonAck);
  expect((await two.refusal(answer(one, true))).code).toBe(14);
  await one.ask(answer(two, true), CommonAck);
  const room = await comeIn(one, (await one.push(ChallengeAgreeNotify))._reason);
  expect([JSON.parse(room._extra).board_size, room._players[room._mainpos]._user._id]).toEqual([9, two.uid]);
});

test('who cannot play is not challenged', async () => {
  const [one, two] = await pair();
  const refusalOf = async (uid: number, cfg?: string) => (await one.refusal(challenge(uid, cfg))).code;
  expect(await refusalOf(one.uid)).toBe(15);
  expect(await refusalOf(5)).toBe(6);
  expect(await refusalOf(open.accounts.create().uid)).toBe(13);
  expect(await refusalOf(two.uid, 'boardsize=200')).toBe(15);
  await two.call('user/refuse/challenge', { refuse: true });
  expect((await one.refusal(challenge(two.uid))).text).toBe('对方拒绝接受挑战');
  await two.call('user/refuse/challenge', { refuse: false });

  const { serverid } = open.games.start(two.uid, 1, settings);
  expect(await one.refusal(challenge(two.uid))).toEqual({ code: 12, text: '' });
  expect(await two.refusal(challenge(one.uid))).toEqual({ code: 12, text: serverid });
});

test('a lesson ends with a game against the computer', async () => {
  const learner = await open.deviceOf();
  await learner.ask(challenge(1, courseGameSettings(courseOf(30))), CommonAck);
  const room = await comeIn(learner, (await learner.push(ChallengeAgreeNotify))._reason);
  expect(room._players[1]._user).toMatchObject({ _id: 1, _nickname: '鸮博士' });
  expect(JSON.parse(room._common_extra).extra).toContain('src=wxminiprog|ext_index=30');
});

test('a door says why it stays shut', async () => {
  const [one, two] = await pair();
  const watcher = await open.deviceOf();
  const { serverid } = open.games.start(one.uid, two.uid, settings, { password: '龙&1' });
  const refusalAt = async (address: string) => {
    const { code, text } = await watcher.refusal(enterRequest(address));
    return text || code;
  };
  expect(await refusalAt('')).toBe(5);
  expect(await refusalAt(serverid.replace('online1', 'online9'))).toBe(5);
  expect(await refusalAt(`${GAME_SERVER}://1`)).toBe(9);
  expect(await refusalAt(serverid)).toBe('需要密码');
  expect(await refusalAt(`${serverid}?pwd=1`)).toBe('密码错误');
  expect((await comeIn(watcher, `${serverid}?pwd=${encodeURIComponent('龙&1')}`))._mypos).toBe(255);
  expect((await comeIn(one, serverid))._mypos).toBe(0);
  const other = open.games.start(watcher.uid, 1, settings);
  expect((await one.refusal(enterRequest(other.serverid))).code).toBe(12);
});

test('a finished game frees its players and is found again by its record', async () => {
  const [one, two] = await pair();
  const game = open.games.start(one.uid, two.uid, settings);
  const seatOf = async (device: LoggedIn) => (await two.get(`wqhttps/user/serverid?id=${device.uid}`)).serverid;
  const recordFile = async () => {
    const response = await one.fetch(`wqhttps/record?name=${game.globalid}-1.rc`);
    const bytes = await response.arrayBuffer();
    return response.headers.get('Content-Type')!.includes('json') ? 'refused' : new IBufStream(bytes);
  };
  await comeIn(one, game.serverid);
  await comeIn(two, game.serverid);
  expect(await recordFile()).toBe('refused');
  expect((await two.call('enter/globalid', { globalid: game.globalid })).data).toBe(game.serverid);
  await two.call('detachUserFromServerId', { uid: one.uid, serverid: game.serverid });
  expect(await seatOf(one)).toBe(game.serverid);

  await playUntilValid(open, one, two);
  const end = await resign(one);
  expect([end._result.map((result) => result.roundscore), JSON.parse(end._extra).type]).toEqual([[-1, 1], 5]);

  expect(await seatOf(one)).toBe('');
  expect((await one.refusal(enterRequest(game.serverid))).code).toBe(9);
  expect((await two.call('enter/globalid', { globalid: game.globalid })).data).toBe('');
  const found = await one.call('user/zhanji/globalid', { uid: one.uid, serverid: game.serverid });
  expect(found.data).toBe(game.globalid);
  const file = (await recordFile()) as IBufStream;
  expect([file.readUInt() > 0, file.readString(), file.readString(), file.readInt()]).toEqual([true, '1', 'weiqi', 5]);
  const room = new WQEnterRoomAck();
  expect(room.parseFromBuf(file)).toBe(true);
  expect([room._roomid, room._record.length]).toEqual([game.id, 17]);
});

test('a seat that outlived its room can be freed', async () => {
  const device = await open.deviceOf();
  const gone = `${GAME_SERVER}://1`;
  open.school.seats.set(device.uid, gone);
  await device.call('detachUserFromServerId', { uid: device.uid, serverid: gone });
  expect(open.school.seats.has(device.uid)).toBe(false);
});
