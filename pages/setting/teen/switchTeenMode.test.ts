import { expect, test } from 'vitest';
import { fakeHttp, fakeScreen } from '@/api/wire.fixture';
import { learner } from '@/models/learner.fixture';
import { getState } from '@/models/state';
import { selectIsTeenMode } from '@/models/user';
import { TEEN_MODE_IS_ON } from '@/school';
import { switchTeenMode } from './switchTeenMode';

test.each([
  ['turned on', { errcode: 0, data: 60 }, true, '开启青少年模式成功'],
  [
    'on already, as an answer that was lost would have said',
    { errcode: TEEN_MODE_IS_ON, errmsg: '已经开启' },
    true,
    '已经开启',
  ],
  ['refused', { errcode: 15, errmsg: '操作失败' }, false, '操作失败'],
])('teen mode is %s', async (_, reply, isOn, said) => {
  learner();
  fakeHttp(reply);
  const shown = fakeScreen();
  await switchTeenMode(true, '1234');
  expect(selectIsTeenMode(getState())).toBe(isOn);
  expect(shown.at(-1)).toContain(said);
});
