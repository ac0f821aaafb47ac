/** The learner's record in the app: what lasts for this run, and the settings that stay on the device. */
import { createSlice } from '@reduxjs/toolkit';
import type { PayloadAction } from '@reduxjs/toolkit';
import { merge } from './merge';

interface UserNoPersistModelState {
  /** when the login reply came, in ms; 0: not logged in */
  _local_time: number;
  /** where the way in begins while nobody is logged in; missing while somebody is, or still reads why the login ended */
  wayIn?: '/' | '/pages/account/Login';
  /** the user's own values have been loaded */
  isVarLoaded: boolean;
  isStudyInfoLoaded: boolean;
  /** the class that the class screens show, 0 for none */
  activeClsId?: number;
  /** home, or another screen behind the greeting, has been shown once */
  homeLoaded: boolean;
  /** the user's own game is running on the screen */
  isPlaying: boolean;
}

const initialRun: UserNoPersistModelState = {
  _local_time: 0,
  wayIn: '/',
  isVarLoaded: false,
  isStudyInfoLoaded: false,
  activeClsId: undefined,
  homeLoaded: false,
  isPlaying: false,
};

export const userNoPersistModelSlice = createSlice({
  name: 'userNoPersistModelState',
  initialState: initialRun,
  reducers: {
    updateNoPersistUserModelState: merge<UserNoPersistModelState>,
  },
});

export const { updateNoPersistUserModelState } = userNoPersistModelSlice.actions;

/** The results of one set of exercises. */
export interface CourseStatistics {
  /** share answered right at the first try, 0 to 1 */
  correct: number;
  /** per question 0 until it is right, then the number of the attempt that was */
  tmInfo: number[];
  /** the last question reached */
  lastIndx: number;
}

export interface UserPersistModelState {
  /** plain colours in place of background pictures */
  lowDeviceSwtich: boolean;
  /** how many screens hold challenges off at this moment */
  isRefuseLockCount: number;
  isSoundOn: boolean;
  isMusicOn: boolean;
  isVibrate: boolean;
  /** the last seconds of a clock are read out in short form */
  isOpenDuMiao: boolean;
  isRefuse: boolean;
  /** sounds are heard only while it is set */
  isActive: boolean;
  /** badges on the two tabs of the task page */
  taskBadgeNum: { activity: number; task: number };
  /** the voice that reads problems aloud */
  readSoundSex: '0' | '1';
  /** a move needs a second tap */
  affirmLuoZi: boolean;
  /** the teacher's edition of a lesson's film goes before the animated one */
  videoTeacher: boolean;
  videoTeacherBadge: boolean;
  isRefuseJoinCls: boolean;
  course_type: number;
  /** where the home strip's way back to the current lesson points: 2 when the strip lies left of it */
  iconDirection: number;
  /** by lesson and stage joined by "_" */
  courseStatistics: Record<string, CourseStatistics>;
  /** the next question follows a right answer by itself */
  autoNextTm: boolean;
}

const initialSettings: UserPersistModelState = {
  lowDeviceSwtich: false,
  isRefuseLockCount: 0,
  isSoundOn: true,
  isMusicOn: false,
  isVibrate: false,
  isOpenDuMiao: false,
  isRefuse: false,
  isActive: true,
  taskBadgeNum: { activity: 0, task: 0 },
  readSoundSex: '1',
  affirmLuoZi: true,
  videoTeacher: false,
  videoTeacherBadge: true,
  isRefuseJoinCls: false,
  course_type: -1,
  iconDirection: 1,
  courseStatistics: {},
  autoNextTm: true,
};

interface CorrectedQuestion {
  /** the set's key */
  index: string;
  /** position of the question; without it only `lastIndx` is noted */
  cursor?: number;
  v?: number;
  lastIndx?: number;
}

interface FinishedCourse {
  index: string;
  correct: number;
  starList: number[];
  lastIndx?: number;
}

export const userPersistModelSlice = createSlice({
  name: 'userPersistModelState',
  initialState: initialSettings,
  reducers: {
    updatePersistUserModelState: merge<UserPersistModelState>,

    /** A question that had been answered wrong is right now. */
    updateCourseState(state, { payload }: PayloadAction<CorrectedQuestion>) {
      const course = state.courseStatistics[payload.index];
      if (!course) return;
      if (payload.cursor !== undefined) {
        course.tmInfo[payload.cursor] = payload.v ?? 1;
        const count = course.tmInfo.length;
        const correct = (course.correct * count + 1) / count;
        course.correct = correct > 0.99 ? 1 : Number(correct.toFixed(4));
      }
      course.lastIndx = payload.lastIndx ?? 0;
    },

    updateCoursesState(state, { payload }: PayloadAction<FinishedCourse>) {
      const { index, correct, starList, lastIndx = 0 } = payload;
      state.courseStatistics[index] = { correct, tmInfo: starList, lastIndx };
    },
  },
});

export const { updatePersistUserModelState, updateCourseState, updateCoursesState } = userPersistModelSlice.actions;

type State = { userPersistModelState: UserPersistModelState };

export const getUserPersistUserSetting = (state: State) => state.userPersistModelState;
export const selectCourseStatistics = (state: State) => state.userPersistModelState.courseStatistics;
export const selectCourseByIndex = (index: string) => (state: State) =>
  state.userPersistModelState.courseStatistics[index] as CourseStatistics | undefined;
export const selectAutoNextTm = (state: State) => state.userPersistModelState.autoNextTm;
