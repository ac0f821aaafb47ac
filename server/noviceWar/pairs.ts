import {
  ErrorCode,
  ErrorNotify,
  novice_war_match_status as status,
  NoviceWarMatchNotify,
  NoviceWarNotify,
  NoviceWarStatusNotify,
  PacketType,
} from '@/protocol';
import { aiUid, GameSource, matchedSettings, noviceRooms } from '@/school';
import { Refusal, refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Games } from '../rooms/games';

/** Seconds: to confirm a match, until Dr. Owl has done so, and from the room's opening to the round. */
const TO_CONFIRM = 20;
const OWL_CONFIRMS = 2;
const BEGINS_AFTER = 3;

/** A player as the other one's dialog shows it. */
export interface Novice {
  uid: number;
  nickname: string;
  photo: string;
  level: number;
}

/** Two who have been found for each other, and have yet to say yes. */
interface Pair {
  roomId: number;
  seats: [Novice, Novice];
  /** Unix seconds */
  expire: number;
  ready: Set<number>;
}

export const statusOf = (_status: number, _id = 0) =>
  new NoviceWarStatusNotify(false, { _id, _status, _is_begin: _status === status.room_start });

const uidsOf = ({ seats }: Pair) => seats.map(({ uid }) => uid);
const uinfoOf = ({ level }: Novice) => JSON.stringify({ level });

/** The matches that wait for confirmation. `onDodged` hears of who has left an opponent waiting. */
export class Pairs {
  private readonly pairs = new Set<Pair>();

  constructor(
    private readonly school: School,
    private readonly games: Games,
    private readonly onDodged: (uid: number) => void,
  ) {}

  open(roomId: number, seats: Pair['seats']) {
    const { school } = this;
    const pair: Pair = { roomId, seats, expire: school.clock.seconds() + TO_CONFIRM, ready: new Set() };
    this.pairs.add(pair);
    school.onRollback(() => this.pairs.delete(pair));
    seats.forEach(({ uid }, seat) => {
      const other = seats[1 - seat];
      const face = { _id: other.uid, _nickname: other.nickname, _photo: other.photo, _uinfo: uinfoOf(other) };
      school.push(uid, new NoviceWarMatchNotify(false, { ...face, _roomid: roomId, _expire: pair.expire }));
    });

    const whileOpen = (seconds: number, step: () => void) =>
      school.after(seconds * 1000, () => this.pairs.has(pair) && step());
    whileOpen(TO_CONFIRM, () => this.expire(pair));
    if (seats[1].uid === aiUid) whileOpen(OWL_CONFIRMS, () => this.makeReady(pair, aiUid));
  }

  /** Shows a child its match again, if it has one. */
  remind(uid: number): boolean {
    const pair = this.of(uid);
    if (!pair) return false;
    const { roomId, expire, seats, ready } = pair;
    const notify = new NoviceWarNotify(false, {
      _roomid: roomId,
      _expire: expire,
      _uinfo: seats.map(uinfoOf),
      _id: uidsOf(pair),
      _nickname: seats.map(({ nickname }) => nickname),
      _photo: seats.map(({ photo }) => photo),
      _status: seats.map((seat) => (ready.has(seat.uid) ? status.user_ready : status.user_none)),
    });
    this.school.push(uid, notify);
    return true;
  }

  confirm(uid: number) {
    const pair = this.of(uid);
    if (!pair) throw refused('还没有匹配到对手');
    this.makeReady(pair, uid);
  }

  /** Whether the child had a match. Who has confirmed and is then taken away hasn't dodged it. */
  leave(uid: number, { isOwnWish = false } = {}): boolean {
    const pair = this.of(uid);
    if (!pair) return false;
    this.close(pair);
    const others = uidsOf(pair).filter((other) => other !== uid);
    this.school.pushAll(others, statusOf(status.room_cancel, uid));
    if (isOwnWish || !pair.ready.has(uid)) this.onDodged(uid);
    return true;
  }

  private of(uid: number): Pair | undefined {
    return [...this.pairs].find((pair) => uidsOf(pair).includes(uid));
  }

  private close(pair: Pair) {
    this.pairs.delete(pair);
    this.school.onRollback(() => this.pairs.add(pair));
  }

  private expire(pair: Pair) {
    this.close(pair);
    this.school.pushAll(uidsOf(pair), statusOf(status.room_timeout));
    for (const uid of uidsOf(pair)) if (!pair.ready.has(uid)) this.onDodged(uid);
  }

  private makeReady(pair: Pair, uid: number) {
    if (pair.ready.has(uid)) return;
    pair.ready.add(uid);
    this.school.onRollback(() => pair.ready.delete(uid));
    this.school.pushAll(uidsOf(pair), statusOf(status.user_ready, uid));
    if (pair.ready.size < 2) return;

    this.close(pair);
    try {
      this.school.atOnce(() => this.begin(pair));
    } catch (error) {
      if (!(error instanceof Refusal)) console.error('a novice game could not be opened', error);
      const failure = { _error: ErrorCode.error_fail, _errmsg: '开局失败，请重新匹配' };
      const notify = new ErrorNotify(false, { _reqtype: PacketType.novice_war_status_notify, ...failure });
      this.school.pushAll(uidsOf(pair), notify);
    }
  }

  /** The dialogs hold the room back while they show the players meeting; no clock must run meanwhile. */
  private begin({ roomId, seats: [first, second] }: Pair) {
    this.school.pushAll([first.uid, second.uid], statusOf(status.room_start));
    const cfg = matchedSettings(noviceRooms[roomId], second.uid === aiUid ? second.level : undefined);
    const opening = { keys: { src: GameSource.noviceWar }, beginsAfter: BEGINS_AFTER * 1000 };
    this.games.sendIn(this.games.start(first.uid, second.uid, cfg, opening));
  }
}
