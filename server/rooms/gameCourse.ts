/** A game as plain data: its terms, how it has gone so far, and what follows from both. Times are the server's. */
import {
  BLACK,
  getCurClr,
  type GameClock,
  type GameRecord,
  has_crosscut,
  newRecord,
  runClock,
  timeLeft,
  WHITE,
} from '@/go';
import { aiUid } from '@/school';
import type { RequestKind } from '@/wire/gameRequests';
import type { Game } from './types';

/** What is fixed when the room opens. */
export interface Terms extends Omit<Game, 'began' | 'stones'> {
  fee: number;
  /** ms; the round begins no sooner */
  notBefore: number;
}

/** What a player has asked of the other. */
export interface Request {
  kind: RequestKind;
  /** the asker's */
  seat: number;
  /** tells it from every other request */
  number: number;
  /** ms at which it ends as refused */
  lapses: number;
  /** of a counting, once the estimate has come: Black's lead */
  lead?: number;
}

/** What outlives a restart. */
export interface Progress {
  /** Unix seconds; 0 until the round begins */
  began: number;
  record: GameRecord;
  /** by seat, as they stood when the running one began to run */
  clocks: readonly GameClock[];
  /** the undos that have been agreed */
  undos: number;
}

export interface Course extends Progress {
  /** Unix seconds at which the running clock began to run; ahead of now while it stands for a request */
  turnSince: number;
  /** seconds by seat for which the clock may still stand */
  leeway: readonly number[];
  /** ms by seat; nothing for who is in the room */
  awaySince: readonly (number | undefined)[];
  request?: Request;
  /** the last move is made, and the count on its way */
  isBeingCounted?: boolean;
  isOver?: boolean;
}

export const SEATS = [0, 1];

/** A game counts, and can be replayed, once its stones reach a tenth of the board's points. */
export const isValidGame = (boardSize: number, stones: number) => stones * 10 >= boardSize * boardSize;

/** Of the rules by which our rooms are set up. */
export const ROOM_VERSION = 1;

/** Seconds that a player may be away. */
export const OFFLINE_TIMEOUT = 180;
/** Seconds that a room waits for its players. */
const PATIENCE = 60;
/** Seconds a game for which a clock stands while its player's requests are open: nobody gains time by asking. */
const LEEWAY = 60;
/** Seconds for a move that was on its way when the clock ran out. */
const GRACE = 2;

export function newProgress({ settings }: Pick<Terms, 'settings'>): Progress {
  const { boardsize, handicap, freetime, count, sec } = settings;
  const clock = { free_time: freetime, count, sec, cost_sec: 0 };
  const record = newRecord(boardsize, handicap, has_crosscut({ ...settings }, ROOM_VERSION));
  return { began: 0, record, clocks: [clock, clock], undos: 0 };
}

/** The turn and the absences begin now, in a new room as in one that opens again. */
export function courseFrom({ players }: Terms, progress: Progress, now: number): Course {
  const awaySince = players.map((uid) => (uid === aiUid ? undefined : now));
  return { ...progress, turnSince: Math.floor(now / 1000), leeway: [LEEWAY, LEEWAY], awaySince };
}

export const colourOf = ({ blackSeat }: Terms, seat: number) => (seat === blackSeat ? BLACK : WHITE);
export const seatOfColour = ({ blackSeat }: Terms, colour: number) => (colour === BLACK ? blackSeat : 1 - blackSeat);
export const seatToMove = (terms: Terms, { record }: Course) => seatOfColour(terms, getCurClr(record));

/** Moves and requests are taken. */
export const isInPlay = ({ began, isBeingCounted, isOver }: Course) => began > 0 && !isBeingCounted && !isOver;

export function clocksAt(terms: Terms, course: Course, seconds: number): GameClock[] {
  const running = isInPlay(course) ? seatToMove(terms, course) : undefined;
  const spent = seconds - course.turnSince;
  return course.clocks.map((clock, seat) => (seat === running ? runClock(clock, terms.settings.sec, spent) : clock));
}

/** Unix seconds at which the running clock runs out. */
export const turnDeadline = (terms: Terms, course: Course) =>
  course.turnSince + timeLeft(course.clocks[seatToMove(terms, course)], terms.settings.sec);

/** What a new request changes: the clock of who asks stands for as long as it may. */
export function withRequest(terms: Terms, course: Course, request: Request, now: number): Partial<Course> {
  if (request.seat !== seatToMove(terms, course)) return { request };
  return { request, clocks: clocksAt(terms, course, now), turnSince: now + course.leeway[request.seat] };
}

/** What the request's end changes: the clock runs on, and what it has not stood is left for another time. */
export function withoutRequest(terms: Terms, course: Course, now: number): Partial<Course> {
  const { request, turnSince, leeway } = course;
  if (request?.seat !== seatToMove(terms, course)) return { request: undefined };
  const left = leeway.map((former, seat) => (seat === request.seat ? Math.max(turnSince - now, 0) : former));
  return { request: undefined, turnSince: Math.min(turnSince, now), leeway: left };
}

/** What time alone brings about, and when, in ms. */
export type Due = { at: number } & ({ event: 'begin' | 'close' | 'lapse' } | { event: 'timeout'; seat: number });

export function nextDue(terms: Terms, course: Course): Due | undefined {
  if (course.isOver || course.isBeingCounted) return undefined;
  const coming = course.began ? dueInPlay(terms, course) : dueBeforeBegin(terms, course);
  return coming.sort((a, b) => a.at - b.at)[0];
}

function dueBeforeBegin({ notBefore }: Terms, { awaySince }: Course): Due[] {
  const absences = awaySince.filter((since) => since !== undefined);
  if (absences.length === 0) return [{ at: notBefore, event: 'begin' }];
  return absences.map((since) => ({ at: since + PATIENCE * 1000, event: 'close' }));
}

function dueInPlay(terms: Terms, course: Course): Due[] {
  const { players, deadline } = terms;
  const mover = seatToMove(terms, course);
  const timeouts: [seat: number, at: number][] = [[mover, (turnDeadline(terms, course) + GRACE) * 1000]];
  // Of two who have been away equally long, the one who is to move loses.
  for (const seat of [mover, 1 - mover]) {
    const since = course.awaySince[seat];
    if (since !== undefined) timeouts.push([seat, since + OFFLINE_TIMEOUT * 1000]);
  }
  if (deadline) {
    const clocks = clocksAt(terms, course, deadline);
    const [first, second] = SEATS.map((seat) => (players[seat] === aiUid ? -1 : clocks[seat].cost_sec));
    timeouts.push([first > second ? 0 : 1, deadline * 1000]);
  }
  const due = timeouts.flatMap(([seat, at]): Due[] =>
    players[seat] === aiUid ? [] : [{ at, event: 'timeout', seat }],
  );
  return course.request ? [...due, { at: course.request.lapses, event: 'lapse' }] : due;
}
