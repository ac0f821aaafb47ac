import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CommonAck, DuihuanReq, LoginAck, UserInfo, WISH_HEADER } from '@/protocol';
import getStore from '@/store';
import { initLoginAckInfo } from '@/store/features/loginAck';
import { LongConnectionTs } from './conn';
import { post } from './verbs';
import { fakeHttp, fakeScreen, fakeSockets, seconds } from './wire.fixture';

const logIn = (_id: number) =>
  getStore().dispatch(initLoginAckInfo(new LoginAck(0, { _sid: 'ticket', _user_info: new UserInfo({ _id }) })));

beforeEach(() => {
  vi.useFakeTimers();
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {});
  fakeScreen();
  logIn(7);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Names the numbers in the order in which they first came. */
const inLetters = (numbers: string[]) => numbers.map((one) => 'abcdef'[[...new Set(numbers)].indexOf(one)]).join('');

test('a call keeps its number until it is answered', async () => {
  const calls = fakeHttp(0, 502, 'silence', { errcode: 3 }, 0, 0, 200);
  const found = (name: string) => post('cls/create', { name, loc: '', desc: '' }).catch(() => {});
  for (const name of ['一', '一', '一', '一', '一', '二', '一']) {
    void found(name);
    await seconds(10);
  }
  logIn(8);
  await found('二');
  logIn(7);
  await Promise.all([found('二'), found('二')]);
  expect(inLetters(calls.map(({ headers }) => headers[WISH_HEADER]))).toBe('aaaabcbdce');
});

test('over the connection it is the same, whatever ends the wait', async () => {
  const sockets = fakeSockets();
  const conn = new LongConnectionTs();
  const order = () => conn.request(new DuihuanReq(true, { _idx: 25, _location: '棋院路1号' }), () => {});
  conn.start();
  sockets[0].open();
  order();
  sockets[0].lose();
  await seconds(1);
  sockets[1].open();
  order();
  order();
  for (const { _header } of sockets[1].sent) sockets[1].receive(new CommonAck(_header.pid, { _error: 1 }));
  order();
  expect(inLetters([...sockets[0].numbers, ...sockets[1].numbers])).toBe('aabc');
  conn.close();
});
