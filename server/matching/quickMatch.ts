import { z } from 'zod';
import { ErrorCode } from '@/protocol';
import { aiUid, calcExpLevel, matchedSettings, quickRooms } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { whole } from '../core/calls';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import type { Games } from '../rooms/games';
import { type Line, matchingTimeout, type Queue } from './queue';

/** A game with whoever waits for the same board. */
export function quickMatch(school: School, accounts: Accounts, games: Games, queue: Queue) {
  const lines = quickRooms.map((room): Line => ({
    patience: 60,
    hasOwl: true,
    pair(first, second) {
      const aiLevel = second === aiUid ? calcExpLevel(accounts.get(first)!.exp) : undefined;
      games.sendIn(games.start(first, second, matchedSettings(room, aiLevel), { keys: { pipei: 1 } }));
    },
    sendAway: (uid) => school.push(uid, matchingTimeout()),
  }));

  school.api('new/playchess/enter', { body: z.object({ roomId: whole }) }, ({ uid, body }) => {
    const line = lines[body.roomId];
    if (!line) throw new Refusal(ErrorCode.error_room_not_exist);
    queue.join(uid, line);
    return { errcode: 0 };
  });

  // The race's matching view closes by this call too.
  school.api('new/playchess/cancel', {}, ({ uid }) => {
    if (!queue.leave(uid) && school.seats.has(uid)) throw new Refusal(ErrorCode.error_player_is_gaming, '对局已经开始');
    return { errcode: 0 };
  });
}
