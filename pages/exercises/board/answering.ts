/** What a tap on the board does: a step towards the answer, or a stone of the learner's own in try mode. */
import { answersOf, canAddValue, decide, outcomeOf } from '@/go';
import type { Decision, Play, Point, Step } from '@/go';
import { playAudio } from '@/models/sounds';
import { is_choise_grid, keep, open, place, placeStep, reset, windowOf } from './position';
import { isOpen, later, onceShown } from './practice';
import type { Practice } from './practice';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';
import { tryMove } from './tryStones';
import { showAnswer } from './verdict';

const WHOLE_BOARD = 19;
const REPLY_PAUSE = 0.3;

/** Takes a tap on a point of the window. */
export function onClick(practice: Practice, point: Point) {
  const before = infoOf(practice);
  const problem = getTmInfo(before);
  if (!problem || !isOpen(practice) || before._disable_touch || before.solved === 'leaving') return;
  const answers = answersOf(problem);
  if (before.danNodeList.length >= (answers.refMarkMax?.length ?? 0)) return;

  if (practice.reader.cancelPlayText(true) && !before.touchContinue) return;

  const info = infoOf(practice);
  if (info._is_shixia) return tryMove(practice, point);
  if (info.solved) return reset(practice);
  if (info.is_choise_type && !is_choise_grid(practice, point)) return;
  const board = windowOf(practice);
  const decision = decide(answers, board, info.danNodeList, point);
  if (!decision) return;
  if (board.cnt < WHOLE_BOARD || info.is_choise_type) return void applyTouch(practice, decision);
  const allowed = canAddValue(open(practice), decision.pos, decision.mark);
  updateInfo(practice, { touchPos: [point.x, point.y, allowed, decision] });
}

/** On a whole 19-line board the points are small: a stone is placed by the button beside the tapped point. */
export function confirmTouch(practice: Practice) {
  const { touchPos, _disable_touch } = infoOf(practice);
  if (isOpen(practice) && touchPos?.[2] && !_disable_touch) applyTouch(practice, touchPos[3]);
}

/** Places the decided step and goes on with the answer; false when the rules refuse it. */
export function applyTouch(practice: Practice, decision: Decision): boolean {
  const play = open(practice);
  if (!place(practice, play, decision.pos, decision.mark)) return false;
  const { x, y } = windowOf(practice).defix_xy(decision.pos.x, decision.pos.y);
  const info = infoOf(practice);
  const moves = [...info.danNodeList, { _x: x, _y: y }];
  const isRecord = answersOf(getTmInfo(info)!).dapu;
  const fields = isRecord && decision.matched !== undefined ? { tmDesc: recordText(practice, decision, moves) } : {};
  advance(practice, play, { decision, moves, autoReply: info.auto_next_mark && !isRecord }, fields);
  return true;
}

/** A record's moves are explained as they are found again. */
function recordText(practice: Practice, { mark }: Decision, moves: Step[]) {
  const words = mark.get_desc();
  return words ? `${moves.length},${words}` : getTmInfo(infoOf(practice))?._content;
}

interface Attempt {
  decision: Decision;
  moves: Step[];
  autoReply: boolean;
}

/** Shows the step that was just placed, then does what the answer says next. */
function advance(practice: Practice, play: Play, { decision, moves, autoReply }: Attempt, fields?: Fields) {
  const outcome = outcomeOf(decision, moves.length, autoReply);
  keep(practice, play, { danNodeList: moves, touchPos: undefined, _disable_touch: outcome !== 'more', ...fields });
  onceShown(practice, () => {
    playAudio('x_qimove.mp3');
    if (outcome === 'wrong' || outcome === 'right') showAnswer(practice, decision.matched);
  });
  if (outcome === 'reply') later(practice, REPLY_PAUSE, () => reply(practice, decision, moves));
}

/** The board answers with the next step of the learner's own line. */
function reply(practice: Practice, decision: Decision, moves: Step[]) {
  const play = open(practice);
  const mark = decision.answer[moves.length];
  if (!placeStep(practice, play, mark)) return updateInfo(practice, { _disable_touch: false });
  advance(practice, play, { decision, moves: [...moves, { _x: mark._x, _y: mark._y }], autoReply: false });
}
