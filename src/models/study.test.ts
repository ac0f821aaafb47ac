import { beforeEach, expect, test, vi } from 'vitest';
import { fakeHttp, seconds } from '@/api/wire.fixture';
import { decodePayload } from '@/cipher';
import { LocalStorage } from '@/platform/storage';
import { ErrorCode, StudyInfoGiftPush, StudyInfoSaveNotify } from '@/protocol';
import { POSITION_REFUSED, studyPayload } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { getClipListData, getListData } from './courseStrip';
import { learner, refusal } from './learner.fixture';
import { resetLogin } from './logout';
import { keepStage, reachedStages } from './reachedStages';
import { getState } from './state';
import {
  addStudyCount,
  atLast,
  event_course_progress_change,
  getStudyIndex,
  getStudyInfo,
  jumpToNext,
  saveLostStages,
  setProgress,
} from './study';

const saved = (packet: StudyInfoSaveNotify) => decodePayload(packet.jstr);
const reached = async () => (await reachedStages(7)).map(([stage]) => stage);

beforeEach(() => LocalStorage.removeItem('reachedStages7'));

test('a won game: the class hears of it, the server keeps it, and its gift and stars arrive', async () => {
  const { sent, answer } = learner({ study: { index: 25, subIdx: 2 }, extra: { ctime: 1, startIdx: [24, 0] } });
  const posted = fakeHttp({ errcode: 0 });
  const changes = vi.fn();
  const stop = eventBus.on(event_course_progress_change, changes);
  const callback = vi.fn();
  const result = addStudyCount(1, callback);
  expect(result).toEqual({ oldProgress: 0, newProgress: 1, nowProgress: 0 });
  expect(changes).not.toHaveBeenCalled();
  await seconds(0);
  stop();
  expect(changes.mock.calls).toEqual([
    [
      [
        { index: 25, subIdx: 2, progress: 1 },
        { index: 26, subIdx: 0, progress: 0 },
      ],
    ],
  ]);
  const [packet] = sent(StudyInfoSaveNotify);
  expect(saved(packet)).toEqual({ progress: 0, index: 26, subIdx: 0, unlockTime: Date.now(), jump: false });
  answer(StudyInfoSaveNotify, (pid) => new StudyInfoGiftPush(pid, { _giftid: 100, _count: 3 }));
  expect(callback).toHaveBeenCalledWith(expect.any(StudyInfoGiftPush));
  expect(getState().extraInfo.petInfo).toEqual({ 100: 3 });
  expect(getState().userPersistModelState.courseStatistics).toMatchObject({ '25_2': { correct: 1 } });
  expect(posted).toHaveLength(0);
});

test('only a learner with a class tells it', async () => {
  const posted = fakeHttp({ errcode: 0 });
  learner({ ack: { _class_id: [5] } });
  addStudyCount(1);
  await seconds(0);
  expect(posted[0].json).toEqual({
    type: 'cls/user/study',
    sid: 'ticket',
    clsid: 5,
    title: '${nick}',
    desc: '战胜了12.0关的AI!',
  });
});

test('a finished stage counts here whatever the server says, and the learner reads what that has a word for', async () => {
  const { answer, shown } = learner({ study: { subIdx: 1, unlockTime: 0 } });
  const callback = vi.fn();
  addStudyCount(0, callback);
  answer(StudyInfoSaveNotify, refusal(16));
  expect(callback).toHaveBeenCalledWith(expect.objectContaining({ _error: 16 }));
  expect([getStudyInfo().index, shown]).toEqual([13, []]);
  setProgress(0.4);
  answer(StudyInfoSaveNotify, refusal(15, '读不懂'));
  expect(shown).toEqual(['toast 读不懂']);
});

test('a stage that ends when the login has ended waits for the child who practised', async () => {
  const { answer } = learner({ study: { subIdx: 1 } });
  resetLogin();
  addStudyCount(0);
  answer(StudyInfoSaveNotify, refusal(ErrorCode.error_no_right));
  expect(await reached()).toEqual(['12_1 done']);
});

test('a copy of last night learns of the stage that filled the day, and of the one before', async () => {
  const { sent } = learner({ study: { subIdx: 1, unlockTime: 0 } });
  const copy = getStudyInfo();
  for (let stage = 0; stage < 2; stage++) addStudyCount();
  expect(getStudyInfo()).toMatchObject({ index: 13, subIdx: 0, progress: 1 });
  void saveLostStages(7, copy, 0, () => true);
  await seconds(0);
  const [first, second, ...again] = sent(StudyInfoSaveNotify).map(saved);
  expect(again).toEqual([first, second]);
});

test('a lost stage is given up only when the server refuses what it says', async () => {
  const { answer } = learner();
  const { index, subIdx } = getStudyInfo();
  await keepStage(7, '13_0', studyPayload({ index: 13, subIdx: 0, progress: 0, unlockTime: 0 }, false));
  for (const [code, left] of [
    [ErrorCode.error_internerror, 1],
    [ErrorCode.error_fail, 1],
    [ErrorCode.error_ok, 1],
    [POSITION_REFUSED, 0],
  ]) {
    const sent = saveLostStages(7, { index, subIdx, progress: 0, unlockTime: 0 }, 0, () => true);
    await seconds(0);
    answer(StudyInfoSaveNotify, refusal(code));
    expect(await sent).toBe(true);
    expect(await reached()).toHaveLength(left);
  }
});

test('a device keeps the latest stages', async () => {
  for (let stage = 0; stage < 40; stage++) await keepStage(7, `${stage}_0`, '');
  await keepStage(7, '20_0', 'again');
  const kept = await reached();
  expect([kept.length, kept[0], kept.at(-1)]).toEqual([30, '10_0', '20_0']);
});

test('a skip: asked first, then done', async () => {
  const { shown, answer, sent } = learner({ study: { progress: 1 } });
  const callback = vi.fn();
  jumpToNext(callback);
  expect(getStudyInfo().index).toBe(12);
  answer(StudyInfoSaveNotify, refusal(15));
  expect([getStudyInfo().index, callback.mock.calls.length]).toEqual([12, 1]);

  const changes = vi.fn();
  const stop = eventBus.on(event_course_progress_change, changes);
  jumpToNext(callback);
  expect(saved(sent(StudyInfoSaveNotify)[1])).toMatchObject({ index: 13, subIdx: 0, jump: true });
  // The skip has earned a gift.
  answer(StudyInfoSaveNotify, (pid) => new StudyInfoGiftPush(pid));
  await seconds(0);
  stop();
  expect(changes.mock.calls[0][0]).toMatchObject({ jump: true, length: 2 });
  expect(getState()).toMatchObject({ studyInfo: { index: 13 }, extraInfo: { startIdx: [13, 0] } });
  const covered = ['wait 跳过课程', 'done'];
  expect(shown).toEqual([...covered, 'toast 操作失败', ...covered, 'toast 操作成功']);
  expect(await reached()).toEqual(['13_0']);
});

test('a shorter catalogue is shorter for everybody', () => {
  learner({ study: { index: 100, subIdx: 2, progress: 0.5, unlockTime: 0 } });
  expect([getListData().length, getClipListData().length, getStudyIndex()]).toEqual([184, 533, 278]);
  Appcfg.index_max = 100;
  expect([getListData().length, getClipListData().length]).toEqual([100, 281]);
  expect(atLast('100_2')).toBe(true);
  expect(setProgress(1)).toBe(1);
  expect([getStudyInfo().index, atLast(100, true)]).toEqual([100, false]);
});
