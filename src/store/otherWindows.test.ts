import { beforeEach, expect, test, vi } from 'vitest';
import { LoginAck, UserInfo } from '@/protocol';

beforeEach(() => {
  // A window writes when the test says so, and never after it.
  vi.useFakeTimers();
  const stored = new Map<string, string>();
  vi.stubGlobal('window', {
    localStorage: {
      getItem: (key: string) => stored.get(key) ?? null,
      setItem: (key: string, text: string) => stored.set(key, text),
    },
  });
  return () => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  };
});

/** Opens the school once more in the same browser. */
async function openWindow() {
  vi.resetModules();
  const { default: store, persistor, restored } = await import('./store');
  const { catchUp } = await import('./otherWindows');
  const { initLoginAckInfo } = await import('./features/loginAck');
  const { updateCoursesState, updatePersistUserModelState } = await import('./features/userModelState');
  const { updateSubjectsIdxCache } = await import('./features/messyState');
  const { addNewSubjectCache, updateNewSubjectCache } = await import('./features/newSubjectCache');
  await restored;
  const { dispatch, getState } = store;
  const sheet = () => `a-${getState().userPersistModelState.learner}`;

  return {
    async logIn(_id: number) {
      await catchUp();
      dispatch(initLoginAckInfo(new LoginAck(0, { _user_info: new UserInfo({ _id }) })));
      if (!(sheet() in getState().newSubjectCache.subjectCache)) {
        dispatch(addNewSubjectCache({ key: sheet(), length_: 3 }));
      }
    },
    /** Finishes a lesson's practice, answers the question bank's problem of this number, and changes the last choice. */
    work(number: number) {
      dispatch(updateCoursesState({ index: `${number}_1`, correct: 1, starList: [1] }));
      dispatch(updateNewSubjectCache({ key: sheet(), index: number - 1, isError: false }));
      dispatch(updateSubjectsIdxCache({ 1: number }));
    },
    silence: () => dispatch(updatePersistUserModelState({ isSoundOn: false })),
    /** What has changed goes to the storage a moment later, in a window at the back up to a minute. */
    write: () => persistor.flush(),
    /** The lessons practised, the answers, the last choice, and whether there is sound. */
    seen() {
      const { userPersistModelState, newSubjectCache, messyState } = getState();
      const lessons = Object.keys(userPersistModelState.courseStatistics).sort().join();
      return [
        lessons,
        newSubjectCache.subjectCache[sheet()],
        messyState.subjectsIdx[1],
        userPersistModelState.isSoundOn,
      ];
    },
  };
}

async function seenAfterReload(child: number) {
  const reloaded = await openWindow();
  await reloaded.logIn(child);
  return reloaded.seen();
}

test('an older window takes nothing from a newer one, whichever writes last', async () => {
  const [older, newer] = [await openWindow(), await openWindow()];
  await older.logIn(7);
  older.work(1);
  await older.write();
  await newer.logIn(7);
  newer.work(2);
  await newer.write();
  older.silence();
  await older.write();
  expect(older.seen()).toEqual(['1_1', '100', 1, false]);
  expect(await seenAfterReload(7)).toEqual(['1_1,2_1', '110', 2, false]);
  await older.logIn(7);
  expect(older.seen()).toEqual(['1_1,2_1', '110', 2, false]);
});

test('what a child does in a window that has lost its line joins what another one has written', async () => {
  const [cutOff, other] = [await openWindow(), await openWindow()];
  await cutOff.logIn(7);
  await cutOff.write();
  await other.logIn(7);
  other.work(1);
  await other.write();
  cutOff.work(2);
  await cutOff.logIn(7);
  expect(cutOff.seen()).toEqual(['1_1,2_1', '110', 2, true]);
  await cutOff.write();
  expect(await seenAfterReload(7)).toEqual(cutOff.seen());
});

test('each of two children at once finds all of its own, also when a lost line brings a login', async () => {
  const [brothers, sisters] = [await openWindow(), await openWindow()];
  await brothers.logIn(7);
  await sisters.logIn(8);
  brothers.work(1);
  await brothers.write();
  sisters.work(2);
  await sisters.write();
  await brothers.logIn(7);
  sisters.work(3);
  await sisters.write();
  await brothers.write();
  const [his, hers] = [brothers.seen(), sisters.seen()];
  expect([his, hers]).toEqual([
    ['1_1', '100', 1, true],
    ['2_1,3_1', '011', 3, true],
  ]);
  expect([await seenAfterReload(7), await seenAfterReload(8)]).toEqual([his, hers]);
  // They change places.
  await brothers.logIn(8);
  await sisters.logIn(7);
  expect([sisters.seen(), brothers.seen()]).toEqual([his, hers]);
});

test.each([
  ['nobody', {}],
  ['the brother', { learner: '7' }],
])('what an older version has stored for %s stays his', async (_, owner) => {
  const keep = (slice: string, fields: object) =>
    window.localStorage.setItem(`persist:${slice}`, JSON.stringify({ ...fields, ...owner }));
  keep('userPersistModelState', { courseStatistics: '{"9_1":{"correct":1,"tmInfo":[1],"lastIndx":0}}' });
  keep('messyState', { subjectsIdx: '{"1":4}' });
  keep('newSubjectCache', { subjectCache: '{"a-7":"100"}' });
  const [brothers, sisters] = [await openWindow(), await openWindow()];
  await brothers.logIn(7);
  await brothers.write();
  await sisters.logIn(8);
  await sisters.write();
  const his = ['9_1', '100', 4, true];
  expect([brothers.seen(), sisters.seen()]).toEqual([his, ['', '000', 1, true]]);
  expect(await seenAfterReload(7)).toEqual(his);
});
