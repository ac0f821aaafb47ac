/** What changes the board: the learner's moves and the server's, an agreed undo, scrolling and try mode. */
import { conn } from '@/api/conn';
import { wqPlayNotifyWb } from '@/api/onLineBoard';
import {
  beginTrial,
  getCurClr,
  endTrial,
  type Move,
  PASS,
  passOf,
  playMove,
  scrollTo,
  shouCountOf,
  stoneAt,
  takeBack,
} from '@/go';
import { playAudio, playCapture } from '@/models/sounds';
import { desk_state, PacketType, type WQPlayNotify, type WQRoundBeginNotify } from '@/protocol';
import { startTimer } from '@/utils/timers';
import { clearInfluence } from './estimate';
import { activePosOf, change, isEditOf, isOnline, isRunning, type Room, slotOf } from './room';

/** Seconds from a stone to the sound of what it has captured. */
const CAPTURE_DELAY = 0.5;

function move(room: Room, played: Move): void {
  const record = playMove(room.state.get().record, played);
  change(room, { record });
  // Starting a sound takes longer than drawing the stone.
  startTimer(0, () => room.playMoveSound(played._s === PASS ? 'x_pass.mp3' : 'x_qimove.mp3'));
  const hasCaptured = (record.recordList.at(-1)?.item.length ?? 0) > 1;
  if (hasCaptured) startTimer(CAPTURE_DELAY, () => !room.isClosed && playCapture());
}

export function canPutNode(room: Room): boolean {
  const state = room.state.get();
  return isEditOf(state) || (room.facts.slot0IsMe && isRunning(state) && activePosOf(state) === 0);
}

/** The learner's stone on a point, or without one a pass. It shows at once; in try mode it stays on the device. */
export function sendWQPlayNotify(room: Room, point?: { x: number; y: number }): void {
  const { record } = room.state.get();
  const colour = getCurClr(record);
  const played = point ? stoneAt(point.x, point.y, colour) : passOf(colour);
  if (!record.editBkCache) {
    if (!isOnline(room)) return;
    wqPlayNotifyWb({ x: played._x, y: played._y, s: played._s, v: played._v });
    room.isLocal = true;
  }
  move(room, played);
}

export function handlePlayNotifyData(room: Room, { _pos, _play_item }: WQPlayNotify): void {
  const isEcho = room.isLocal && slotOf(room, _pos) === 0;
  room.isLocal = false;
  if (!isEcho) move(room, _play_item);
}

export function handleWQRoundBeginNotify(room: Room, { _mainpos }: WQRoundBeginNotify): void {
  playAudio('x_begin.mp3');
  change(room, { mainPos: slotOf(room, _mainpos), roomState: desk_state.desk_state_playing });
}

export function boardBack(room: Room): void {
  // An own move that is still on its way came after the undo: it goes too, and comes back with its echo.
  change(room, { record: takeBack(room.state.get().record, room.isLocal ? 3 : 2) });
  room.isLocal = false;
}

/** Shows the position after so many stones, as far as the record goes. */
export function scrollBoard(room: Room, shouCount: number): void {
  const { record } = room.state.get();
  const shown = scrollTo(record, shouCount);
  if (shouCountOf(shown) !== shouCountOf(record)) change(room, { record: shown });
}

/** Try mode on or off. A player of a running game comes back to its end, anybody else to where the trial began. */
export function switchTrial(room: Room): void {
  const { record, isGameOver } = room.state.get();
  room.releaseChallenges?.();
  if (record.editBkCache) {
    clearInfluence(room);
    return change(room, { record: endTrial(record, !room.facts.isObserver && !isGameOver) });
  }
  room.releaseChallenges = conn.hold([PacketType.challenge_notify]);
  change(room, { isShouChessNum: false, record: beginTrial(record) });
}
