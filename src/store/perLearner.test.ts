import { beforeEach, expect, test, vi } from 'vitest';
import { LoginAck, UserInfo } from '@/protocol';

/** Letters: what a device reads back of one value, and what it has room for. */
const limits = { value: Infinity, all: Infinity };
const stored = new Map<string, string>();

beforeEach(() => {
  // A window writes when the test says so, and never after it.
  vi.useFakeTimers();
  stored.clear();
  Object.assign(limits, { value: Infinity, all: Infinity });
  vi.stubGlobal('window', {
    localStorage: {
      getItem(key: string) {
        const text = stored.get(key) ?? null;
        if (text && text.length > limits.value) throw new Error('Row too big to fit into CursorWindow');
        return text;
      },
      setItem(key: string, text: string) {
        const others = [...stored].filter(([name]) => name !== key).flat();
        if ([...others, key, text].join('').length > limits.all) throw new Error('QuotaExceededError');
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

test.each([
  ['nobody', {}],
  ['the brother', { learner: '7' }],
])('what an older version has stored for %s stays his', async (_, owner) => {
  const keep = (slice: string, fields: object) =>
    stored.set(`persist:${slice}`, JSON.stringify({ ...fields, ...owner }));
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

test.each([
  ['a start', undefined, '120'],
  ["the child's next login", 7, '121'],
  ["a sister's next login", 8, '120'],
])('what a child answers in a window of an older version is there after %s', async (_, child, expected) => {
  const keep = (answers: string) => {
    stored.set('persist:newSubjectCache', JSON.stringify({ learner: '7', subjectCache: `{"a-7":"${answers}"}` }));
    stored.set('persist:userPersistModelState', '{"learner":"7","courseStatistics":"{\\"9_1\\":{}}"}');
  };
  keep('100');
  const window = await openWindow();
  await window.logIn(child ?? 7);
  await window.write();
  keep('120');
  if (child) {
    await window.logIn(child);
    window.work(3);
    window.choose(1);
    await window.write();
  }
  expect((await seenAfterReload(7))[1]).toBe(expected);
  expect((await seenAfterReload(8))[0]).toBe(child === 8 ? '3_1' : '');
});

/** As versions before this one kept many children: in the slices' own values, with all but the last one put away. */
function keepInOne(children: number[]) {
  const [last, ...others] = children;
  const keep = (slice: string, fieldsOf: (child: number) => object, shared: object) => {
    const putAway = Object.fromEntries(others.map((child) => [child, fieldsOf(child)]));
    const fields = Object.entries({ ...fieldsOf(last), ...shared, learner: last, putAway });
    stored.set(
      `persist:${slice}`,
      JSON.stringify(Object.fromEntries(fields.map(([name, value]) => [name, JSON.stringify(value)]))),
    );
  };
  const results = { correct: 1, tmInfo: Array(2000).fill(1), lastIndx: 0 };
  keep('userPersistModelState', (child) => ({ courseStatistics: { [`${child}_1`]: results } }), { isSoundOn: false });
  keep('messyState', (child) => ({ subjectsIdx: { 1: child } }), {});
  const subjectCache = Object.fromEntries(
    children.flatMap((child) => [
      [`a-${child}`, '010'],
      [`unused-${child}`, '000'],
    ]),
  );
  keep('newSubjectCache', () => ({ bigCategoryIndex: 2 }), { subjectCache });
}

test('what an older version kept of many children in one value is given to each, also where the device is full', async () => {
  const children = Array.from({ length: 40 }, (_, index) => index + 7);
  keepInOne(children);
  limits.all = [...stored].flat().join('').length * 1.2;
  const window = await openWindow();
  for (const child of children) {
    await window.logIn(child);
    expect(window.seen()).toEqual([`${child}_1`, '010', child, false]);
  }
  await window.write();
  expect([...stored.values()].join()).not.toMatch(/putAway|unused/);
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
