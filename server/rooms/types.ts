/** What the other features see of rooms and games. */
import type { DataObject, TalkReq } from '@/protocol';
import type { GameSettings, OwnKeys } from './gameSettings';

/** A room of any kind. Each kind decides who comes in, what they see there, and what becomes of their words. */
export interface Room {
  readonly serverid: string;
  /** the users who play here, present or not: they get a seat, and can enter no other room */
  readonly seated: readonly number[];
  /** Throws the `Refusal` for who must stay outside. Asked of everybody who has no seat at all. */
  admit(uid: number, password: string | undefined): void;
  /** The room as it looks to somebody who has just come in. */
  welcome(uid: number): DataObject;
  /** Runs after the welcome has been sent; `wasHere` for who enters again without having left. */
  entered?(uid: number, wasHere: boolean): void;
  /** By entering another room, taking a seat elsewhere, losing the connection, logging in anew, or `Rooms.leave`. */
  left?(uid: number): void;
  talk(uid: number, request: TalkReq): void;
  dissolve?(uid: number): void;
}

/** What a feature may add to a game that it opens. */
export interface Opening {
  keys?: OwnKeys;
  /** Unix seconds at which the game is lost by who has used more time; of equal times the first seat wins */
  deadline?: number;
  /** ms that the round waits at least, even with both players in */
  beginsAfter?: number;
  /** asked of watchers */
  password?: string;
  /** coins that the first seat pays when the room opens, and gets back if the round never begins */
  fee?: number;
}

export interface Game {
  /** the room's number */
  readonly id: number;
  readonly globalid: string;
  readonly serverid: string;
  /** by seat; the computer may be one of them */
  readonly players: readonly number[];
  readonly blackSeat: number;
  readonly settings: GameSettings;
  /** the settings as the apps read them */
  readonly cfg: string;
  readonly keys: OwnKeys;
  /** a digest of what watchers must say; empty for none */
  readonly password: string;
  /** Unix seconds; 0 for none */
  readonly deadline: number;
  /** Unix seconds at which the round began; 0 until then */
  readonly began: number;
  /** the stones played so far */
  readonly stones: number;
}

export interface Outcome {
  /** a `duiju_result_type` */
  type: number;
  /** user ids; both are missing in a draw */
  winner?: number;
  loser?: number;
  /** long enough to count and to be replayed */
  isValid: boolean;
}
