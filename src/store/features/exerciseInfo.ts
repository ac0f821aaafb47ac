/** The state of an exercise screen and its board while a set of problems is worked through. Two screens have one each. */
import { createSlice } from '@reduxjs/toolkit';
import type { PayloadAction } from '@reduxjs/toolkit';
import type { Decision, Grid, HistoryEntry, MarkGrid, MarkKey } from '@/go';
import { getSec } from '@/utils/time';
import type { ProblemRecord } from '@/wire';

/** A problem with what the app adds to it before a practice opens. */
export type Exercise = ProblemRecord & {
  /** a teacher's explanation exists */
  has_explain_video?: boolean;
  /** the learner keeps it among the favourites */
  is_sc?: boolean;
  /** its place in the lesson, from 1, when it comes out of the wrong-question book */
  index?: number;
};

/** A tap that awaits its confirmation: the point of the window, whether it is allowed, and what it then does. */
type PendingTap = [x: number, y: number, allowed: boolean, decision: Decision];

/** A problem that was answered wrong. */
export interface ErrorRecord {
  _id: string;
  /** the kind of practice and the lesson's key, joined by "#" */
  _courseType: string;
  /** Unix seconds */
  _errorTime: number;
  /** the problem's place in its list, from 1 */
  index?: number;
}

export interface ExerciseInfo {
  /** whose practice this is: one that finds another name here leaves the slice alone */
  practice?: string;
  /** the number of the load that brought the current problem; none comes twice */
  loaded?: number;
  title: string;
  /** number of the current problem, from 1 */
  cursor: number;
  /** the problem's wording, or the comment of a replayed step */
  tmDesc: string;
  tmsInfo: Exercise[];
  /** per problem 0 until it is right, then the number of the attempt that was */
  starList: number[];
  isShowAnswerBtn: boolean;
  /** the answer was shown, and nothing has gone wrong since */
  hasLooked?: boolean;
  hasExplainVideo: boolean;
  /** the problem is a favourite */
  isSc: boolean;
  /** of the last answer: 1 right, -1 wrong, 0 shows nothing */
  status: number;
  /** colour of the next try stone, "1" black or "-1" white */
  jiaocuo_qz: string;
  /** side of the data grid */
  size: number;
  /** line spacing of the board */
  padding: number;
  /** where the board's window begins in the grid */
  refpt: number[];
  /** stones [x][y]: 1, -1 or 0 */
  board_data: Grid;
  mark_data: MarkGrid;
  /** the stones played and the marks laid since the problem's start */
  _his_list?: HistoryEntry[];
  /** what a record's replay goes back to */
  backData?: Pick<ExerciseInfo, 'board_data' | 'mark_data' | '_his_list' | 'qiz_cnt'>;
  /** after a right answer: taps are dead, or put the problem back to its start */
  solved?: 'leaving' | 'staying';
  isShixiaBack: boolean;
  touchPos?: PendingTap;
  /** the problems answered wrong in this visit, newest first, and their number */
  errorBook?: ErrorRecord[];
  errorCount: number;
  /** stones played in try mode */
  shixiaCount: number;
  /** wrong answers to the problem */
  errorNum: number;
  /** attempts at the problem */
  exerciseCount: number;
  _is_shixia: boolean;
  /** picture of the try button: "1" try mode off, "0" on */
  shi_xia_btn: string;
  /** the steps played so far towards an answer */
  danNodeList: { _x: number; _y: number }[];
  /** colour of the try stones and whether it alternates; while empty black, alternating */
  _jiaocuobtnData?: [colour: number, alternate: boolean];
  /** the board answers by itself */
  auto_next_mark: boolean;
  _disable_touch: boolean;
  qiz_cnt: number;
  /** a tap that stops the reading aloud also counts as a move */
  touchContinue: boolean;
  /** for the usage log: when the problem was opened, and what was used on it */
  tj_start_time: number;
  tj_is_try: number;
  tj_is_seeanswer: number;
  tj_is_help: number;
  tj_is_explain: number;
  is_choise_type: boolean;
  /** the answer's replay is requested or running */
  answerClick: boolean;
  /** picture of the grid */
  boardFileName: string;
  /** the operation buttons show, not the start button */
  isVisible: boolean;
}

const initialState: ExerciseInfo = {
  title: '课后练习',
  cursor: 1,
  tmDesc: '',
  tmsInfo: [],
  starList: [],
  isShowAnswerBtn: false,
  hasExplainVideo: false,
  isSc: false,
  status: 0,
  jiaocuo_qz: '1',
  size: 0,
  padding: 0,
  refpt: [],
  board_data: [],
  mark_data: [],
  isShixiaBack: false,
  touchPos: undefined,
  errorCount: 0,
  shixiaCount: 0,
  errorNum: 0,
  exerciseCount: 0,
  _is_shixia: false,
  shi_xia_btn: '1',
  danNodeList: [],
  _jiaocuobtnData: undefined,
  auto_next_mark: false,
  _disable_touch: false,
  qiz_cnt: 0,
  touchContinue: false,
  tj_start_time: getSec(),
  tj_is_try: 0,
  tj_is_seeanswer: 0,
  tj_is_help: 0,
  tj_is_explain: 0,
  is_choise_type: true,
  answerClick: false,
  boardFileName: '7',
  isVisible: true,
};

export type Change<Value> = { x: number; y: number; v: Value };
/** A whole new grid, or with type 2 only the points that changed. */
type GridUpdate<Name extends string, Value, Whole> =
  ({ updateType: 2 } & Record<Name, Change<Value>[]>) | ({ updateType?: 0 | 1 } & Record<Name, Whole>);

function change<Value>(grid: Value[][], changes: Change<Value>[]) {
  for (const { x, y, v } of changes) (grid[x] ??= [])[y] = v;
}

/** A move: the points that it changes, and what else comes with it. */
export interface Move {
  board_data: Change<number>[];
  mark_data: Change<MarkKey[] | undefined>[];
  fields: Partial<ExerciseInfo>;
}

/** Boards and their screens may keep further values of their own here. */
type ExerciseFields = Partial<ExerciseInfo> & Record<string, unknown>;

export function createExerciseSlice<Name extends string>(name: Name) {
  const slice = createSlice({
    name,
    initialState,
    reducers: {
      updateKhlxInfo(state, { payload }: PayloadAction<ExerciseFields>) {
        Object.assign(state, payload);
      },
      clearKhlxInfo: () => initialState,
      updateData(state, { payload }: PayloadAction<GridUpdate<'board_data', number, Grid>>) {
        if (payload.updateType === 2) change(state.board_data, payload.board_data);
        else state.board_data = [...payload.board_data];
      },
      updateMake(state, { payload }: PayloadAction<GridUpdate<'mark_data', MarkKey[] | undefined, MarkGrid>>) {
        if (payload.updateType === 2) change(state.mark_data, payload.mark_data);
        else state.mark_data = [...payload.mark_data];
      },
      /** All at once, since every update asks each part of the screen whether it has changed. */
      updateMove(state, { payload }: PayloadAction<Move>) {
        change(state.board_data, payload.board_data);
        change(state.mark_data, payload.mark_data);
        Object.assign(state, payload.fields);
      },
      updateBoradData(state, { payload }: PayloadAction<Change<number>>) {
        change(state.board_data, [payload]);
      },
    },
  });

  type State = Record<Name, ExerciseInfo>;
  const selectors = {
    selectKhlxInfo: (state: State) => state[name],
    selectKhlxBoardData: (state: State) => state[name].board_data,
    selectKhlxMarkData: (state: State) => state[name].mark_data,
    selectErrBadge: (state: State) => state[name].errorCount,
  };
  return { slice, selectors };
}
