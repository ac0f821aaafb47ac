/** What a tap on the board does: a step towards the answer, or a stone of the learner's own in try mode. */
import { canAddValue, decide, outcomeOf, tryStone } from '@/go';
import type { Decision, Play, Point, Step } from '@/go';
import { playAudio } from '@/models/sounds';
import { is_choise_grid, hearCapture, keep, open, place, placeStep, reset } from './position';
import { replayRecord } from './replays';
import { later, onceShown } from './session';
import type { Session } from './session';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';
import { showAnswer } from './verdict';

const WHOLE_BOARD = 19;
const REPLY_PAUSE = 0.3;

/** Takes a touch, its place counted from the board's upper left corner. */
export function onClick(session: Session, touch: Point) {
  const { board, props } = session;
  const { khlxThiz } = props;
  const before = infoOf(session);
  if (!session.shown || before._disable_touch || !khlxThiz.refMarkMax || session.solved === 'leaving') return;
  if (before.danNodeList.length >= khlxThiz.refMarkMax.length) return;

  if (props.cancelPlayText(true)) {
    if (!before.touchContinue) return;
  } else if (session.dbHandler) {
    return replayRecord(session);
  }

  const point = getxy(session, touch);
  const info = infoOf(session);
  if (info._is_shixia) return tryMove(session, point);
  if (session.solved) return reset(session);
  if (info.is_choise_type && !is_choise_grid(session, point)) return;
  const decision = decide(khlxThiz, board, info.danNodeList, point);
  if (!decision) return;
  if (board.cnt < WHOLE_BOARD || info.is_choise_type) return void applyTouch(session, decision);
  const allowed = canAddValue(open(session), decision.pos, decision.mark);
  updateInfo(session, { touchPos: [point.x, point.y, allowed, decision] });
}

/** On a whole 19-line board the points are small: a stone is placed by the button beside the tapped point. */
export function confirmTouch(session: Session) {
  const { touchPos, _disable_touch } = infoOf(session);
  if (session.shown && touchPos?.[2] && !_disable_touch) applyTouch(session, touchPos[3]);
}

/** Places the decided step and goes on with the answer; false when the rules refuse it. */
export function applyTouch(session: Session, decision: Decision): boolean {
  const play = open(session);
  if (!place(session, play, decision.pos, decision.mark)) return false;
  const { x, y } = session.board.defix_xy(decision.pos.x, decision.pos.y);
  const info = infoOf(session);
  const moves = [...info.danNodeList, { _x: x, _y: y }];
  const isRecord = session.props.khlxThiz.dapu;
  const fields = isRecord && decision.matched !== undefined ? { tmDesc: recordText(session, decision, moves) } : {};
  goOn(session, play, { decision, moves, autoReply: info.auto_next_mark && !isRecord }, fields);
  return true;
}

/** A record's moves are explained as they are found again. */
function recordText(session: Session, { mark }: Decision, moves: Step[]) {
  const words = mark.get_desc();
  return words ? `${moves.length},${words}` : getTmInfo(infoOf(session))?._content;
}

interface Attempt {
  decision: Decision;
  moves: Step[];
  autoReply: boolean;
}

/** Shows the step that was just placed, then does what the answer says next. */
function goOn(session: Session, play: Play, { decision, moves, autoReply }: Attempt, fields?: Fields) {
  const outcome = outcomeOf(decision, moves.length, autoReply);
  keep(session, play, { danNodeList: moves, touchPos: undefined, _disable_touch: outcome !== 'more', ...fields });
  onceShown(session, () => {
    playAudio('x_qimove.mp3');
    if (outcome === 'wrong' || outcome === 'right') showAnswer(session, decision.matched);
  });
  if (outcome === 'reply') later(session, REPLY_PAUSE, () => reply(session, decision, moves));
}

/** The board answers with the next step of the learner's own line. */
function reply(session: Session, decision: Decision, moves: Step[]) {
  const play = open(session);
  const mark = decision.answer[moves.length];
  if (!placeStep(session, play, mark)) return updateInfo(session, { _disable_touch: false });
  goOn(session, play, { decision, moves: [...moves, { _x: mark._x, _y: mark._y }], autoReply: false });
}

function tryMove(session: Session, point: Point) {
  const colour = session.props.next_val();
  const play = open(session);
  const placed = tryStone(play, session.board, point, colour);
  if (placed === false) {
    // The refused colour comes next again.
    session.props.next_val();
    return;
  }
  keep(session, play, { tj_is_try: 1 });
  hearCapture(session, placed);
  onceShown(session, () => playAudio('x_qimove.mp3'));
}

/** The window point under a touch, whose y counts from the top. */
const getxy = ({ board }: Session, { x, y }: Point) => board.pos_2_xy({ x, y: board.qipan_height - y });
