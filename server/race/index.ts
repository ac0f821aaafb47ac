import type { Accounts } from '../accounts/accounts';
import { remoteConfigOf } from '../config/remoteConfig';
import type { School } from '../core/school';
import type { Queue } from '../matching/queue';
import type { Games } from '../rooms/games';
import type { Rooms } from '../rooms/rooms';
import { Knockout } from './knockout';
import { PointsRace } from './pointsRace';
import { raceCalls } from './raceCalls';
import { RaceRoom } from './raceRoom';
import { schedule } from './schedule';
import { Weeks } from './weeks';

interface Needs {
  accounts: Accounts;
  rooms: Rooms;
  games: Games;
  queue: Queue;
}

/** The weekly race: games for points on six evenings, and a knockout on Sunday. */
export function weeklyRace(school: School, { accounts, rooms, games, queue }: Needs): Weeks {
  const weeks = new Weeks(school, accounts);
  const room = new RaceRoom(school, rooms, weeks);
  const parts = { school, accounts, games, weeks, room, config: remoteConfigOf(school.settings) };
  const points = new PointsRace(parts, queue);
  const knockout = new Knockout(parts, rooms);
  raceCalls(parts, points, knockout);
  schedule(parts, points, knockout);
  return weeks;
}
