import { expect, test } from 'vitest';
import { seconds } from '@/api/wire.fixture';
import { learner, refusal } from '@/models/learner.fixture';
import { getUserInfo } from '@/models/ownRecord';
import { EnterRoomReq, ErrorCode } from '@/protocol';
import { enter } from './entry';

test.each([
  ['entered', 'own', 0, 'wanted', 'own'],
  ['refused', 'own', ErrorCode.error_player_is_gaming, 'own', 'own'],
  ['gone', 'own', ErrorCode.error_room_not_exist, 'own', 'own'],
  ["gone, and was the learner's", 'wanted', ErrorCode.error_room_not_exist, '', ''],
])("the learner's server id when the room is %s", async (_, _serverid, error, meanwhile, afterwards) => {
  const { answer, sent } = learner({ user: { _serverid } });
  const leave = enter({ type: 'watchRoom', serverId: 'wanted' }, () => {});
  answer(EnterRoomReq, refusal(error));
  await seconds(0);
  const seen = [sent(EnterRoomReq)[0]._user._serverid, getUserInfo()._serverid];
  leave();
  expect([...seen, getUserInfo()._serverid]).toEqual(['wanted', meanwhile, afterwards]);
});
