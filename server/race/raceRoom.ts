import { ErrorCode, RaceOperateNotify, RaceRoomInfoAck } from '@/protocol';
import { raceTiming } from '@/school';
import type { RaceNotices } from '@/wire';
import { Listeners } from '../core/listeners';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import type { Rooms } from '../rooms/rooms';
import type { Weeks } from './weeks';

const RACE_SERVER = 'race@0#gs';
const [ROOM, EXIT] = ['longconn://0', 'dislongconn'];

export const noSuchRace = () => new Refusal(ErrorCode.error_race_not_exist, '比赛不存在');

/** Who follows the race. It takes no seat, and one stays in it while playing or watching. */
export class RaceRoom {
  readonly leavings = new Listeners<[uid: number]>();
  private readonly present: StepMap<number, true>;

  constructor(
    private readonly school: School,
    rooms: Rooms,
    private readonly weeks: Weeks,
  ) {
    this.present = new StepMap(school);
    rooms.addServer(RACE_SERVER, (uid, room) => {
      if (room === ROOM) this.enter(uid);
      else if (room === EXIT) this.leave(uid);
      else throw noSuchRace();
    });
    school.onDeparture((uid) => this.leave(uid));
    school.takeovers.add((uid) => this.leave(uid));
  }

  has(uid: number): boolean {
    return this.present.has(uid);
  }

  /** By default all who are here. */
  tell<Type extends keyof RaceNotices>(_type: Type, data: RaceNotices[Type], uids = this.present.keys()) {
    const notice = new RaceOperateNotify(false, {
      _roomid: this.weeks.current().id,
      _type,
      _data: JSON.stringify(data),
    });
    this.school.pushAll(uids, notice);
  }

  tellCounts() {
    this.tell('update_count', this.counts());
  }

  tellStage() {
    const { stage, rounds } = this.weeks.current();
    this.tell('stage_change', { round: rounds.length, stage });
  }

  /** The week as it stands for each of them; by default for all who are here. */
  describeTo(uids = this.present.keys()) {
    const week = this.weeks.current();
    const info = { roomid: week.id, stage: week.stage, round: week.rounds.length, ...this.counts(), ...raceTiming };
    for (const uid of uids) {
      this.school.push(uid, new RaceRoomInfoAck(false, { ...info, isenrollin: !!this.weeks.entrant(week, uid) }));
    }
  }

  private counts() {
    return { enrollincnt: this.weeks.entrantCount(this.weeks.current()), user_online: this.present.keys().length };
  }

  private enter(uid: number) {
    const isNew = !this.has(uid);
    this.present.set(uid, true);
    this.describeTo([uid]);
    if (isNew) this.tellCounts();
  }

  private leave(uid: number) {
    if (!this.present.delete(uid)) return;
    this.leavings.tell(uid);
    this.tellCounts();
  }
}
