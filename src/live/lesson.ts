/** A live lesson as every member and the server hold it: one plain record that is never changed in place. */
import { LiveRoomInfo, LiveUserInfo } from '@/protocol';
import { makeBoard } from './board';
import type { LiveBoard } from './board';
import type { LoadItem } from './material';

export const live_status = { none: 0, live: 1, over: 2 } as const;

/** The bits of a right. */
export const live_right = { none: 0, alternate: 1, free: 2, audio: 4 } as const;

/** What one student at a time may do beyond the others. */
export interface Right {
  _uid: number;
  _right: number;
  /** the colour that plays first */
  _param: number;
}

export interface Lesson {
  info: LiveRoomInfo;
  /** who is present, in the order of coming */
  users: readonly LiveUserInfo[];
  right?: Right;
  board: LiveBoard;
  /** the blackboard's lines */
  board_msgs: readonly string[];
  is_microphone: boolean;
  /** the kind and the title of the material on the board */
  loadType: string;
  loadParam: string;
  /** No enter reply brings it: a member has none until it has been fetched. */
  loadList?: readonly LoadItem[];
}

export function newLesson(info: LiveRoomInfo): Lesson {
  const blackboard = { board_msgs: [], loadType: '', loadParam: '' };
  return { info, users: [], board: makeBoard(19), is_microphone: false, loadList: [], ...blackboard };
}

export const withInfo = (lesson: Lesson, change: Partial<LiveRoomInfo>): Lesson => ({
  ...lesson,
  info: new LiveRoomInfo({ ...lesson.info, ...change }),
});

export const isCreator = ({ info }: Lesson, uid: number) => info._creator === uid;

const holds = ({ right }: Lesson, uid: number, bits: number) => right?._uid === uid && (right._right & bits) !== 0;

/** Whether the teacher has let a student play, now or once there is a variation. */
export const playsByRight = (lesson: Lesson, uid: number) => holds(lesson, uid, live_right.alternate | live_right.free);

/** The main record is the teacher's alone; in a variation the holder of a right plays too. */
export function canPutNode(lesson: Lesson, uid: number): boolean {
  if (!lesson.board.is_try) return lesson.board.can_append && isCreator(lesson, uid) && lesson.right?._uid !== uid;
  return isCreator(lesson, uid) || playsByRight(lesson, uid);
}

export const canScroll = (lesson: Lesson, uid: number) => isCreator(lesson, uid) || lesson.right?._uid === uid;

/** Whose voice is heard. */
export const canSpeak = (lesson: Lesson, uid: number) =>
  isCreator(lesson, uid) ? lesson.is_microphone : holds(lesson, uid, live_right.audio);

export const userOf = ({ users }: Lesson, uid: number) => users.find(({ _user }) => _user._id === uid);

export const remove_user = (lesson: Lesson, uid: number): Lesson => ({
  ...lesson,
  users: lesson.users.filter(({ _user }) => _user._id !== uid),
});

/** Takes the place of the user's earlier row. */
export const add_user = (lesson: Lesson, user: LiveUserInfo): Lesson => ({
  ...lesson,
  users: [...remove_user(lesson, user._user._id).users, user],
});

/** The teacher has no hand to raise. A lowered hand keeps its time. */
export function set_handup(lesson: Lesson, uid: number, _is_handup: boolean, time: number): Lesson {
  const row = userOf(lesson, uid);
  if (!row || isCreator(lesson, uid)) return lesson;
  const changed = new LiveUserInfo({ ...row, _is_handup, _handup_time: _is_handup ? time : row._handup_time });
  return { ...lesson, users: lesson.users.map((other) => (other === row ? changed : other)) };
}

/** The hands of the new and the former holder fall; when the right is taken back, all do. */
export function set_right(lesson: Lesson, right?: Right): Lesson {
  const falls = ({ _user, _is_handup }: LiveUserInfo) =>
    _is_handup && (!right || _user._id === right._uid || _user._id === lesson.right?._uid);
  const users = lesson.users.map((row) => (falls(row) ? new LiveUserInfo({ ...row, _is_handup: false }) : row));
  return { ...lesson, right, users };
}

/** Whom the teacher can give the right: the raised hands and the holder, the earliest hand first. */
export const get_handup_users = ({ users, right }: Lesson) =>
  users
    .filter(({ _user, _is_handup }) => _is_handup || _user._id === right?._uid)
    .sort((one, other) => one._handup_time - other._handup_time);

/** The list as `viewer` reads it: the teacher, the holder, oneself, the others. */
export function sort_user({ users, info, right }: Pick<Lesson, 'users' | 'info' | 'right'>, viewer: number) {
  const weight = ({ _user: { _id } }: LiveUserInfo) =>
    _id === info._creator ? 3 : _id === right?._uid ? 2 : Number(_id === viewer);
  return [...users].sort((one, other) => weight(other) - weight(one));
}
