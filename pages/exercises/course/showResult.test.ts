import { expect, test, vi } from 'vitest';
import { learner } from '@/models/learner.fixture';
import { getState } from '@/models/state';
import { StudyInfoGiftPush, StudyInfoGiftReq } from '@/protocol';
import { DAILY_PRACTICE } from '@/school';
import type { Course } from './course';
import { showResult } from './showResult';

vi.mock('../board', () => ({ infoOf: () => ({ starList: [1] }), whenOnTop: () => {} }));

test.each([
  ['brings its pieces', 14, 5],
  ['brings none after a lost answer: the login has done so', 15, 2],
])("the day's gift %s", async (_what, latest, pieces) => {
  const dayTaskTime = new Date(2024, 4, latest, 11).getTime() / 1000;
  const { answer } = learner({ extra: { petInfo: { 100: 2 }, dayTaskTime } });
  const params = { type: 'mryl', eSet: [{}] };
  const end = showResult({ params } as unknown as Course);
  answer(StudyInfoGiftReq, (pid) => new StudyInfoGiftPush(pid, { _giftid: 100, _count: 3, _type: DAILY_PRACTICE }));
  await end;
  expect(getState().extraInfo.petInfo).toEqual({ 100: pieces });
});
