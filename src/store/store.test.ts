import { expect, test, vi } from 'vitest';
import { LoginAck } from '@/protocol';
import getStore from '.';
import type { ClassDesk } from '@/school';
import * as chessHouse from './features/chessHouse';
import { clearKhlxInfo, selectKhlxInfo, updateData, updateKhlxInfo, updateMake } from './features/khlxInfo';
import * as login from './features/loginAck';
import { updateAiPlaySelectCache, updateSkillIdx, updateSubjectsIdxCache } from './features/messyState';
import * as subjects from './features/newSubjectCache';
import * as settings from './features/userModelState';
import { findLearner } from './store';

const { dispatch, getState } = getStore();

test('the slices stand in their order', () => {
  expect(Object.keys(getState())).toEqual([
    ...['extraInfo', 'studyInfo', 'loginAck', 'userNoPersistModelState', 'userPersistModelState', 'messyState'],
    ...['khlxInfo', 'questionBankInfo', 'creatLive', 'chessHouse', 'newSubjectCache'],
  ]);
});

test('a start reads back what was kept, and only that', async () => {
  vi.resetModules();
  const { deviceStore } = await import('@/platform/deviceStore');
  await deviceStore.setItem('persist:userPersistModelState', '{"isMusicOn":"true"}');
  await deviceStore.setItem('persist:messyState', 'not readable');
  const { default: store, persistor, restored } = await import('./store');
  await restored;
  const { userPersistModelState, messyState } = store.getState();
  expect(userPersistModelState).toMatchObject({ isMusicOn: true, autoNextTm: true, isSoundOn: true });
  expect(messyState.subjectsIdx[1]).toBe(1);

  store.dispatch(settings.updatePersistUserModelState({ isRefuseLockCount: 1, isVibrate: true }));
  store.dispatch(updateSkillIdx(4));
  store.dispatch(updateSubjectsIdxCache({ 3: 7 }));
  await persistor.flush();
  const kept = async (slice: string) => JSON.parse((await deviceStore.getItem(`persist:${slice}`)) ?? '{}');
  expect(await kept('userPersistModelState')).toMatchObject({ isVibrate: 'true' });
  expect(await kept('userPersistModelState')).not.toHaveProperty('isRefuseLockCount');
  expect(JSON.parse((await kept('messyState')).subjectsIdx)).toEqual({ 1: 1, 2: 1, 3: 7, 4: 1, 5: 1 });
  expect(await kept('messyState')).not.toHaveProperty('skillIdx');
});

test('of the question bank only answered sheets stay on a device, also of those that it has kept', async () => {
  vi.resetModules();
  const { deviceStore } = await import('@/platform/deviceStore');
  const [name, answered] = ['persist:newSubjectCache', { 'a-7': '010' }];
  const keep = (sheets: object) => JSON.stringify({ subjectCache: JSON.stringify(sheets) });
  await deviceStore.setItem(name, keep({ ...answered, 'b-7': '000', 'a-8': '000' }));
  const { default: store, persistor, restored } = await import('./store');
  await restored;
  store.dispatch(subjects.addNewSubjectCache({ key: 'a-9', length_: 3 }));
  await persistor.flush();
  expect(JSON.parse(JSON.parse((await deviceStore.getItem(name))!).subjectCache)).toEqual(answered);
  expect(store.getState().newSubjectCache.subjectCache).toEqual({ ...answered, 'a-9': '000' });
});

test('a changed login reply stays one', () => {
  dispatch(login.updateUserInfo({ _nickname: '小虎' }));
  dispatch(login.addFriendInQueue({ newFriendId: 7 }));
  dispatch(login.addFriendInQueue({ newFriendId: 8 }));
  dispatch(login.removeFriendFromQueue({ removedFriendId: 7 }));
  const { loginAck } = getState();
  expect(loginAck).toBeInstanceOf(LoginAck);
  expect(loginAck.friends).toEqual([8]);
  expect(loginAck._user_info._nickname).toBe('小虎');
  dispatch(login.resetLoginAckInfo());
  expect(getState().loginAck).toMatchObject({ friends: [], _user_info: { _serverid: '' } });
});

test.each([
  [0.75, [1, 2, 1, 1], { cursor: 1, lastIndx: 3 }, { correct: 1, tmInfo: [1, 1, 1, 1], lastIndx: 3 }],
  [0.5, [1, 2, 2], { cursor: 0, v: 1 }, { correct: 0.8333, tmInfo: [1, 2, 2], lastIndx: 0 }],
  [0.5, [1, 2], { lastIndx: 1 }, { correct: 0.5, tmInfo: [1, 2], lastIndx: 1 }],
])('a corrected question raises %d', (correct, starList, change, expected) => {
  dispatch(settings.updateCoursesState({ index: '3_1', correct, starList }));
  dispatch(settings.updateCourseState({ index: '3_1', ...change }));
  dispatch(settings.updateCourseState({ index: '9_9', cursor: 0 }));
  expect(getState().userPersistModelState.courseStatistics).toEqual({ '3_1': expected });
});

test('what a child did and chose comes back with the child; older entries belong to the first one', async () => {
  const logIn = async (learner: number) => {
    (await findLearner(learner))();
    const { userPersistModelState, messyState } = getState();
    return [
      Object.keys(userPersistModelState.courseStatistics),
      messyState.subjectsIdx[2],
      userPersistModelState.isVibrate,
    ];
  };
  const finish = (index: string) => dispatch(settings.updateCoursesState({ index, correct: 1, starList: [1] }));
  finish('3_1');
  dispatch(updateSubjectsIdxCache({ 2: 5 }));
  dispatch(settings.updatePersistUserModelState({ isVibrate: true }));
  expect(await logIn(7)).toEqual([['3_1'], 5, true]);
  expect(await logIn(8)).toEqual([[], 1, true]);
  finish('4_1');
  expect(await logIn(8)).toEqual([['4_1'], 1, true]);
  expect(await logIn(7)).toEqual([['3_1'], 5, true]);
});

test('some settings leave the others alone', () => {
  dispatch(updateAiPlaySelectCache({ boardSize: 19 }));
  expect(getState().messyState.aiPlaySelectCache).toMatchObject({ boardSize: 19, sec: 30, winType: 1 });
});

test('the exercise board takes whole grids and single points', () => {
  const empty = () => [
    [0, 0],
    [0, 0],
  ];
  dispatch(updateData({ board_data: empty() }));
  dispatch(updateData({ updateType: 2, board_data: [{ x: 1, y: 0, v: -1 }] }));
  dispatch(updateMake({ mark_data: [[], []] }));
  dispatch(updateMake({ updateType: 2, mark_data: [{ x: 0, y: 1, v: ['a'] }] }));
  dispatch(updateKhlxInfo({ cursor: 4, boardsOwn: 'x' }));
  const { khlxInfo, questionBankInfo } = getState();
  expect(khlxInfo).toMatchObject({
    cursor: 4,
    boardsOwn: 'x',
    board_data: [
      [0, 0],
      [-1, 0],
    ],
  });
  expect(khlxInfo.mark_data[0][1]).toEqual(['a']);
  expect(questionBankInfo.board_data).toEqual([]);
  dispatch(clearKhlxInfo());
  expect(selectKhlxInfo(getState())).toMatchObject({ cursor: 1, board_data: [], mark_data: [] });
});

test('answers of the question bank', () => {
  const answers = () => subjects.selectNewSubjectCacheWithId('a-1')(getState());
  const answer = (index: number, isError: boolean) =>
    dispatch(subjects.updateNewSubjectCache({ key: 'a-1', index, isError }));
  answer(0, false);
  expect(answers()).toBeUndefined();
  dispatch(subjects.addNewSubjectCache({ key: 'a-1', length_: 4 }));
  answer(3, false);
  expect(answers()).toBe('0001');
  answer(3, true);
  answer(-1, false);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  answer(4, false);
  expect(log).toHaveBeenCalledWith('错误的索引', 4, '0002', 'string');
  expect(answers()).toBe('0002');
});

test('the chosen categories bring their lists', () => {
  const chosen = () => subjects.selectNewSubjectCache(getState());
  expect(chosen()).toMatchObject({ bigCategory: 0, smallCateogry: 0 });
  expect([chosen().smallCategories.length, chosen().subjects.length]).toEqual([3, 19]);
  dispatch(subjects.updateNewSubjectCacheBigCategoryIndex({ bigCategoryIndex: 2 }));
  expect([chosen().smallCategories.length, chosen().subjects.length]).toEqual([9, 5]);
  dispatch(subjects.updateNewSubjectCacheSmallCategoryIndex({ smallCategoryIndex: 8 }));
  expect(chosen().subjects).toHaveLength(52);
  dispatch(subjects.updateNewSubjectCacheBigCategoryIndex({ bigCategoryIndex: 5 }));
  expect(chosen()).toEqual({ bigCategory: 5, smallCateogry: 0, smallCategories: [], subjects: [] });
});

test('a class desk fills up, and its game calls only its players', () => {
  const member = (id: number) => ({ id, cnick: `${id}`, photo: '', male: true });
  const desk = (_id: string): ClassDesk => ({
    _id,
    uid: [member(1), null],
    ready: [1, 0],
    status: 0,
    cfg: '',
    dytime: 9,
  });
  const { chessHouse: initial } = getState();
  dispatch(chessHouse.initialChessHouse({ ...initial, deskList: [desk('a'), desk('b')] }));

  const sitDown = (index: number, userId: number) => {
    const data = { _id: 'a', index: 1, user: member(2), ready: 1, refid: 'weiqi@s#gs://1', status: 2, dytime: 0 };
    dispatch(chessHouse.updateDeskWhenEnter({ data, index, userId }));
    return getState().chessHouse;
  };
  expect(sitDown(-1, 2).deskList[0].uid[1]).toBeNull();
  expect(sitDown(0, 5)).toMatchObject({ serverId: undefined, deskList: [{ status: 2, dytime: 9, ready: [1, 1] }, {}] });
  expect(sitDown(0, 2).serverId).toBe('weiqi@s#gs://1');

  dispatch(chessHouse.updateDeskWhenModify({ msg: { jv: { uid: 1, nick: '新名' } } }));
  expect(getState().chessHouse.deskList.map(({ uid }) => uid[0]?.cnick)).toEqual(['新名', '新名']);
  dispatch(chessHouse.updateDeskList({ _id: 'b', status: 2, detail: 1 }));
  expect(getState().chessHouse.deskList[1]).toMatchObject({ status: 0, detail: 1 });
  dispatch(chessHouse.updateDeskList({ _id: 'a', status: 3, detail: 1 }));
  expect(getState().chessHouse.deskList.map(({ _id }) => _id)).toEqual(['b']);
  dispatch(chessHouse.updateFromClsModify({ notice: '周六下棋', name: undefined }));
  expect(getState().chessHouse).toMatchObject({ notice: '周六下棋', name: '' });
  expect(chessHouse.selectIsCreator(getState())).toBe(false);
});
