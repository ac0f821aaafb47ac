/*
 * Builds the parts that run the rooms and their games, and connects them. Each part receives the
 * ones made before it, so the order of construction follows their dependencies. Games left from
 * the last run are reopened at the end, and the caller gets the rooms, the records and the games.
 */
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Engine } from '../engine/types';
import type { Learners } from '../learners/learners';
import { challenges } from './challenges';
import { computer } from './computer';
import { roomEntry } from './entry';
import { Estimates } from './estimates';
import { GameRecords } from './gameRecords';
import { Games } from './games';
import { operations } from './operations';
import { Referee } from './referee';
import { Rooms } from './rooms';
import { tally } from './tally';
import { timekeeper } from './timekeeper';

/** The rooms, and the games that are played in them. */
export function gameRooms(school: School, accounts: Accounts, learners: Learners, engine: Engine) {
  const rooms = new Rooms(school);
  roomEntry(school, rooms);

  // Its constructor migrates the tables that `games.reopen` reads below.
  const records = new GameRecords(school);
  const games = new Games(school, accounts, rooms, records);
  const estimates = new Estimates(school, engine);
  const referee = new Referee(school, games, estimates);
  timekeeper(school, games);
  operations(school, games, referee, estimates);
  computer(school, games, referee, engine);
  tally(school, accounts, learners, games);
  challenges(school, accounts, games, engine);

  // Comes last because reopening a table already tells the listeners of its changes. Each table
  // then goes to the referee, for a game may have stopped between its last pass and its counting.
  for (const table of games.reopen()) referee.countAfterPasses(table);
  return { rooms, records, games };
}
