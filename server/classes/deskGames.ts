/*
 * Moves the desks along: members sit down, two ready ones start a game, moves change the desk's
 * detail, and the end of the game removes the desk. The constructor first brings the stored desks
 * in line with the games still running, then listens for events that make a player stand up or
 * change a game. Changes go to the stored desk first and then through `tell` to the class. `sit`
 * and `standUp` call each other, which ends because giving up readiness makes nobody stand up.
 */
import { desk_state } from '@/protocol';
import { FREE_DESK, GameSource, getDeskDetail } from '@/school';
import type { ClassEvent, ClassNotice, ClassNotices } from '@/wire';
import type { Game } from '../rooms/types';
import type { Desk, Seat } from './desks';
import type { ClassParts } from './parts';

/** After so long a player whose app has not entered by itself is sent into the room. */
const SEND_IN_MS = 5000;

/** What happens at the desks, from the first seat taken to the end of the game. */
export class DeskGames {
  constructor(private readonly parts: ClassParts) {
    const { school, rooms, games, classes, desks } = parts;
    desks.sendEverybodyHome();
    const open = new Set(games.running().map(({ serverid }) => serverid));
    // A desk whose game did not survive the restart would wait for an end that cannot come, so it
    // goes.
    for (const desk of desks.running()) if (!open.has(desk.refid!)) desks.remove(desk);

    // The app has no request for standing up.
    school.onDeparture((uid) => this.standUp(uid));
    rooms.seatings.add((uid) => this.standUp(uid));
    rooms.entries.add((uid) => this.standUp(uid));
    classes.leavings.add((cid, uid) => this.leaveClass(cid, uid));
    games.moves.add((game) => this.follow(game));
    games.ends.add((game) => this.clear(game));
    games.cancellations.add((game) => this.clear(game));
  }

  /** Seats a member or changes the readiness; with both ready the game begins, and the notice names its room. */
  sit(desk: Desk, seat: Seat, type: 'cls/desk/enter' | 'cls/desk/ready') {
    const { desks } = this.parts;
    // A ready player waits at one desk only. This desk is spared, or a repeated request would
    // first clear the player's own seat.
    if (seat.ready) this.standUp(seat.uid, desk);
    desks.take(desk, seat);
    // Read after the seat is stored, so the newcomer counts. The seats come in order, so `begin`
    // gets seat 0 first whoever was ready first.
    const ready = desks.seatsAt(desk).filter((other) => other.ready);
    const user = type === 'cls/desk/enter' ? desks.memberAt(desk.cid, seat.uid) : undefined;
    const begun = ready.length === 2 ? this.begin(desk, ready) : {};
    return this.tell(desk, type, { index: seat.seat, user, ready: seat.ready, ...begun });
  }

  destroy(desk: Desk) {
    this.parts.desks.remove(desk);
    return this.tell(desk, 'cls/destory/desk', {});
  }

  private begin(desk: Desk, [first, second]: Seat[]) {
    const { school, games, desks } = this.parts;
    const begun = { status: desk_state.desk_state_playing, dytime: school.clock.seconds() };
    // Before the room opens, or its seats would make the two stand up here.
    desks.save({ ...desk, ...begun });
    const game = games.start(first.uid, second.uid, desk.cfg, { keys: { src: GameSource.classDesk } });
    // The room's id exists only after the start, hence a second save. From here on `inRoom` finds
    // the desk.
    desks.save({ ...desk, ...begun, refid: game.serverid });
    // The game may be over within the five seconds, so it is looked up again before anybody is
    // sent in.
    school.after(SEND_IN_MS, () => games.get(game.globalid) && games.sendIn(game));
    return { ...begun, refid: game.serverid };
  }

  private standUp(uid: number, stayingAt?: Desk) {
    for (const desk of this.parts.desks.waitingWith(uid)) if (desk.id !== stayingAt?.id) this.withdraw(desk, uid);
  }

  private withdraw(desk: Desk, uid: number) {
    const { desks } = this.parts;
    // Callers pass only desks from `waitingWith`, where this user has a seat.
    const seat = desks.seatOf(desk, uid)!;
    if (desk.type === FREE_DESK) {
      desks.vacate(desk, seat);
      // A free seat is given up for anyone to take. At an assigned desk the seat stays the
      // player's and only the readiness goes; if there was none, nothing is stored or told.
      this.tell(desk, 'cls/desk/leave', { index: seat.seat });
    } else if (seat.ready) this.sit(desk, { ...seat, ready: 0 }, 'cls/desk/ready');
  }

  /**
   * An assigned desk cannot wait for somebody who has left, so it goes as a whole. Desks of the
   * user's other classes and desks in play are left alone.
   */
  private leaveClass(cid: number, uid: number) {
    for (const desk of this.parts.desks.waitingWith(uid).filter((one) => one.cid === cid)) {
      if (desk.type === FREE_DESK) this.withdraw(desk, uid);
      else this.destroy(desk);
    }
  }

  private follow({ serverid, settings, stones }: Game) {
    const desk = this.parts.desks.inRoom(serverid);
    const detail = getDeskDetail(stones, settings.boardsize);
    // Every move in any game comes here. Games without a desk are passed over, and so are moves
    // that leave the detail the same, which spares the class a notice for each stone.
    if (!desk || desk.detail === detail) return;
    this.parts.desks.save({ ...desk, detail });
    this.tell(desk, 'cls/desk/update', { status: desk.status, detail });
  }

  private clear({ serverid }: Game) {
    const desk = this.parts.desks.inRoom(serverid);
    if (!desk) return;
    // The row goes first; the notice is made from the copy read above, with the last detail
    // stored.
    this.parts.desks.remove(desk);
    this.tell(desk, 'cls/desk/update', { status: desk_state.desk_state_over, detail: desk.detail });
  }

  private tell<Event extends ClassEvent>({ id, cid }: Desk, type: Event, change: Omit<ClassNotices[Event], '_id'>) {
    // TypeScript cannot tie the generic `type` to its `jv` here, hence the cast; the signature
    // checks the fields of each call instead.
    const notice = { type, clsid: cid, jv: { _id: String(id), ...change } };
    return this.parts.notices.announce(notice as ClassNotice);
  }
}
