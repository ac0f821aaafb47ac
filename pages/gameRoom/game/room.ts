/**
 * One visit to a game room: its fixed facts, the state that the screen draws, and what it has opened. The files beside
 * this one hold the verbs that take it. None of them draws, so a whole game runs in a test without a screen.
 */
import { canReachServer } from '@/api/conn';
import { type LiveValue, liveValue } from '@/component/liveValue';
import {
  BLACK,
  getCurClr,
  type Estimate,
  type GameRecord,
  has_crosscut,
  isLastPutNull,
  newRecord,
  playAll,
} from '@/go';
import { getUid } from '@/models/ownRecord';
import { playAudio } from '@/models/sounds';
import { desk_state, duiju_result_type, type PlayerInfo, type WQEnterRoomAck } from '@/protocol';
import { a2r, isOwnPlayer, roomFacts, type RoomFacts } from '@/school';
import { throttleTs } from '@/utils/guards';
import type { Marks } from '../review/recommendation';
import type { RoomDialogs } from './overlays';

/** A live room as the server pushes it, or a stored game with its result. */
export type RoomEntry = WQEnterRoomAck & { isReply?: boolean; result_type?: number };

export interface RoomState {
  record: GameRecord;
  /** by slot; slot 0 is the learner's own when the learner plays */
  players: readonly (PlayerInfo | undefined)[];
  /** the slot that holds black */
  mainPos: number;
  /** a `desk_state` */
  roomState: number;
  isGameOver: boolean;
  /** a `duiju_result_type`, once there is a result */
  resultType?: number;
  /** the server has closed the room unplayed */
  isDissolved?: boolean;
  /** a newer live room has taken its place */
  isReplaced?: boolean;
  isShouChessNum: boolean;
  /** the territory estimate while it shows, with the reply from which it was read */
  estimate?: Estimate & { text: string };
  /** the learner has asked for the estimate just to look at it: it is fetched, or shows */
  isLooking?: boolean;
  /** Black's chances in per mille by move number, once they are paid for */
  winRate?: readonly number[];
  isReview: boolean;
  commendQZ: Marks;
}

export interface Room {
  readonly facts: RoomFacts;
  readonly state: LiveValue<RoomState>;
  readonly dialogs: RoomDialogs;
  /** until the game is over it offers to resign, and asks before the learner leaves */
  readonly mayResign: boolean;
  readonly playMoveSound: (name: string) => void;
  /** the learner's own move is on the board, and its echo is still to come */
  isLocal: boolean;
  /** from the loss of the connection on; who still plays is let into the room anew, and that is another visit */
  isCutOff: boolean;
  isClosed: boolean;
  /** the question after a game whose end the learner has missed */
  wantsReplay?: Promise<boolean>;
  /** replies by position */
  readonly xingShiCache: Map<string, string>;
  /** what closes each box, loader and popup that the room has opened */
  readonly opened: Set<() => void>;
  /** the same of the game's open request: for its questions, or for the wait for its answer */
  readonly requested: Set<() => void>;
  /** lets the challenges through that try mode holds back */
  releaseChallenges?: () => void;
}

/** `soundGap`: the ms that lie at least between the sounds of two moves. */
export function openRoom(entry: RoomEntry, dialogs: RoomDialogs, soundGap = 500): Room {
  const facts = roomFacts(entry, getUid());
  const hasCrossCut = has_crosscut(facts.roomExtra, facts.ver);
  const inSlot = (slot: number) => entry._players.find(({ _abspos }) => a2r(_abspos, facts.absRoomPos) === slot);
  return {
    facts,
    dialogs,
    state: liveValue<RoomState>({
      record: playAll(newRecord(facts.boardSize, facts.handiCap, hasCrossCut), entry._record),
      players: [inSlot(0), inSlot(1)],
      mainPos: a2r(entry._mainpos, facts.absRoomPos),
      roomState: entry._state,
      isGameOver: facts.isReply,
      resultType: entry.result_type,
      isShouChessNum: false,
      isReview: false,
      commendQZ: {},
    }),
    mayResign: !facts.isObserver,
    playMoveSound: throttleTs((name: string) => playAudio(name), soundGap),
    isLocal: false,
    isCutOff: false,
    isClosed: false,
    xingShiCache: new Map(),
    opened: new Set(),
    requested: new Set(),
  };
}

export const change = (room: Room, fields: Partial<RoomState>) => room.state.set({ ...room.state.get(), ...fields });

export const slotOf = (room: Room, seat: number) => a2r(seat, room.facts.absRoomPos);

/** The slot to move at the shown position. */
export const activePosOf = ({ record, mainPos }: RoomState) => (getCurClr(record) === BLACK ? mainPos : 1 - mainPos);

/** A pass is the news of a live game: no stone carries the dot. */
export const hasPassed = (state: RoomState) =>
  isLastPutNull(state.record) && state.record.scrollIdx === undefined && isRunning(state);

/** Try mode is on. */
export const isEditOf = ({ record }: RoomState) => record.editBkCache !== undefined;

/** Moves, operations and the round's end wait while the learner's board doesn't show the game as it stands. */
export const isHeldBack = ({ record, isLooking, isGameOver }: RoomState) =>
  isGameOver || isLooking || record.editBkCache !== undefined || record.scrollIdx !== undefined;

export const isRunning = ({ roomState, isGameOver }: RoomState) =>
  roomState === desk_state.desk_state_playing && !isGameOver;

export const roomResultOf = ({ resultType }: RoomState) =>
  resultType === undefined ? '' : (duiju_result_type[resultType] ?? '');

export const isRobot = (player?: PlayerInfo) => player !== undefined && isOwnPlayer(player._user._id, 'room');

export const isOnline = (room: Room) => canReachServer(!room.isCutOff);
