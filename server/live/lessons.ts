import {
  applyOperation,
  chat_type,
  isCreator,
  LARGEST_ITEM,
  live_status,
  makeBoard,
  newLesson,
  OVERTIME_MINUTES,
  withInfo,
} from '@/live';
import type { Lesson, Operation } from '@/live';
import { type DataObject, LiveRoomEndNotify, LiveRoomInfo, LiveRoomStartNotify } from '@/protocol';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { Listeners } from '../core/listeners';
import { readStored } from '../core/migrations';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import { forgetAnswersAbout } from '../core/wishes';
import type { Rooms } from '../rooms/rooms';
import { parseServerId } from '../rooms/serverId';
import { LessonTables, type Plan, type StoredLesson } from './tables';

export const LIVE_SERVER = 'live@online1#gs';

/** Seconds past its end for which a lesson can still be looked at. */
const AFTERMATH = 24 * 3600;
/** Seconds after its start in which a lesson ends as if it had never been held: it was started by a slip. */
const SLIP = 5 * 60;
/** Bytes of the load list and of the games in the chat. */
const LARGEST_LESSON = 10 * LARGEST_ITEM;

export const idOf = (lesson: Lesson) => lesson.info._roomid;

/**
 * The lessons from their scheduling until a day after their end. The file holds them as their members see them; one is
 * in memory only while somebody is in it.
 */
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
    for (const stored of this.tables.unswept()) {
      this.open(stored);
      // An older version kept them all.
      this.gather(stored.id);
    }
  }

  create(plan: Plan): Lesson {
    if (plan.price) tellUser(this.school, plan.creator, { coin: this.accounts.charge(plan.creator, plan.price) });
    const stored = this.tables.add(plan);
    this.school.wishes.noteMade(`lesson ${stored.id}`);
    return this.open(stored);
  }

  get(id: number): Lesson | undefined {
    return this.states.get(id) ?? this.read(id);
  }

  /** Those that aren't over, without their boards where nobody is present. */
  coming(): Lesson[] {
    return this.tables.unswept().flatMap((stored) => (stored.ended ? [] : this.glimpse(stored)));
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
    if (lesson.users.length) this.states.set(idOf(lesson), lesson);
    else this.states.delete(idOf(lesson));
    return lesson;
  }

  tell({ users }: Lesson, packet: DataObject, except?: number) {
    const listeners = users.map(({ _user }) => _user._id).filter((uid) => uid !== except);
    this.school.pushAll(listeners, packet);
  }

  /** Applies an operation that may pass, and stores it for a restart. */
  apply(lesson: Lesson, operation: Operation): Lesson {
    this.tables.addOperation(idOf(lesson), operation);
    const after = this.set(applyOperation(lesson, operation)!.lesson);
    this.gather(idOf(lesson));
    return after;
  }

  /** Refuses what has just made a lesson too large. What students send leaves half of it to their teacher. */
  checkSize(lesson: Lesson, sender: number) {
    const items = lesson.loadList?.reduce((sum, { data }) => sum + data.length, 0) ?? 0;
    const bytes = items + this.tables.bytesOfLines(idOf(lesson), chat_type.sgf);
    if (bytes > LARGEST_LESSON / (isCreator(lesson, sender) ? 1 : 2)) throw refused('课堂资料已满');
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
    forgetAnswersAbout(this.school.db, `lesson ${id}`);
    const wasHeld = began && this.school.clock.seconds() > began + SLIP;
    if (price && !wasHeld) tellUser(this.school, creator, { coin: this.accounts.pay(creator, price) });
    this.tell(lesson, new LiveRoomEndNotify(false, { _roomid: id, _reason }));
    this.ends.tell(this.restate(lesson));
  }

  private open(stored: StoredLesson): Lesson {
    this.setDeadline(stored);
    this.openings.tell(stored.id);
    return this.glimpse(stored);
  }

  private glimpse(stored: StoredLesson): Lesson {
    return this.states.get(stored.id) ?? newLesson(infoOf(stored));
  }

  private read(id: number): Lesson | undefined {
    const stored = this.tables.get(id);
    if (!stored || stored.swept) return undefined;
    let lesson = readStored(this.tables.state(id) ?? '{}', newLesson(infoOf(stored)));
    lesson.board = makeBoard(lesson.board.size, lesson.board);
    for (const operation of this.tables.operations(id)) lesson = applyOperation(lesson, operation)?.lesson ?? lesson;
    return lesson;
  }

  /** Writes the state down once many operations wait, so that it is soon read again, however long the lesson. */
  private gather(id: number) {
    if (!this.tables.areOperationsMany(id)) return;
    this.tables.keepState(id, JSON.stringify({ ...this.get(id), info: undefined, users: undefined }));
  }

  /** After its row has changed. */
  private restate(lesson: Lesson): Lesson {
    const stored = this.tables.get(idOf(lesson))!;
    this.setDeadline(stored);
    return this.set(withInfo(lesson, infoOf(stored)));
  }

  private setDeadline({ id, start, began, ended, duration }: StoredLesson) {
    const due = ended ? ended + AFTERMATH : (began || start) + duration + OVERTIME_MINUTES * 60;
    const lesson = () => this.glimpse(this.tables.get(id)!);
    const step = () => (ended ? this.close(id) : this.end(lesson(), began ? '下课时间已到' : '老师没有开课'));
    this.deadlines.get(id)?.();
    this.deadlines.set(id, this.school.at(due * 1000, step));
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
