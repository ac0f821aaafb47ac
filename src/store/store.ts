import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { Reducer } from '@reduxjs/toolkit';
import { persistReducer, persistStore, type Transform } from 'redux-persist';
import { deviceStore } from '@/platform/deviceStore';
import type { DeviceStore } from '@/platform/deviceStore.types';
import { chessHouseSlice } from './features/chessHouse';
import { creatLiveSlice } from './features/creatLive';
import { extraSlice } from './features/extraInfo';
import { khlxSlice } from './features/khlxInfo';
import { loginSlice } from './features/loginAck';
import { messyStateSlice } from './features/messyState';
import { newSubjectCacheSlice, onlyAnswered } from './features/newSubjectCache';
import { questionBankInfoSlice } from './features/questionBankInfo';
import { studySlice } from './features/studyInfo';
import { userNoPersistModelSlice, userPersistModelSlice } from './features/userModelState';
import { perLearner, readLearner } from './perLearner';
import { injectSlices, injectStore } from './registry';

/** Which fields of a slice stay on the device, all, all but some, or only some; and what of them. */
interface Kept<State> {
  blacklist?: (keyof State & string)[];
  whitelist?: (keyof State & string)[];
  transforms?: Transform<any, any>[];
}

/** What a child last chose on single screens. */
const choices = [
  'vsSearchCondition',
  'aiPlaySelectCache',
  'questionBankCache',
  'subjectsIdx',
  'lastLoginTime',
] as const;

function kept<State>(
  { name, reducer, storage = deviceStore }: { name: string; reducer: Reducer<State>; storage?: DeviceStore },
  fields: Kept<State> = {},
) {
  // No time limit: a start on a slow device would go on without what was kept, and then write over it.
  return persistReducer<State>({ key: name, storage, timeout: 0, ...fields }, reducer);
}

const reducer = combineReducers({
  extraInfo: extraSlice.reducer,
  studyInfo: kept(studySlice),
  loginAck: loginSlice.reducer,
  userNoPersistModelState: userNoPersistModelSlice.reducer,
  userPersistModelState: kept(perLearner(userPersistModelSlice, ['courseStatistics']), {
    blacklist: ['isRefuseLockCount'],
  }),
  messyState: kept(perLearner(messyStateSlice, choices), { whitelist: [...choices, 'learner'] }),
  khlxInfo: khlxSlice.reducer,
  questionBankInfo: questionBankInfoSlice.reducer,
  creatLive: creatLiveSlice.reducer,
  chessHouse: chessHouseSlice.reducer,
  newSubjectCache: kept(
    perLearner(newSubjectCacheSlice, ['subjectCache', 'subjectLastIndex', 'bigCategoryIndex', 'smallCategoryIndex']),
    { blacklist: ['smallCategories', 'subjects'], transforms: [onlyAnswered] },
  ),
});

const appStore = configureStore({
  reducer,
  // Replies are kept as the packets that they came in, and walking the whole state at every tap is slow.
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
});

export type AppStore = typeof appStore;
export type RootState = ReturnType<typeof appStore.getState>;
export type AppDispatch = typeof appStore.dispatch;

injectSlices({
  extraInfo: extraSlice,
  studyInfo: studySlice,
  loginAck: loginSlice,
  userNoPersistModelState: userNoPersistModelSlice,
  userPersistModelState: userPersistModelSlice,
  messyState: messyStateSlice,
  chessHouse: chessHouseSlice,
});

const store = injectStore(appStore);
export default store;

/** From here on the persisted slices are read back. */
export const persistor = persistStore(store);

/** They are all back; the root layout draws nothing before. */
export const restored = new Promise<void>((resolve) => {
  persistor.subscribe(() => {
    if (persistor.getState().bootstrapped) resolve();
  });
});

/** `readLearner`, after which nothing is missing of what this window has done. */
export async function findLearner(learner: number): Promise<() => void> {
  await persistor.flush();
  const turn = await readLearner(learner);
  return () => {
    // The former child may have gone on meanwhile.
    void persistor.flush();
    turn();
  };
}
