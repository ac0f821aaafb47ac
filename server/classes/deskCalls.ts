/*
 * Checks what members ask of the desks and passes it on: new desks are stored and announced here,
 * the rest goes to `DeskGames`. Requests about an existing desk go through `waitingDesk`, which
 * settles existence, right and status in that order. Sitting down and changing readiness also need
 * a player who is online and in no game.
 */
import { z } from 'zod';
import { desk_state } from '@/protocol';
import { ASSIGNED_DESK, type ClassDeed, deskCfg, FREE_DESK, stringToMap, WinType } from '@/school';
import { flag, text, whole } from '../core/calls';
import { misfit, refused } from '../core/refusal';
import { readGameSettings } from '../rooms/gameSettings';
import { noRight } from './classes';
import { DeskGames } from './deskGames';
import type { ClassParts } from './parts';

const MOST_DESKS = 30;

const ofDesk = z.object({ deskid: text(20) });
/**
 * `uid` names the players by seat and is read for an assigned desk only; a free desk ignores it.
 */
const newDesk = z.object({
  clsid: whole,
  type: z.literal([FREE_DESK, ASSIGNED_DESK]),
  uid: z.tuple([whole, whole]).default([0, 0]),
  dytime: z.uint32().default(0),
  cfg: text(300),
});

/** What members may ask of the desks. */
export function deskCalls(parts: ClassParts) {
  const { school, classes, notices, desks } = parts;
  const deskGames = new DeskGames(parts);

  function waitingDesk(id: string, uid: number, deed: ClassDeed) {
    const desk = desks.get(id);
    if (!desk) throw refused('棋局不存在');
    classes.permit(desk.cid, uid, deed);
    // Once a game has begun, the desk can be neither removed nor entered by request; it goes when
    // the game ends.
    if (desk.status !== desk_state.desk_state_none) throw refused('棋局已经开始');
    return desk;
  }

  function checkFreeToPlay(uid: number) {
    if (!school.sessionOf(uid)) throw refused('你已离线，请重新连接');
    if (school.seats.has(uid)) throw refused('你正在对弈中');
  }

  school.api('cls/create/desk', { body: newDesk, once: 'making' }, ({ uid, body }) => {
    const { cid } = classes.permit(body.clsid, uid, 'takePart');
    // The desk stores `deskCfg(settings)`, made from the settings as read, and not the text that
    // the app sent.
    const { settings } = readGameSettings(body.cfg);
    // A challenge without stones to capture becomes a game for territory; a desk is refused.
    if (Number(stringToMap(body.cfg).wintype) === WinType.captures && settings.chicount === 0) throw misfit();
    const players = body.type === ASSIGNED_DESK ? body.uid : [];
    // A set drops duplicates: for [5, 5] its size 1 is less than 2, so the desk is refused. The
    // empty list of a free desk passes this check and the next one.
    if (new Set(players).size < players.length) throw refused('双方不能是同一人');
    if (!players.every((player) => classes.roleOf(cid, player))) throw refused('对方不是班级成员');
    // Running desks count too. With 29 desks one more is allowed, with 30 none.
    if (desks.of(cid).length >= MOST_DESKS) throw refused(`一个班级最多有${MOST_DESKS}个棋局`);

    const desk = desks.add({ cid, type: body.type, cfg: deskCfg(settings), dytime: body.dytime });
    // The position in `uid` becomes the seat. Nobody is ready yet, so no game can begin from this
    // call.
    players.forEach((player, seat) => desks.take(desk, { seat, uid: player, ready: 0 }));
    return notices.announce({ type: 'cls/create/desk', clsid: cid, jv: desks.describe(desk) });
  });

  school.api('cls/destory/desk', { body: ofDesk, once: 'removing' }, ({ uid, body }) =>
    deskGames.destroy(waitingDesk(body.deskid, uid, 'deleteDesk')),
  );

  school.api('cls/desk/enter', { body: ofDesk.extend({ index: z.literal([0, 1]) }) }, ({ uid, body }) => {
    // Told before the checks, so the listeners hear of it even when the request is then refused.
    school.beginnings.tell(uid);
    const desk = waitingDesk(body.deskid, uid, 'takePart');
    checkFreeToPlay(uid);
    // Whoever asks again for the own seat never learned of it.
    const own = desks.seatOf(desk, uid);
    // The own seat with the same index passes both checks and is taken once more, which gives the
    // app the notice it missed.
    if (own && own.seat !== body.index) throw refused('已经坐下!');
    if (!own && desks.seatsAt(desk).some(({ seat }) => seat === body.index)) throw refused('这个座位已经有人了');
    return deskGames.sit(desk, { seat: body.index, uid, ready: 1 }, 'cls/desk/enter');
  });

  school.api('cls/desk/ready', { body: ofDesk.extend({ ready: flag }) }, ({ uid, body }) => {
    // Only getting ready counts as a beginning; taking it back does not.
    if (body.ready) school.beginnings.tell(uid);
    const desk = waitingDesk(body.deskid, uid, 'takePart');
    const seat = desks.seatOf(desk, uid);
    // Being a member is not enough: readiness belongs to whoever has a seat at this desk.
    if (!seat) throw noRight();
    checkFreeToPlay(uid);
    return deskGames.sit(desk, { ...seat, ready: Number(body.ready) }, 'cls/desk/ready');
  });
}
