import { expect, test } from 'vitest';
import { conn, loginEvent } from '@/api/conn';
import { liveValue } from '@/component/liveValue';
import { learner, refusal } from '@/models/learner.fixture';
import { EnterRoomReq, RaceOperateNotify, RaceOperateReq, RaceStage1Ack, TinyUserInfo, UserRequest } from '@/protocol';
import eventBus from '@/utils/event';
import { emptyBracket } from './knockout/bracket';
import { followBracket } from './knockout/followBracket';
import { RaceSever } from './raceServer';

test('the room is entered once, again after a login, and left by its last holder', () => {
  const { sent } = learner();
  void eventBus.emit(loginEvent);
  RaceSever.releaseRef().addRef(0).addRef(0).addRef();
  expect(sent(UserRequest)).toMatchObject([{ _type: 'leavedesk', _data: 'null' }]);
  RaceSever.releaseRef().releaseRef();
  void eventBus.emit(loginEvent);
  RaceSever.releaseRef();
  const addresses = sent(EnterRoomReq).map(({ _user }) => _user._serverid);
  expect(addresses).toEqual([...Array(3).fill('race@0#gs://longconn://0'), 'race@0#gs://dislongconn']);
});

test('pushes wait for the first load, however it ends; then unknown learners load the bracket again', async () => {
  const { socket, sent, answer } = learner();
  const bracket = liveValue(emptyBracket);
  const notify = (_roomid: number, _data: string) =>
    socket.receive(new RaceOperateNotify(false, { _roomid, _type: 'race_over', _data }));

  RaceSever.pause();
  const stop = followBracket(5, bracket);
  notify(5, '{"result_uids":[8]}');
  notify(6, '{"result_uids":[9]}');
  notify(5, 'no JSON');
  conn.resume();
  expect(bracket.get().results).toEqual([]);

  answer(RaceOperateReq, refusal(15));
  await expect.poll(() => sent(RaceOperateReq).length).toBe(2);
  expect(bracket.get().results).toEqual([8]);

  stop();
  answer(RaceOperateReq, (pid) => new RaceStage1Ack(pid, { _users: [new TinyUserInfo({ _id: 8 })] }));
  await Promise.resolve();
  expect(bracket.get().users).toEqual({});
});
