import { expect, test, vi } from 'vitest';
import {
  BindReq,
  CommonAck,
  DataObject,
  decodePacket,
  DuihuanReq,
  EnterRoomReq,
  genNewPid,
  getBeatHeartPacket,
  IBufStream,
  LoginAck,
  LoginReq,
  OnlineListAck,
  StudyInfoAck,
  TokenRenewNotify,
  UserInfo,
  WQEnterRoomAck,
} from '.';
import { bytesOf } from './bytes.fixture';
import { list, message, record, str, u8 } from './schema';

test('request ids run from 1 to 65534 and start again', () => {
  const first = genNewPid();
  const seen = new Set([first]);
  for (let i = 1; i < 65534; i++) seen.add(genNewPid());
  expect([seen.size, Math.min(...seen), Math.max(...seen)]).toEqual([65534, 1, 65534]);
  expect(genNewPid()).toBe(first);
});

test('a message draws an id when asked, and a reply takes the one it answers', () => {
  const [notify, request, reply] = [new LoginReq(), new LoginReq(true), new LoginAck(12)];
  expect([notify.get_pid(), request.get_pid() > 0, reply.get_pid(), new LoginAck().get_pid()]).toEqual([
    0,
    true,
    12,
    0,
  ]);
  expect([request.is_ack(), reply.is_ack(), reply.get_type(), reply._header.type]).toEqual([false, true, 5, 0x8005]);
});

test('the frame', () => {
  expect(bytesOf(getBeatHeartPacket()).toString('hex')).toBe('0000000800000000');
  expect(bytesOf(new CommonAck(7)).toString('hex')).toBe('0000000b80010007000000');
});

// A family of its own, small enough to write its bytes by hand.
class Stone extends record('Stone', { x: u8, name: str }) {}
class Stones extends message('Stones', 'LOGIN_REQ', { stones: list(Stone), last: u8 }) {}

const stonesFrom = (hex: string) => {
  const body = Buffer.from(hex.replaceAll(' ', ''), 'hex');
  const packet = new Stones();
  const header = Buffer.from([0, 0, 0, body.length + 8, 0, 4, 0, 0]);
  return { packet, whole: packet.parseFromBuf(new IBufStream(Buffer.concat([header, body]))) };
};

test('a record that declares surplus skips it, and the next one is read right behind it', () => {
  const { packet, whole } = stonesFrom('00000002 00000009 05 4100 ffff 00000007 06 4200 09');
  expect(whole).toBe(true);
  expect(packet.stones.map(({ x, name, _skips_bytes_ }) => [x, name, _skips_bytes_])).toEqual([
    [5, 'A', 2],
    [6, 'B', 0],
  ]);
  expect([packet.last, packet._skips_bytes_, packet.length(), packet.length(true)]).toEqual([9, 0, 27, 29]);
});

test('a text that is no UTF-8 costs only itself', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { packet, whole } = stonesFrom('00000002 00000009 05 c3282800 00000007 06 4200 09');
  expect(whole).toBe(true);
  expect(packet.stones.map(({ name, _skips_bytes_ }) => [name, _skips_bytes_])).toEqual([
    ['', 0],
    ['B', 0],
  ]);
  expect([packet.last, packet._skips_bytes_]).toEqual([9, 0]);
  warn.mockRestore();
});

test.each([
  ['a record shorter than its fields', '00000001 00000006 05 4100 09'],
  ['a record that reaches beyond the packet', '00000001 000000ff 05 4100 09'],
  ['a text that never ends', '00000001 00000007 05 41'],
  ['more items than bytes', '00000003 00000007 05 4100 09'],
  ['a number cut off', '00'],
])('no packet: %s', (_what, hex) => expect(stonesFrom(hex).whole).toBe(false));

test('what was read before a failure stays, and the rest is as new', () => {
  const { packet } = stonesFrom('00000002 00000007 05 4100 00000002 06 4200 09');
  expect(packet.stones.map(({ x }) => x)).toEqual([5]);
  expect(packet.last).toBe(0);
});

test('a packet that declares a wrong length', () => {
  const bytes = bytesOf(new CommonAck(1, { _error: 3, _errmsg: 'no' }));
  const read = (length: number) => {
    const longer = Buffer.concat([bytes, Buffer.from([1, 2, 3])]);
    longer.writeUInt32BE(length);
    const stream = new IBufStream(longer);
    const ack = new CommonAck();
    return [ack.parseFromBuf(stream), ack._skips_bytes_, stream.left];
  };
  expect(read(bytes.length)).toEqual([true, 0, 3]);
  expect(read(bytes.length + 3)).toEqual([true, 3, 0]);
  expect(read(bytes.length - 1)[0]).toBe(false);
  expect(read(bytes.length + 4)[0]).toBe(false);
  expect(read(0xffffffff)[0]).toBe(false);
});

test('a hostile count ends at once', () => {
  const users = Array.from({ length: 3 }, () => new UserInfo());
  const bytes = bytesOf(new OnlineListAck(1, { _userinfo_list: users }));
  bytes.writeUInt32BE(0xffffffff, 8);
  // Four thousand million users would take longer than any test may.
  expect(decodePacket(bytes)!.whole).toBe(false);
});

test('JSON names the class, the header and the fields in wire order, with every digit', () => {
  const ack = new StudyInfoAck(4, { progress: 1, unlockTime: 2n ** 60n + 1n, extraJson: '"' });
  expect(ack.toJsonStr()).toBe(
    '{"__name__":"StudyInfoAck","_header":{"length":24,"type":122,"pid":4,"is_ack":true},' +
      '"progress":1,"index":0,"subIdx":0,"unlockTime":1152921504606846977,"extraJson":"\\""}',
  );
  expect(new WQEnterRoomAck().toJsonStr()).toContain('"_players":[],');
  expect(new DataObject().toJsonStr()).toBe('{"_header":{"length":8,"type":0,"pid":0,"is_ack":false}}');
  expect(Object.keys(new LoginAck().toJson()._user_info)[0]).toBe('_id');
});

test.each([
  new LoginReq(false, { _sid: 'SECRET', _password: 'SECRET', _accesstoken: '{"openid":"SECRET"}' }),
  new LoginReq(false, { _client_info: 'code=SECRET|version=4' }),
  new LoginAck(1, { _sid: 'SECRET' }),
  new BindReq(false, { _code: 'SECRET', _password: 'SECRET' }),
  new EnterRoomReq(false, { _user: new UserInfo({ _serverid: 'live@online1#gs://7?pwd=SECRET|SECRET' }) }),
  new DuihuanReq(false, { _location: 'SECRET' }),
  new TokenRenewNotify(false, { _publisher_token: 'SECRET', _subscriber_token: 'SECRET' }),
])('the log learns no secrets (%#)', (packet) => {
  expect(packet.toJsonStr()).toContain('SECRET');
  expect(packet.toLogStr()).toContain('***');
  expect(packet.toLogStr()).not.toContain('SECRET');
});
