import { beforeEach, expect, test, vi } from 'vitest';
import { LoginAck, UserInfo } from '@/protocol';

/** How many letters of one value a device reads back. */
const limits = { value: Infinity };
const stored = new Map<string, string>();

beforeEach(() => {
  // A window writes when the test says so, and never after it.
  vi.useFakeTimers();
  stored.clear();
  limits.value = Infinity;
  vi.stubGlobal('window', {
    localStorage: {
      getItem(key: string) {
        const text = stored.get(key) ?? null;
        if (text && text.length > limits.value) throw new Error('Row too big to fit into CursorWindow');
        return text;
      },
      setItem(key: string, text: string) {
        stored.set(key, text);
      },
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
  const { default: store, findLearner, persistor, restored } = await import('./store');
  const { initLoginAckInfo } = await import('./features/loginAck');
  const { updateCoursesState, updatePersistUserModelState } = await import('./features/userModelState');
  const { updateSubjectsIdxCache } = await import('./features/messyState');
  const { addNewSubjectCache, updateNewSubjectCache, updateNewSubjectCacheBigCategoryIndex } =
    await import('./features/newSubjectCache');
  await restored;
  const { dispatch, getState } = store;
  const sheet = () => `a-${getState().userPersistModelState.learner}`;

  return {
    async logIn(_id: number) {
      (await findLearner(_id))();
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
    /** Chooses a shelf of the question bank. */
    choose: (bigCategoryIndex: number) => dispatch(updateNewSubjectCacheBigCategoryIndex({ bigCategoryIndex })),
    /** The shelf, and how many subjects are listed under its name. */
    shelf: () => [getState().newSubjectCache.bigCategoryIndex, getState().newSubjectCache.subjects.length],
    silence: () => dispatch(updatePersistUserModelState({ isSoundOn: false })),
    changeVoice: () => dispatch(updatePersistUserModelState({ readSoundSex: '0' })),
    voice: () => getState().userPersistModelState.readSoundSex,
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

test('a voice chosen in one window stays when another one writes', async () => {
  const [older, newer] = [await openWindow(), await openWindow()];
  for (const window of [older, newer]) {
    await window.logIn(7);
    await window.write();
  }
  newer.changeVoice();
  await newer.write();
  older.silence();
  await older.write();
  expect((await openWindow()).voice()).toBe('0');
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

test('an answer that a busy window has written over, since it sees the storage late, is there again', async () => {
  const [quick, busy] = [await openWindow(), await openWindow()];
  for (const window of [quick, busy]) await window.logIn(7);
  quick.work(1);
  await quick.write();
  await busy.logIn(7);
  const seenLate = [...stored];
  quick.work(2);
  await quick.write();
  for (const [key, text] of seenLate) stored.set(key, text);
  busy.work(3);
  await busy.write();
  await quick.logIn(7);
  expect(quick.seen()).toEqual(['1_1,2_1,3_1', '111', expect.anything(), true]);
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

test("a sister's choice in the question bank leaves her brother's list as it is", async () => {
  const [brothers, sisters] = [await openWindow(), await openWindow()];
  await brothers.logIn(7);
  await sisters.logIn(8);
  brothers.choose(2);
  const his = brothers.shelf();
  await brothers.write();
  sisters.choose(1);
  await sisters.write();
  await brothers.logIn(7);
  expect(brothers.shelf()).toEqual(his);
  const reloaded = await openWindow();
  await reloaded.logIn(7);
  expect(reloaded.shelf()).toEqual(his);
});

test('what a device has kept before the first login belongs to whoever logs in first', async () => {
  const keep = (slice: string, fields: object) => stored.set(`persist:${slice}`, JSON.stringify(fields));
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

test('no value grows with the number of children', async () => {
  limits.value = 1500;
  const window = await openWindow();
  const children = Array.from({ length: 30 }, (_, index) => index + 7);
  for (const child of children) {
    await window.logIn(child);
    window.work((child % 3) + 1);
  }
  await window.write();
  for (const child of children) {
    const number = (child % 3) + 1;
    expect((await seenAfterReload(child))[0]).toBe(`${number}_1`);
  }
});

test("what can't be read is never replaced, and comes back when it can", async () => {
  const before = await openWindow();
  await before.logIn(7);
  before.work(1);
  before.silence();
  await before.write();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  limits.value = 0;
  const unlucky = await openWindow();
  await unlucky.logIn(7);
  await unlucky.write();
  unlucky.work(2);
  expect(unlucky.seen()).toEqual(['2_1', '010', 2, true]);
  await unlucky.write();
  limits.value = Infinity;
  expect(await seenAfterReload(7)).toEqual(['1_1', '100', 1, false]);
  await unlucky.logIn(7);
  expect(unlucky.seen()).toEqual(['1_1,2_1', '110', 2, false]);
});
