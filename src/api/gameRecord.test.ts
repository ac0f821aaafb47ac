import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { OBufStream, PacketType, WQEnterRoomAck } from '@/protocol';
import eventBus from '@/utils/event';
import { zhanJiDetailApi } from './gameRecord';
import { fakeHttp, fakeScreen, seconds, type Said } from './wire.fixture';

let shown: string[];
let opened: any[];
let stop: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  shown = fakeScreen();
  opened = [];
  stop = eventBus.on(PacketType.wq_enter_room_ack, (room) => opened.push(room));
});

afterEach(() => {
  stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A stored game; `declared` changes the length that its room packet gives for itself. */
function recordFile({ _roomid = 836413, declared = 0 } = {}): ArrayBuffer {
  const stream = new OBufStream();
  stream.writeUInt(1_760_000_000);
  stream.writeString('1.2');
  stream.writeString('weiqi');
  stream.writeInt(3);
  const start = stream.getArrayBuffer().byteLength;
  new WQEnterRoomAck(false, { _roomid, _extra: '{"room_url":"weiqi@online1#gs://836413"}' }).serializeToBuf(stream);
  for (let surplus = declared; surplus > 0; surplus--) stream.writeUChar(9);
  const bytes = stream.getArrayBuffer();
  const view = new DataView(bytes);
  view.setUint32(start, view.getUint32(start) + declared);
  return bytes;
}

test.each<[string, Said[]]>([
  ['at once', [recordFile()]],
  ['on the third try, by a newer server', [404, 0, recordFile({ declared: 5 })]],
])('a stored game opens as a replay: %s', async (_, answers) => {
  const calls = fakeHttp(...answers);
  zhanJiDetailApi('g 1&2');
  await seconds(3);
  expect(calls).toHaveLength(answers.length);
  expect(calls[0]!.url).toMatch(/\/record\?name=g%201%262-1\.rc$/);
  expect(opened).toMatchObject([{ isReply: true, result_type: 3, _roomid: 836413 }]);
  expect(shown).toEqual(['wait ', 'done']);
});

test('with a callback the record is handed over and nothing opens', async () => {
  const data = recordFile();
  fakeHttp(data);
  const callback = vi.fn();
  zhanJiDetailApi('g1', false, callback);
  await seconds(0);
  expect(callback).toHaveBeenCalledExactlyOnceWith({ ack: expect.any(WQEnterRoomAck), data, globalid: 'g1' });
  expect(callback.mock.calls[0]![0].ack).not.toHaveProperty('isReply');
  expect(opened).toEqual([]);
});

test.each<[string, Said, string]>([
  ['no answer', 'silence', 'box 网络错误!'],
  ['a failing server', 500, 'box 网络错误!'],
  ['a refusal', { errcode: 1 }, 'toast 记录已经过期'],
  ['an older layout', recordFile({ declared: -1 }), 'box 过时的数据格式！'],
  ['a game that was too short', recordFile({ _roomid: 0 }), 'toast 棋子太少,对局没有被记录'],
])('%s ends with its message', async (_, said, message) => {
  fakeHttp(said);
  const callback = vi.fn();
  zhanJiDetailApi('g1', false, callback);
  await seconds(20);
  expect(shown).toEqual(['wait ', 'done', message]);
  expect(callback).not.toHaveBeenCalled();
});

test('without an id nothing happens', () => {
  const calls = fakeHttp(recordFile());
  zhanJiDetailApi('');
  expect(shown).toEqual([]);
  expect(calls).toEqual([]);
});
