import { ErrorCode, ErrorNotify, PacketType } from '@/protocol';
import { aiUid } from '@/school';
import { Listeners } from '../core/listeners';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import type { Rooms } from '../rooms/rooms';

/** A place where children wait for one kind of game. Its owner makes it once, and says what becomes of them. */
export interface Line {
  /** seconds after which a child who is still alone is sent away */
  patience: number;
  /** whether Dr. Owl plays with a child who stays alone */
  hasOwl: boolean;
  /** Both are out of the queue by now; `second` may be Dr. Owl. Should it throw, both are sent away. */
  pair(first: number, second: number): void;
  /** Tells a child who is out of the queue that no game has come of it. */
  sendAway(uid: number): void;
}

interface Wait {
  line: Line;
  since: number;
}

const SECOND = 1000;

/** What ends the app's matching view. */
export const matchingTimeout = () =>
  new ErrorNotify(false, { _reqtype: PacketType.challenge_req, _error: ErrorCode.error_fail, _errmsg: '匹配超时' });

/** Everybody who waits for an opponent. A child waits in one line at most, and only while online and without a seat. */
export class Queue {
  /** A child is about to wait; whatever else it was waiting for should end. */
  readonly joinings = new Listeners<[uid: number]>();
  /** in the order of arrival; never changed in place, so that a failed step can put it back */
  private waits: ReadonlyMap<number, Wait> = new Map();
  private isTicking = false;

  constructor(
    private readonly school: School,
    rooms: Rooms,
  ) {
    school.onDeparture((uid) => this.leave(uid));
    // The new connection knows nothing of the former one's wait.
    school.takeovers.add((uid) => this.leave(uid));
    rooms.seatings.add((uid) => this.leave(uid));
  }

  /** Refuses who can't play now. Joining the same line twice keeps the first place. */
  join(uid: number, line: Line) {
    const { school } = this;
    school.beginnings.tell(uid);
    if (!school.sessionOf(uid)) throw new Refusal(ErrorCode.error_connection_not_avaliable);
    if (school.seats.has(uid)) throw new Refusal(ErrorCode.error_player_is_gaming, '正在对弈，无法匹配！');
    if (this.waits.get(uid)?.line === line) return;

    this.leave(uid);
    this.joinings.tell(uid);
    this.keep([...this.waits, [uid, { line, since: school.clock.now() }]]);
    this.tickSoon();
  }

  /** Whether the child was waiting; with `line`, only a wait there ends. */
  leave(uid: number, line?: Line): boolean {
    const wait = this.waits.get(uid);
    if (!wait || (line && wait.line !== line)) return false;
    this.keep([...this.waits].filter(([other]) => other !== uid));
    return true;
  }

  /** Who has waited longest comes first. */
  waitingIn(line: Line): number[] {
    return [...this.waits].flatMap(([uid, wait]) => (wait.line === line ? [uid] : []));
  }

  sendAway(line: Line, uids = this.waitingIn(line)) {
    for (const uid of uids) {
      this.leave(uid);
      line.sendAway(uid);
    }
  }

  private keep(waits: [number, Wait][]) {
    const before = this.waits;
    this.waits = new Map(waits);
    this.school.onRollback(() => (this.waits = before));
  }

  private tickSoon() {
    if (this.isTicking || !this.waits.size) return;
    this.isTicking = true;
    this.school.onRollback(() => (this.isTicking = false));
    this.school.after(SECOND, () => this.tick());
  }

  private tick() {
    for (const line of new Set([...this.waits.values()].map(({ line }) => line))) this.serve(line);
    this.isTicking = false;
    this.tickSoon();
  }

  private serve(line: Line) {
    const secondsOf = (uid: number) => (this.school.clock.now() - this.waits.get(uid)!.since) / SECOND;
    // Nobody is paired in the first second: the reply to the entry must arrive before the match.
    const due = this.waitingIn(line).filter((uid) => secondsOf(uid) >= 1);
    while (due.length >= 2) this.pair(line, due.shift()!, due.shift()!);

    // Who has company, even a newcomer's, is paired next time.
    const [alone, company] = this.waitingIn(line);
    if (!alone || company || !due.length) return;
    const { owlWait } = this.school.settings;
    if (line.hasOwl && owlWait && secondsOf(alone) >= owlWait) this.pair(line, alone, aiUid);
    else if (secondsOf(alone) >= line.patience) this.sendAway(line, [alone]);
  }

  /** A pair that gets no game holds up nobody else. */
  private pair(line: Line, first: number, second: number) {
    const children = [first, second].filter((uid) => uid !== aiUid);
    children.forEach((uid) => this.leave(uid));
    try {
      this.school.atOnce(() => line.pair(first, second));
    } catch (error) {
      if (!(error instanceof Refusal)) console.error('a pair got no game', error);
      this.sendAway(line, children);
    }
  }
}
