import { applyOperation, live_status, newLesson, withInfo } from '@/lesson';
import type { Lesson, Operation } from '@/lesson';
import { type DataObject, LiveRoomEndNotify, LiveRoomInfo, LiveRoomStartNotify } from '@/protocol';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { Listeners } from '../core/listeners';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import type { Rooms } from '../rooms/rooms';
import { parseServerId } from '../rooms/serverId';
import { LessonTables, type Plan, type StoredLesson } from './tables';

export const LIVE_SERVER = 'live@online1#gs';

/** Seconds past its length after which a lesson ends by itself, and past its end for which it can still be looked at. */
const [OVERTIME, AFTERMATH] = [5 * 60, 24 * 3600];

export const idOf = (lesson: Lesson) => lesson.info._roomid;

/** The lessons from their scheduling until a day after their end, each as its members see it. */
export class Lessons {
  readonly tables: LessonTables;
  readonly openings = new Listeners<[id: number]>();
  readonly ends = new Listeners<[lesson: Lesson]>();
  readonly closings = new Listeners<[id: number]>();
  private readonly states: StepMap<number, Lesson>;
  private readonly deadlines: StepMap<number, () => void>;

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
    private readonly rooms: Rooms,
  ) {
    this.tables = new LessonTables(school);
    this.states = new StepMap(school);
    this.deadlines = new StepMap(school);
  }

  /** Takes up what was running; nobody is present yet. */
  reopen() {
    for (const stored of this.tables.unswept()) this.open(stored);
  }

  create(plan: Plan): Lesson {
    if (plan.price) tellUser(this.school, plan.creator, { coin: this.accounts.charge(plan.creator, plan.price) });
    return this.open(this.tables.add(plan));
  }

  get(id: number): Lesson | undefined {
    return this.states.get(id);
  }

  /** Those that aren't over. */
  coming(): Lesson[] {
    return this.states.values().filter(({ info }) => info._status !== live_status.over);
  }

  /** The lesson in which a user is now. */
  attendedBy(uid: number): Lesson | undefined {
    const address = parseServerId(this.rooms.placeOf(uid)?.serverid ?? '');
    return address?.server === LIVE_SERVER ? this.get(Number(address.room)) : undefined;
  }

  /** The same, for a request that only a member may make. */
  of(uid: number): Lesson {
    const lesson = this.attendedBy(uid);
    if (!lesson) throw refused('你不在课堂里');
    return lesson;
  }

  set(lesson: Lesson): Lesson {
    this.states.set(idOf(lesson), lesson);
    return lesson;
  }

  tell({ users }: Lesson, packet: DataObject, except?: number) {
    const listeners = users.map(({ _user }) => _user._id).filter((uid) => uid !== except);
    this.school.pushAll(listeners, packet);
  }

  /** Applies an operation that may pass, and stores it for a restart. */
  apply(lesson: Lesson, operation: Operation): Lesson {
    this.tables.addOperation(idOf(lesson), operation);
    return this.set(applyOperation(lesson, operation)!.lesson);
  }

  start(lesson: Lesson) {
    const [_roomid, time] = [idOf(lesson), this.school.clock.seconds()];
    this.tables.stamp(_roomid, 'began');
    const running = this.restate(lesson);
    this.apply(running, { key: 'microphone', value: '{"is_open":true}', uid: lesson.info._creator, time });
    this.tell(lesson, new LiveRoomStartNotify(false, { _roomid }));
  }

  end(lesson: Lesson, _reason: string) {
    const { id, began, price, creator } = this.tables.get(idOf(lesson))!;
    this.tables.stamp(id, 'ended');
    if (price && !began) tellUser(this.school, creator, { coin: this.accounts.pay(creator, price) });
    this.tell(lesson, new LiveRoomEndNotify(false, { _roomid: id, _reason }));
    this.ends.tell(this.restate(lesson));
  }

  private open(stored: StoredLesson): Lesson {
    const lesson = this.tables
      .operations(stored.id)
      .reduce((before, operation) => applyOperation(before, operation)?.lesson ?? before, newLesson(infoOf(stored)));
    this.setDeadline(stored);
    this.openings.tell(stored.id);
    return this.set(lesson);
  }

  /** After its row has changed. */
  private restate(lesson: Lesson): Lesson {
    const stored = this.tables.get(idOf(lesson))!;
    this.setDeadline(stored);
    return this.set(withInfo(lesson, infoOf(stored)));
  }

  private setDeadline({ id, start, began, ended, duration }: StoredLesson) {
    const due = ended ? ended + AFTERMATH : (began || start) + duration + OVERTIME;
    const step = () => (ended ? this.close(id) : this.end(this.get(id)!, began ? '下课时间已到' : '老师没有开课'));
    this.deadlines.get(id)?.();
    this.deadlines.set(id, this.school.after(due * 1000 - this.school.clock.now(), step));
  }

  private close(id: number) {
    this.closings.tell(id);
    this.tables.sweep(id);
    this.states.delete(id);
    this.deadlines.delete(id);
  }
}

const infoOf = (stored: StoredLesson) =>
  new LiveRoomInfo({
    _roomid: stored.id,
    _creator: stored.creator,
    _desc: stored.about,
    _fromlv: stored.fromlv,
    _tolv: stored.tolv,
    _start_time: stored.start,
    _duration: stored.duration,
    _ctime: stored.created,
    _status: stored.ended ? live_status.over : stored.began ? live_status.live : live_status.none,
    _limit: stored.seats,
    _serverid: LIVE_SERVER,
    _need_pwd: stored.password !== '',
    _real_start_time: stored.began,
    _type: stored.cid,
  });
