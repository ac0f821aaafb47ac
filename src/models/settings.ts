/** The learner's settings on this device, as screens read them. */
import type { RootState } from '@/store';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { dispatch, getState } from './state';

export const isVibrate = (state: RootState) => state.userPersistModelState.isVibrate;
/** The last seconds of a clock are read out in short form. */
export const getSimpleDuMiao = (state: RootState) => state.userPersistModelState.isOpenDuMiao;
export const isVideoTeacher = (state: RootState) => state.userPersistModelState.videoTeacher;
export const getCourseSelect = (state: RootState) => state.userPersistModelState.course_type;
export const isSoundOn = () => getState().userPersistModelState.isSoundOn;
/** The voice that reads problems aloud. */
export const getReadSloudSex = () => getState().userPersistModelState.readSoundSex;

/** 2 when the course strip lies left of the current lesson, else 1. */
export const getIconDirectionSelect = (state: RootState) => state.userPersistModelState.iconDirection;
export const setIconDirection = (iconDirection: number) => dispatch(updatePersistUserModelState({ iconDirection }));
