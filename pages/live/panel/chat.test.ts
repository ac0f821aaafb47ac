import { afterEach, expect, test, vi } from 'vitest';
import { conn } from '@/api/conn';
import { fakeScreen } from '@/api/wire.fixture';
import { LiveChatMsg, LiveChatMsgAck, SimpleLvUserInfo } from '@/protocol';
import type { LiveChatMsgReq } from '@/protocol';
import { openChat } from './chat';

const ME = 5;
/**
 * By default a line is from user 6, who is not `ME`, and has time 1; a later time marks a line as
 * said after those.
 */
const line = (_id: number, from = 6, _time = 1) =>
  new LiveChatMsg({ _id, _time, _text: `line ${_id}`, _user: new SimpleLvUserInfo({ _id: from }) });
/**
 * The end is left out, as in the requests: `range(0, 4)` is 0, 1, 2, 3.
 */
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, at) => from + at);

afterEach(() => void vi.restoreAllMocks());

/** A chat whose server holds so many lines, one of them perhaps the user's own. */
function chatWith(count: number, own?: number) {
  const asked: number[][] = [];
  const arrived: string[] = [];
  vi.spyOn(conn, 'request').mockImplementation((packet, answer) => {
    const { _startID, _endID } = packet as LiveChatMsgReq;
    asked.push([_startID, _endID]);
    // A negative start means the last lines: with 14 held, -10 gives 4 to 13. Otherwise at most 50
    // are given, counted from the start of the range.
    const ids = _startID < 0 ? range(0, count).slice(_startID) : range(_startID, _endID).slice(0, 50);
    answer(new LiveChatMsgAck(0, { _chatMsgs: ids.map((id) => line(id, id === own ? ME : 6)) }), true);
  });
  const chat = openChat(ME, (text) => arrived.push(text));
  return { chat, asked, arrived, ids: () => chat.state.get().chatMsgs.map(({ _id }) => _id) };
}

test('it pages back to the first line and no further', async () => {
  const { chat, asked, ids } = chatWith(14);
  const shown = fakeScreen();
  for (let pull = 0; pull < 3; pull++) await chat.reloadChatData();
  expect(asked).toEqual([
    [-10, 0],
    [0, 4],
  ]);
  expect([ids(), chat.state.get().has_pre_msgs, shown]).toEqual([range(0, 14), false, ['toast 没有更多消息了']]);
});

test('what was said during a lost connection is fetched, each line once', async () => {
  const { chat, ids } = chatWith(130);
  chat.on_chatMsg(line(3));
  void chat.catchUp();
  chat.on_chatMsg(line(129));
  await expect.poll(ids).toEqual(range(3, 130));
});

test('once a lost connection is caught up, an own line is known to have arrived, though a whole class has written since', async () => {
  const { chat, arrived } = chatWith(40, 3);
  await chat.catchUp();
  expect(arrived).toEqual(['line 3']);
});

test.each([
  { held: range(0, 10), said: 5, left: range(0, 6) },
  { held: range(20, 30), said: 10, left: [10] },
])('from a copy of its data the school counts on from line $said', ({ held, said, left }) => {
  const { chat, arrived, ids } = chatWith(0);
  for (const id of held) chat.on_chatMsg(line(id));
  chat.on_chatMsg(line(said, ME, 2));
  expect([ids(), arrived]).toEqual([left, [`line ${said}`]]);
});

// Ten lines are held, so following starts at row 10 - 4 = 6, and row 5 is just too far up.
test.each<[string, lastRow: number | undefined, from: number, dot: boolean, follows: boolean]>([
  ['another page shows', undefined, 6, true, false],
  ['the reader is within the last four rows', 6, 6, false, true],
  ['the reader is further up', 5, 6, true, false],
  ['it is the reader’s own', 0, ME, false, true],
])('a new line when %s', (_, lastRow, from, dot, follows) => {
  const { chat } = chatWith(0);
  for (const id of range(0, 10)) chat.on_chatMsg(line(id));
  chat.takeFollowing();
  // Clears the unread mark that the ten lines of the setup have left, so the mark checked below
  // comes from the new line alone.
  chat.see(9);
  chat.see(lastRow);
  chat.on_chatMsg(line(10, from));
  expect([chat.state.get().has_unread, chat.takeFollowing()]).toEqual([dot, follows]);
});
