/**
 * Playing on a problem's board: its answer steps, the learner's own tries and the replays.
 *
 * `openPlay` takes the position out of the store on grids of its own; the verbs change it; `changesOf` gives what to
 * write back: the fields, and the points that changed.
 */
import { addMark, canAddMark, changedPoints, copyBoard, emptyMarks, koOf, addNode, putStone } from './board';
import type { Board, MarkGrid, Patch } from './board';
import type { MarkKey } from './flags';
import type { BoardHelp, Point } from './geometry';
import { Qizhi_Mark, isStone, parse_desc } from './marks';
import type { Mark } from './marks';
import { checkRange, emptyGrid, isValidMove } from './rules';
import type { Grid } from './rules';

/** The fields that the play shares with the store. */
export interface PlayFields {
  /** try mode is on */
  _is_shixia: boolean;
  /** stones played in try mode */
  shixiaCount: number;
  /** the try-mode undo is enabled */
  isShixiaBack: boolean;
  /** the number of the last numbered stone */
  qiz_cnt: number;
  _disable_touch: boolean;
}

export interface Play extends Board, PlayFields {
  /** a record problem: its stones are numbered and always played by the rules */
  dapu: boolean;
}

interface StoredPlay extends PlayFields {
  size: number;
  board_data: Grid;
  mark_data: MarkGrid;
}

type Window = Pick<BoardHelp, 'fix_xy'>;

export function openPlay(
  stored: StoredPlay,
  context: { can_chizi: boolean; dapu: boolean },
  history: Board['_his_list'],
): Play {
  const { size, board_data, mark_data, _is_shixia, shixiaCount, isShixiaBack, qiz_cnt, _disable_touch } = stored;
  return copyBoard({
    data: board_data,
    mark: mark_data,
    size,
    _his_list: history,
    can_chizi: context.can_chizi,
    dapu: context.dapu,
    _is_shixia,
    shixiaCount,
    isShixiaBack,
    qiz_cnt,
    _disable_touch,
  });
}

export interface PlayChanges {
  fields: Partial<PlayFields>;
  board: Patch<number>[];
  marks: Patch<MarkKey[] | undefined>[];
}

/** What the verbs changed since the play was opened from the stored state. */
export function changesOf(stored: StoredPlay, play: Play): PlayChanges {
  const fields: Partial<PlayFields> = {};
  if (play.shixiaCount !== stored.shixiaCount) fields.shixiaCount = play.shixiaCount;
  if (play.isShixiaBack !== stored.isShixiaBack) fields.isShixiaBack = play.isShixiaBack;
  if (play.qiz_cnt !== stored.qiz_cnt) fields.qiz_cnt = play.qiz_cnt;
  return {
    fields,
    board: changedPoints(stored.board_data, play.data),
    marks: changedPoints(stored.mark_data, play.mark),
  };
}

const byRules = (play: Play) => play.can_chizi || play._is_shixia || play.dapu;

/** Whether `add_value` would place the mark there. */
export function canAddValue(play: Play, { x, y }: Point, mark: Mark): boolean {
  if (!isStone(mark)) return checkRange(play.size, x, y) && canAddMark(play.mark, x, y, mark.getKey());
  if (!byRules(play)) return checkRange(play.size, x, y) && play.data[x][y] === 0;
  return isValidMove(play.data, x, y, mark._v, play.can_chizi ? koOf(play._his_list) : undefined);
}

/**
 * Places one step on a data point: false when refused, else true or the number of captured stones.
 * A try stone and its number go into the history; with `numbered`, or in a record problem, a stone gets its move number.
 */
export function add_value(play: Play, { x, y }: Point, mark: Mark, numbered = false): number | boolean {
  if (!isStone(mark)) return addMark(play, x, y, mark.getKey());
  const placed = byRules(play) ? putStone(play, x, y, mark._v) : addNode(play, x, y, mark._v, true);
  if (placed === false) return false;
  if (play._is_shixia && !play._disable_touch) {
    play.shixiaCount += 1;
    play.isShixiaBack = true;
    addMark(play, x, y, play.shixiaCount, true);
  } else if (play.dapu || numbered) {
    play.qiz_cnt += 1;
    addMark(play, x, y, play.qiz_cnt);
  }
  return placed;
}

/** A learner's own try on a window point. */
export function tryStone(play: Play, window: Window, { x, y }: Point, colour: number): number | boolean {
  return add_value(play, window.fix_xy(x, y), new Qizhi_Mark(String(x + 1), String(y + 1), String(colour)));
}

/** A problem's starting position on fresh grids: where a description names a point twice, the later item stands. */
export function set_chess_pieces(description: string, size: number, window: Window): { data: Grid; mark: MarkGrid } {
  const data = emptyGrid(size);
  const mark = emptyMarks(size);
  for (const item of parse_desc(description)) {
    const { x, y } = window.fix_xy(item._x, item._y);
    if (!checkRange(size, x, y)) continue;
    if (isStone(item)) data[x][y] = item._v;
    else mark[x][y] = [item.getKey()];
  }
  return { data, mark };
}

/** The text beside a record's replay. */
export interface Commentary {
  step: number;
  text: string;
}

/** Takes up a step's comment and gives the text to show, or nothing where the shown text stays. */
export function showComment(commentary: Commentary, mark: Mark): string | undefined {
  commentary.step += 1;
  const words = mark.get_desc();
  if (!words) return commentary.text ? '' : undefined;
  commentary.text += ` ${commentary.step}.${words}`;
  return commentary.text;
}

/** The comments that such a text holds, each with its step's number. */
export const commentsOf = (text: string): string[] => text.trim().split(/ (?=\d+\.)/);
