import { z } from 'zod';
import { CommonAck, DissolveReq, EnterRoomReq, ErrorCode, TalkReq } from '@/protocol';
import { text, whole } from '../core/calls';
import { Refusal, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import type { Rooms } from './rooms';

/** What every kind of room is asked: coming in, talking, dissolving, and where somebody sits. */
export function roomEntry(school: School, rooms: Rooms) {
  school.on(EnterRoomReq, (request, { uid }) => {
    // The yes goes ahead of the room and of all that happens there; a refusal takes it back with the step.
    const pid = request.get_pid();
    if (pid) school.push(uid, new CommonAck(pid, { _error: ErrorCode.error_ok }));
    rooms.enter(uid, request._user._serverid);
  });

  school.on(TalkReq, (request, { uid }) => roomOf(uid).talk(uid, request), { cost: 'chatLine' });

  school.on(
    DissolveReq,
    (_, { uid }) => {
      const room = roomOf(uid);
      if (!room.dissolve) throw new Refusal(ErrorCode.error_no_right, '没有权限');
      room.dissolve(uid);
      return succeeded();
    },
    { once: 'removing' },
  );

  school.api('user/serverid', { query: z.object({ id: whole }), reads: true }, ({ query }) => {
    return { errcode: 0, serverid: school.seats.get(query.id) ?? '' };
  });

  school.api('detachUserFromServerId', { body: seatShape }, ({ body: { uid, serverid } }) => {
    if (!rooms.get(serverid)) rooms.free(uid, serverid);
    return { errcode: 0 };
  });

  function roomOf(uid: number) {
    const room = rooms.placeOf(uid);
    if (!room) throw new Refusal(ErrorCode.error_room_not_exist, '房间不存在');
    return room;
  }
}

export const seatShape = z.object({ uid: whole, serverid: text(200) });
