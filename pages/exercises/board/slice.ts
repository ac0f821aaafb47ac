/**
 * The two slices on which problems are worked through have the same members. A screen and its board are told which one is
 * theirs; these read and write it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { Grid, MarkGrid } from '@/go';
import getStore, { type RootState } from '@/store';
import type { Exercise, ExerciseInfo, Move } from '@/store/features/exerciseInfo';

export type Fields = Partial<ExerciseInfo>;

export interface ExerciseSlice {
  selectKhlxInfo(state: RootState): ExerciseInfo;
  updateKhlxInfo(fields: Fields): UnknownAction;
  clearKhlxInfo(): UnknownAction;
  updateData(grid: { board_data: Grid }): UnknownAction;
  updateMake(grid: { mark_data: MarkGrid }): UnknownAction;
  updateMove(move: Move): UnknownAction;
}

interface SliceUser {
  slice: ExerciseSlice;
}

export const infoOf = ({ slice }: SliceUser): ExerciseInfo => slice.selectKhlxInfo(getStore().getState());

export const updateInfo = ({ slice }: SliceUser, fields: Fields) =>
  void getStore().dispatch(slice.updateKhlxInfo(fields));

export const getTmInfo = ({ tmsInfo, cursor }: ExerciseInfo): Exercise | undefined => tmsInfo[cursor - 1];
