/**
 * The two slices on which problems are worked through have the same members. A practice is told which one is its own; these
 * read and write it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import getStore, { type RootState } from '@/store';
import type { Exercise, ExerciseInfo, Move } from '@/store/features/exerciseInfo';

export type Fields = Partial<ExerciseInfo>;

export interface ExerciseSlice {
  selectKhlxInfo(state: RootState): ExerciseInfo;
  updateKhlxInfo(fields: Fields): UnknownAction;
  clearKhlxInfo(): UnknownAction;
  updateMove(move: Move): UnknownAction;
}

interface SliceUser {
  slice: ExerciseSlice;
}

export const infoOf = ({ slice }: SliceUser): ExerciseInfo => slice.selectKhlxInfo(getStore().getState());

export const updateInfo = ({ slice }: SliceUser, fields: Fields) =>
  void getStore().dispatch(slice.updateKhlxInfo(fields));

/** The current problem. */
export const getTmInfo = ({ tmsInfo, cursor }: ExerciseInfo): Exercise | undefined => tmsInfo[cursor - 1];
