/** The question bank's answers and its selection. */
import { createSelector, createSlice } from '@reduxjs/toolkit';
import type { PayloadAction } from '@reduxjs/toolkit';
import { createTransform, REHYDRATE } from 'redux-persist';
import {
  emptyAnswers,
  getSmallCategoriesWithBigCategories,
  getSubjectsWithSmallAndBigCategories,
  newSubjectCache,
  type NewSubjectCache,
} from '@/school';

/** An answer sheet for so many problems, none of them answered yet. */
type NewSheet = { key: string; length_: number };

const addSheet = (state: NewSubjectCache, { key, length_ }: NewSheet) => {
  state.subjectCache[key] = emptyAnswers(length_);
};

/** Empty sheets are made anew at each login. On a device of many children they would fill the storage, so none stays there. */
const answered = (sheets: NewSubjectCache['subjectCache']) =>
  Object.fromEntries(Object.entries(sheets).filter(([, answers]) => /[^0]/.test(answers)));
export const onlyAnswered = createTransform(answered, answered, { whitelist: ['subjectCache'] });

const listSubjects = (state: NewSubjectCache) => {
  state.subjects = getSubjectsWithSmallAndBigCategories(state.bigCategoryIndex, state.smallCategoryIndex);
};

const listCategories = (state: NewSubjectCache) => {
  state.smallCategories = getSmallCategoriesWithBigCategories(state.bigCategoryIndex);
  listSubjects(state);
};

type Restored = { type: string; key: string; payload?: Partial<NewSubjectCache> };

export const newSubjectCacheSlice = createSlice({
  name: 'newSubjectCache',
  initialState: newSubjectCache,
  reducers: {
    addNewSubjectCache: (state, { payload }: PayloadAction<NewSheet>) => addSheet(state, payload),
    /** Hundreds at once; one by one they would hold up the start. */
    addNewSubjectCaches: (state, { payload }: PayloadAction<NewSheet[]>) =>
      payload.forEach((sheet) => addSheet(state, sheet)),
    updateNewSubjectCache(state, { payload }: PayloadAction<{ key: string; index: number; isError: boolean }>) {
      const { key, index, isError } = payload;
      const answers = state.subjectCache[key];
      if (answers === undefined || index < 0) return;
      if (index >= answers.length) {
        console.error('错误的索引', index, answers, typeof answers);
        return;
      }
      state.subjectCache[key] = answers.slice(0, index) + (isError ? '2' : '1') + answers.slice(index + 1);
    },
    updateNewSubjectCacheBigCategoryIndex(state, { payload }: PayloadAction<{ bigCategoryIndex: number }>) {
      state.bigCategoryIndex = payload.bigCategoryIndex;
      state.smallCategoryIndex = 0;
      listCategories(state);
    },
    updateNewSubjectCacheSmallCategoryIndex(state, { payload }: PayloadAction<{ smallCategoryIndex: number }>) {
      state.smallCategoryIndex = payload.smallCategoryIndex;
      listSubjects(state);
    },
    forceUpdateSubjects: listSubjects,
    updateNewSubjectLastIndex(state, { payload }: PayloadAction<{ key: string; index: number }>) {
      state.subjectLastIndex[payload.key] = payload.index;
    },
  },
  /** A device keeps the choice alone, and the lists follow from it. */
  extraReducers: (builder) =>
    builder.addMatcher(
      (action): action is Restored => action.type === REHYDRATE && (action as Restored).key === 'newSubjectCache',
      (state, { payload = {} }) => {
        state.bigCategoryIndex = payload.bigCategoryIndex ?? state.bigCategoryIndex;
        state.smallCategoryIndex = payload.smallCategoryIndex ?? state.smallCategoryIndex;
        listCategories(state);
      },
    ),
});

export const {
  addNewSubjectCache,
  addNewSubjectCaches,
  updateNewSubjectCache,
  updateNewSubjectCacheBigCategoryIndex,
  updateNewSubjectCacheSmallCategoryIndex,
  forceUpdateSubjects,
  updateNewSubjectLastIndex,
} = newSubjectCacheSlice.actions;

type State = { newSubjectCache: NewSubjectCache };

export const selectNewSubjectCacheWithId = (key: string) => (state: State) =>
  state.newSubjectCache.subjectCache[key] as string | undefined;

export const selectNewSubjectLastIndexWithId = (key: string) => (state: State) =>
  state.newSubjectCache.subjectLastIndex[key] as number | undefined;

/** Made anew only when a part of it changed, so that a screen bound to it isn't drawn for nothing. */
export const selectNewSubjectCache = createSelector(
  [
    (state: State) => state.newSubjectCache.bigCategoryIndex,
    (state: State) => state.newSubjectCache.smallCategoryIndex,
    (state: State) => state.newSubjectCache.smallCategories,
    (state: State) => state.newSubjectCache.subjects,
  ],
  (bigCategory, smallCateogry, smallCategories, subjects) => ({
    bigCategory,
    smallCateogry,
    smallCategories,
    subjects,
  }),
);
