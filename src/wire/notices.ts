/** What the school tells by itself: the records inside three of its pushes, which carry them as JSON text. */
import type { ClassDesk, ClassEntry, ClassMember, ClassTexts, DeskMember, ExtraData, RaceRound } from '@/school';

/** What has changed of the own data, in `UpdateUserInfoNotify`: new totals, but `addCoin` and `newEmail` tell what came on top. */
export interface UserNews {
  win?: number;
  fail?: number;
  exp?: number;
  coin?: number;
  /** whose reward the coins are; the app then shows them */
  addCoinType?: 'live' | 'race';
  addCoin?: number;
  photo?: string;
  nick?: string;
  /** one task, or one activity, a message */
  taskInfo?: ExtraData['taskInfo'];
  activityInfo?: ExtraData['activityInfo'];
  /** a task whose reward may have come within reach */
  updateTaskId?: number;
  /** free uses left, by the number of the action */
  limits?: Record<number, number>;
  novicewar?: ExtraData['novicewar'];
  newEmail?: number;
}

/** The `_data` of a `RaceOperateNotify`, by its `_type`. Learners go by their ids. */
export interface RaceNotices {
  stage_change: { round: number; stage: number };
  update_count: { enrollincnt: number; user_online: number };
  round_begin: { round: RaceRound };
  match_ready: { uid: number; ready: boolean };
  /** Unix seconds */
  ready_since: { time: number };
  pk_begin: { uid: number; globalid: string };
  pk_over: { winner: number[] };
  result_update: { result_uids: number[] };
  race_over: { result_uids: number[] };
}

interface AtDesk {
  _id: ClassDesk['_id'];
}

/** Somebody sits down at a desk, leaves it or gets ready; with both ready it names the room of their game. */
export interface SeatChange extends AtDesk, Partial<Pick<ClassDesk, 'status' | 'dytime' | 'refid'>> {
  /** the seat */
  index: number;
  user?: DeskMember | null;
  ready?: number;
}

interface OfMember {
  uid: number;
  photo: string;
}

/** The `jv` of a class event, by its name. */
export interface ClassNotices {
  'cls/create': ClassEntry;
  'cls/del': object;
  /** `mask` names the changed texts */
  'cls/modify': ClassTexts & { mask?: number };
  'cls/user/add': ClassMember & { teacher?: boolean };
  'cls/user/del': OfMember & { cnick: string };
  'cls/modify/nick': OfMember & { nick: string; oldnick: string };
  /** told by a member's own app */
  'cls/user/study': { _title: string; _desc: string; _icon: string };
  'cls/create/desk': ClassDesk;
  'cls/destory/desk': AtDesk;
  'cls/desk/enter': SeatChange;
  'cls/desk/leave': SeatChange;
  'cls/desk/ready': SeatChange;
  'cls/desk/update': AtDesk & Pick<ClassDesk, 'status' | 'detail'>;
}

export type ClassEvent = keyof ClassNotices;

/** An event in a class, in `ServerNotify` and in the answers to changes: `type` is also its name on the app's event bus. */
export type ClassNotice<Type extends ClassEvent = ClassEvent> = {
  [Event in Type]: { type: Event; clsid: number; jv: ClassNotices[Event] };
}[Type];

/** An event as the feed of its class keeps it. */
export interface ClassMessage {
  id: number;
  ctime: number;
  type: ClassEvent;
  /** `opuid`: who acted */
  jv: ClassNotice['jv'] & { opuid?: number };
}
