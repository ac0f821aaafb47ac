import { expect, test, vi } from 'vitest';
import { fakeHttp, seconds } from '@/api/wire.fixture';
import { decodePayload } from '@/cipher';
import { ErrorCode, StudyInfoGiftPush, StudyInfoSaveNotify } from '@/protocol';
import { POSITION_REFUSED } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { getClipListData, getListData } from './courseStrip';
import { learner, refusal } from './learner.fixture';
import { resetLogin } from './logout';
import { getState } from './state';
import {
  addStudyCount,
  atLast,
  event_course_progress_change,
  getStudyIndex,
  getStudyInfo,
  jumpToNext,
  saveUnsavedStages,
  setProgress,
} from './study';
import { forgetStages, keepStage, unsavedStages } from './unsavedStages';

const saved = (packet: StudyInfoSaveNotify) => decodePayload(packet.jstr);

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

test('a stage waits on the device until the server has it', async () => {
  const { answer, shown } = learner({ study: { subIdx: 1, unlockTime: 0 } });
  await forgetStages(7);
  const callback = vi.fn();
  addStudyCount(0, callback);
  answer(StudyInfoSaveNotify, refusal(16));
  await seconds(0);
  expect(callback).toHaveBeenCalledWith(expect.objectContaining({ _error: 16 }));
  expect(getStudyInfo().index).toBe(13);
  expect((await unsavedStages(7)).map(([stage]) => stage)).toEqual(['13_0']);

  setProgress(0.4);
  answer(StudyInfoSaveNotify, refusal(15, '读不懂'));
  setProgress(0.5);
  expect(shown).toEqual(['toast 读不懂']);
  answer(StudyInfoSaveNotify);
  await seconds(0);
  expect(await unsavedStages(7)).toEqual([]);
});

test('a stage that ends when the login has ended waits for the child who practised', async () => {
  const { answer } = learner({ study: { subIdx: 1 } });
  await forgetStages(7);
  resetLogin();
  addStudyCount(0);
  answer(StudyInfoSaveNotify, refusal(ErrorCode.error_no_right));
  await seconds(0);
  expect((await unsavedStages(7)).map(([stage]) => stage)).toEqual(['12_1']);
});

test('a kept stage is given up only when the server refuses what it says', async () => {
  const { answer } = learner();
  await forgetStages(7);
  await keepStage(7, '13_0', '{}');
  for (const [code, left] of [
    [ErrorCode.error_internerror, 1],
    [ErrorCode.error_fail, 1],
    [POSITION_REFUSED, 0],
  ]) {
    const sent = saveUnsavedStages(7, () => true);
    await seconds(0);
    answer(StudyInfoSaveNotify, refusal(code));
    await sent;
    expect(await unsavedStages(7)).toHaveLength(left);
  }
});

test('a skip: asked first, then done, and older stages are no longer news', async () => {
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
  expect(await unsavedStages(7)).toEqual([]);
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
