/*
 * Joins lessons to the rooms that users enter and leave. Each opened lesson gets a room whose
 * callbacks admit, welcome, announce and release its members, while the lesson's own state stays
 * in `lessons`. A lesson is replaced by a new value on each change, so the callbacks look it up
 * afresh and pass on what `set` returns.
 */
import { add_user, isCreator, live_status, remove_user, userOf, writeEnterReply } from '@/live';
import type { Lesson } from '@/live';
import { ErrorCode, LeaveRoomReq, LiveEnterRoomNotify, LiveLeaveRoomNotify } from '@/protocol';
import { LiveRoomStartReq, LiveUserInfo } from '@/protocol';
import { infoOf } from '../accounts/userRecords';
import { Refusal, refused, succeeded } from '../core/refusal';
import { serverIdOf } from '../rooms/serverId';
import type { Room } from '../rooms/types';
import { admit } from './admission';
import { talk } from './chat';
import { LIVE_SERVER } from './lessons';
import type { Live } from './types';
import type { Voice } from './voice';

/** Coming into a lesson and leaving it, its start and its end. */
export function lessonRooms(live: Live, voice: Voice) {
  const { school, rooms, lessons } = live;
  const roomOf = (id: number | string) => rooms.get(serverIdOf(LIVE_SERVER, id));
  rooms.addServer(LIVE_SERVER, (uid, id, password) => {
    const room = roomOf(id);
    if (!room) throw new Refusal(ErrorCode.error_room_not_exist, '课堂已结束');
    rooms.knock(uid, room, password);
  });
  lessons.openings.add((id) => rooms.open(lessonRoom(live, voice, id)));
  lessons.closings.add((id) => rooms.close(roomOf(id)!));

  school.on(LeaveRoomReq, (_, { uid }) => {
    // The same packet may come from somebody in a game. Outside a lesson it is passed over without
    // an error, so it can't take a player from the board.
    if (lessons.attendedBy(uid)) rooms.leave(uid);
  });

  school.on(LiveRoomStartReq, (_, { uid }) => {
    const lesson = taughtBy(lessons.of(uid), uid);
    if (lesson.info._status === live_status.live) throw refused('课堂已经开始');
    lessons.start(lesson);
    return succeeded();
  });
}

function taughtBy(lesson: Lesson, uid: number): Lesson {
  if (!isCreator(lesson, uid)) throw refused('没有权限');
  if (lesson.info._status === live_status.over) throw refused('课堂已结束');
  return lesson;
}

/** Nobody has a seat in it: the app would take that for a running game. */
function lessonRoom(live: Live, voice: Voice, id: number): Room {
  const { school, accounts, lessons } = live;
  // Read again at each call, since a lesson kept from an earlier call would lack later changes.
  const state = () => lessons.get(id)!;
  return {
    serverid: serverIdOf(LIVE_SERVER, id),
    seated: [],
    admit: (uid, password) => admit(live, state(), uid, password),
    welcome(uid) {
      const _user = infoOf(school, accounts, uid);
      const before = state();
      // Who is already present gets the reply again but is not added a second time, so a raised
      // hand survives a repeated entry.
      const isNew = !userOf(before, uid);
      const lesson = isNew ? lessons.set(add_user(before, new LiveUserInfo({ _user, _is_handup: false }))) : before;
      return writeEnterReply(lesson, voice.accessFor(lesson, uid));
    },
    entered(uid, wasHere) {
      if (!wasHere) lessons.tell(state(), new LiveEnterRoomNotify(false, { _user: userOf(state(), uid) }), uid);
    },
    left(uid) {
      voice.dismiss(uid);
      // The user is removed first, so the notice goes to those who remain and not to the one who
      // left.
      lessons.tell(lessons.set(remove_user(state(), uid)), new LiveLeaveRoomNotify(false, { _uid: uid }));
    },
    talk: (uid, request) => talk(live, state(), uid, request),
    dissolve(uid) {
      const lesson = taughtBy(state(), uid);
      // Only a lesson that never began gives a reason here; one that was running ends with an
      // empty text.
      lessons.end(lesson, lesson.info._status === live_status.none ? '课堂已解散' : '');
    },
  };
}
