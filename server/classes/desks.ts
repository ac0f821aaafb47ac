/*
 * Stores the desks of the classes with their seats and describes them for the app. `Desk` and
 * `Seat` objects are copies of rows: changing one has no effect until `save` or `take` writes it.
 * All lookups of desks go through `where`, which sorts by id. Rules about who may sit, and notices
 * about it, are left to the callers.
 */
import { desk_state } from '@/protocol';
import { type ClassDesk, type DeskMember, FREE_DESK } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import { forgetAnswersAbout } from '../core/wishes';
import type { Classes } from './classes';

export interface Desk {
  id: number;
  cid: number;
  /** free or assigned */
  type: number;
  cfg: string;
  /**
   * Holds what the maker of the desk asked for until the game begins, then the second at which it
   * began.
   */
  dytime: number;
  status: number;
  detail: number;
  /**
   * The `serverid` of the game's room, null until the game has started.
   */
  refid: string | null;
}

export interface Seat {
  seat: number;
  uid: number;
  /** 1 or 0 */
  ready: number;
}

const MALE = 1;
const WAITING = `status = ${desk_state.desk_state_none}`;

/** The stored desks with their seats; an empty seat has no row. */
export class Desks {
  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
    private readonly classes: Classes,
  ) {
    // Each desk goes through `remove`, so that the answers remembered about it are forgotten too.
    classes.disbandings.add((cid) => this.of(cid).forEach((desk) => this.remove(desk)));
  }

  add({ cid, type, cfg, dytime }: Pick<Desk, 'cid' | 'type' | 'cfg' | 'dytime'>): Desk {
    // `RETURNING *` brings back the id and the columns that the database filled in itself.
    const desk = this.school.db
      .prepare('INSERT INTO classDesks (cid, type, cfg, dytime) VALUES (?, ?, ?, ?) RETURNING *')
      .get(cid, type, cfg, dytime) as Desk;
    this.school.wishes.noteMade(`desk ${desk.id}`);
    return desk;
  }

  /**
   * Takes the text that the app got as `_id`; an id that matches no desk gives undefined.
   */
  get(id: string): Desk | undefined {
    return this.where('id = ?', id)[0];
  }

  of(cid: number): Desk[] {
    return this.where('cid = ?', cid);
  }

  inRoom(serverid: string): Desk | undefined {
    return this.where('refid = ?', serverid)[0];
  }

  running(): Desk[] {
    return this.where('refid IS NOT NULL');
  }

  /** The desks at which a user waits for a game. */
  waitingWith(uid: number): Desk[] {
    return this.where(`${WAITING} AND id IN (SELECT desk FROM deskSeats WHERE uid = ?)`, uid);
  }

  /**
   * Writes only what changes during a desk's life; class, type and cfg stay as they were added.
   */
  save({ id, dytime, status, detail, refid }: Desk) {
    this.school.db
      .prepare('UPDATE classDesks SET dytime = ?, status = ?, detail = ?, refid = ? WHERE id = ?')
      .run(dytime, status, detail, refid, id);
  }

  remove({ id }: Desk) {
    forgetAnswersAbout(this.school.db, `desk ${id}`);
    this.school.db.prepare('DELETE FROM classDesks WHERE id = ?').run(id);
  }

  seatsAt({ id }: Desk): Seat[] {
    return this.school.db
      .prepare('SELECT seat, uid, ready FROM deskSeats WHERE desk = ? ORDER BY seat')
      .all(id) as Seat[];
  }

  seatOf(desk: Desk, uid: number): Seat | undefined {
    return this.seatsAt(desk).find((seat) => seat.uid === uid);
  }

  take({ id }: Desk, { seat, uid, ready }: Seat) {
    // Replaces a stored row that conflicts with the new one, so the same call serves for sitting
    // down and for changing the readiness.
    this.school.db.prepare('INSERT OR REPLACE INTO deskSeats VALUES (?, ?, ?, ?)').run(id, seat, uid, ready);
  }

  vacate({ id }: Desk, { seat }: Seat) {
    this.school.db.prepare('DELETE FROM deskSeats WHERE desk = ? AND seat = ?').run(id, seat);
  }

  /** At a start nobody is there: where no game runs nobody is ready, and free desks are empty. */
  sendEverybodyHome() {
    const waiting = `SELECT id FROM classDesks WHERE ${WAITING}`;
    // Free desks lose their seat rows first; the update then reaches the seats that remain, those
    // of assigned desks.
    this.school.db.exec(`
      DELETE FROM deskSeats WHERE desk IN (${waiting} AND type = ${FREE_DESK});
      UPDATE deskSeats SET ready = 0 WHERE desk IN (${waiting})`);
  }

  listOf(cid: number): ClassDesk[] {
    return this.of(cid).map((desk) => this.describe(desk));
  }

  describe(desk: Desk): ClassDesk {
    const { id, cid, cfg, dytime, status, detail, refid } = desk;
    const taken = this.seatsAt(desk);
    // The app expects both seats by position. If only seat 1 is taken, by a ready user 9, this
    // leads to `uid` [null, member 9] and `ready` [0, 1].
    const seats = [0, 1].map((index) => taken.find(({ seat }) => seat === index));
    const uid = seats.map((seat) => (seat ? this.memberAt(cid, seat.uid) : null));
    const ready = seats.map((seat) => seat?.ready ?? 0);
    // A null `refid` becomes undefined, which JSON leaves out.
    return { _id: String(id), uid, ready, status, detail, dytime, cfg, refid: refid ?? undefined };
  }

  memberAt(cid: number, id: number): DeskMember {
    const { photo, gender } = this.accounts.get(id)!;
    // With gender 0 the parity of the id decides: 7 counts as male, 8 does not. Any other gender
    // than 0 or 1 gives false.
    return { id, cnick: this.classes.nicknameOf(cid, id), photo, male: gender ? gender === MALE : id % 2 === 1 };
  }

  /**
   * The condition becomes part of the SQL text, so it must be fixed wording from this class;
   * whatever comes from outside goes into `values`.
   */
  private where(condition: string, ...values: unknown[]): Desk[] {
    return this.school.db.prepare(`SELECT * FROM classDesks WHERE ${condition} ORDER BY id`).all(...values) as Desk[];
  }
}
