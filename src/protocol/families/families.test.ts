import { expect, test } from 'vitest';
import { hex, withId, type Writable } from '../bytes.fixture';
import { IBufStream } from '../streams';
import { ClassInfo, HomeworkItem, MsgItem, MyClassAck, RelationReq } from './classes';
import { GetTmReq, tgExercise } from './exercises';
import { MakeFriendReq } from './friends';
import { WQZhanjiListAck, WQZhanjiListReq } from './finishedGames';
import { DuihuanReq } from './coins';
import { CGInfo, CGInfoAck } from './levelmap';
import { LiveChatMsgReq, LiveEnterRoomAck, LiveOperateNotify, LiveOperateReq, LiveRight, LiveRoomInfo } from './live';
import { NoviceWarNotify, OnlineVSAck, OnlineVSItem } from './novice';
import { RaceOperateReq, RaceRankItem, RaceRoomInfoAck, RaceStage1Ack, RoundItem, UserRequest } from './races';
import { StudyInfoAck, StudyInfoGiftPush, StudyInfoSaveNotify } from './study';

test.each<[string, Writable, string]>([
  [
    'the first page of finished games',
    withId(3, new WQZhanjiListReq(false, { _uid: 1234, _start: 4294967295 })),
    '00000010 0030 0003 000004d2 ffffffff',
  ],
  ['an empty last page', new WQZhanjiListAck(3), '0000000d 8031 0003 00000000 01'],
  [
    'a relation',
    withId(5, new RelationReq(false, { _filter_type: 2, _uid: 1000 })),
    '0000000e 006a 0005 01 02 000003e8',
  ],
  ['an exchange', withId(2, new DuihuanReq(false, { _idx: 16, _location: 'A1' })), '0000000d 0065 0002 0010 413100'],
  [
    'the level-map position',
    new CGInfoAck(7, { _cginfo: new CGInfo({ point_out: 3, point_inner: 2, point_tm: 5 }) }),
    '00000012 8062 0007 0000000a 0003 0002 0005',
  ],
  [
    'a friend removed',
    withId(3, new MakeFriendReq(false, { _uid: 78, _add: false })),
    '0000000d 006f 0003 0000004e 00',
  ],
  [
    'study progress',
    new StudyInfoAck(1, { progress: 500, index: 12, subIdx: 1, extraJson: '{}' }),
    '00000019 807a 0001 01f4 000c 0001 0000000000000000 7b7d00',
  ],
  ['a save as a notify', new StudyInfoSaveNotify(), '00000009 007b 0000 00'],
  [
    'a gift for the daily practice',
    new StudyInfoGiftPush(5, { _giftid: 100, _count: 3, _type: 2 }),
    '0000000d 807e 0005 0064 0003 02',
  ],
  [
    'a race operation without data',
    withId(4, new RaceOperateReq(false, { _type: 'enrollin', _data: 'null' })),
    '00000016 27ad 0004 656e726f6c6c696e00 6e756c6c00',
  ],
  [
    'leaving the desk',
    new UserRequest(false, { _type: 'leavedesk', _data: 'null' }),
    '00000017 27b3 0000 6c656176656465736b00 6e756c6c00',
  ],
  [
    'a pairing',
    new RoundItem({ uid: [11, 12], ready: [12] }),
    '00000021 00000002 0000000b 0000000c 00000001 0000000c 00000000 00000000 00',
  ],
  [
    'a bracket without rounds',
    new RaceStage1Ack(6, {
      round_limit_time: 15,
      round_rest_time: 5,
      roundgen_before_time: 2,
      ready_after_time: 3,
      max_round: 6,
    }),
    '0000001e 80a2 0006 00000000 00000000 00000000 000f 0005 0002 0003 06 00',
  ],
  [
    'a live operation',
    new LiveOperateReq(false, { _op_key: 'scroll', _op_value: '1' }),
    '00000011 75c0 0000 7363726f6c6c00 3100',
  ],
  [
    'the newest chat page',
    withId(1, new LiveChatMsgReq(false, { _startID: -10 })),
    '00000010 75c3 0001 fffffff6 00000000',
  ],
])('%s travels as the servers expect it', (_what, packet, bytes) => {
  expect(hex(packet)).toBe(bytes.replaceAll(' ', ''));
});

test.each([
  [tgExercise, 29],
  [GetTmReq, 17],
  [ClassInfo, 37],
  [HomeworkItem, 37],
  [MsgItem, 12],
  [MyClassAck, 45],
  [RaceRankItem, 19],
  [OnlineVSItem, 43],
  [OnlineVSAck, 16],
  [NoviceWarNotify, 37],
  [LiveRoomInfo, 47],
  [LiveEnterRoomAck, 109],
])('%o is empty at %i bytes', (Class, size) => {
  expect(new Class().length()).toBe(size);
});

test('the state of the race room is read field by field', () => {
  const bytes = '0000002075cb000000000007010201 0000003c 000f 0005 0002 0003 06 00000028'.replaceAll(' ', '');
  const info = new RaceRoomInfoAck();
  expect(info.parseFromBuf(new IBufStream(Buffer.from(bytes, 'hex')))).toBe(true);
  expect(info).toMatchObject({ roomid: 7, stage: 1, round: 2, isenrollin: true, enrollincnt: 60 });
  expect(info).toMatchObject({ round_limit_time: 15, ready_after_time: 3, max_round: 6, user_online: 40 });
});

test('a single problem is stored and read back alone; a short declared length yields none', () => {
  const problem = new tgExercise({
    _id: '5f0c',
    _content: '黑先',
    _answers: ['0#3#4#1', '0#4#4#1,0#4#5#-1'],
    _boardtype: 6,
    _is_choise: false,
    _vids: [7, 300],
  });
  const stored = Buffer.from(hex(problem), 'hex');
  const loaded = new tgExercise();
  expect(loaded.parseFromBuf(new IBufStream(stored))).toBe(true);
  expect(loaded).toEqual(problem);

  stored.writeUInt32BE(stored.length - 1, 0);
  expect(new tgExercise().parseFromBuf(new IBufStream(stored))).toBe(false);
});

test('white first comes back as -1', () => {
  const right = new LiveRight({ _uid: 9, _right: 1, _param: -1 });
  const read = new LiveRight();
  read.parseFromBuf(new IBufStream(Buffer.from(hex(right), 'hex')));
  expect(read._param).toBe(-1);
});

test('the mark of a local operation never travels', () => {
  const operation = new LiveOperateNotify(false, { _op_key: 'move', _op_value: '3_4' });
  const [bytes, json] = [hex(operation), operation.toJsonStr()];
  operation._is_local = true;
  expect([hex(operation), operation.toJsonStr()]).toEqual([bytes, json]);

  const received = new LiveOperateNotify();
  received.parseFromBuf(new IBufStream(Buffer.from(bytes, 'hex')));
  expect(received._is_local).toBe(false);
});
