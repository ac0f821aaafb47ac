import { createHash } from 'node:crypto';
import { stoneCountOf } from '@/go';
import { type DataObject, EnterRoomNotify, OnlineInfoNotify, TalkNotify, type TalkReq } from '@/protocol';
import { aiUid } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { Listeners } from '../core/listeners';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { type Course, type Terms } from './gameCourse';
import { playerPacket, roomPacket } from './gamePackets';
import type { Rooms } from './rooms';
import type { Game, Room } from './types';

/** What all tables share. */
export interface House {
  school: School;
  accounts: Accounts;
  rooms: Rooms;
  /** A table's course has changed. */
  changes: Listeners<[table: Table, before: Course]>;
}

/** Long enough for every phrase that the rooms offer. */
const LONGEST_TALK = 100;

/** A password is kept as a digest that fits its own game alone. */
export const passwordDigest = (globalid: string, password: string) =>
  password && createHash('sha256').update(`${globalid}:${password}`).digest('hex');

/** The room of one game: who is in it, and the game's course as it stands. */
export class Table implements Room {
  readonly serverid: string;
  readonly seated: readonly number[];

  constructor(
    readonly house: House,
    readonly terms: Terms,
    private current: Course,
  ) {
    this.serverid = terms.serverid;
    this.seated = terms.players.filter((uid) => uid !== aiUid);
  }

  get course(): Course {
    return this.current;
  }

  /** The game as other features see it now. */
  get game(): Game {
    return { ...this.terms, began: this.course.began, stones: stoneCountOf(this.course.record) };
  }

  change(changes: Partial<Course>) {
    const before = this.current;
    this.current = { ...before, ...changes };
    this.house.school.onRollback(() => (this.current = before));
    this.house.changes.tell(this, before);
  }

  /** -1 for who only watches. */
  seatOf(uid: number): number {
    return this.terms.players.indexOf(uid);
  }

  tell(packet: DataObject, except?: number) {
    this.house.rooms.tell(this, packet, except);
  }

  /** To one player, if that one is in the room. */
  tellSeat(seat: number, packet: DataObject) {
    const uid = this.terms.players[seat];
    if (this.house.rooms.placeOf(uid) === this) this.house.school.push(uid, packet);
  }

  /** The app recognises the two texts about the password. */
  admit(uid: number, said: string | undefined) {
    const { school } = this.house;
    school.beginnings.tell(uid);
    const { globalid, password } = this.terms;
    if (password && said === undefined) throw refused('需要密码');
    const isRight = () => password === passwordDigest(globalid, said!);
    if (password && !school.budget.guess(school.sessionOf(uid)!, isRight)) throw refused('密码错误');
  }

  welcome(uid: number): DataObject {
    return roomPacket(this, uid);
  }

  entered(uid: number, wasHere: boolean) {
    if (!wasHere) this.notePresence(uid, true);
  }

  left(uid: number) {
    this.notePresence(uid, false);
  }

  talk(uid: number, { _type, _text }: TalkReq) {
    if (this.seatOf(uid) < 0) return;
    this.tell(new TalkNotify(false, { _uid: uid, _type, _text: _text.slice(0, LONGEST_TALK) }));
  }

  private notePresence(uid: number, isHere: boolean) {
    const seat = this.seatOf(uid);
    const { began, isOver, awaySince } = this.course;
    if (seat < 0 || isOver) return;
    if (began) this.tell(new OnlineInfoNotify(false, { _pos: seat, _is_online: isHere }), uid);
    else if (isHere) this.tell(new EnterRoomNotify(false, { _info: playerPacket(this, seat) }), uid);
    const since = isHere ? undefined : this.house.school.clock.now();
    this.change({ awaySince: awaySince.map((former, at) => (at === seat ? since : former)) });
  }
}
