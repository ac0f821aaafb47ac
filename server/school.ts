import type { Server } from 'node:http';
import { frontDoor } from './accounts';
import { Accounts } from './accounts/accounts';
import { userRecords } from './accounts/userRecords';
import { classLife } from './classes';
import { Boards } from './classes/boards';
import { Classes } from './classes/classes';
import { remoteConfig } from './config/remoteConfig';
import { explain } from './core/database';
import { networkOf } from './core/network';
import { School } from './core/school';
import { readSettings, type Settings } from './core/settings';
import { type RunningSchool, startSchool } from './core/start';
import { takePort } from './core/takePort.cjs';
import { type Engine, openEngine } from './engine';
import { exercises } from './exercises';
import type { LevelChallenge } from './exercises/levelChallenge';
import { learnerRecords } from './learners';
import type { Learners } from './learners/learners';
import type { StudyDays } from './learners/studyDays';
import { studyReport } from './learners/studyReport';
import { liveLessons } from './live';
import type { Lessons } from './live/lessons';
import { Friends, userLists } from './lobby/friends';
import { runningGames } from './lobby/runningGames';
import { AppLog } from './log/appLog';
import { Queue } from './matching/queue';
import { quickMatch } from './matching/quickMatch';
import { noviceWar } from './noviceWar';
import { officeMail } from './office';
import { updates } from './packages/updates';
import { weeklyRace } from './race';
import type { Weeks } from './race/weeks';
import { readAloud } from './readAloud/readAloud';
import { gameReviews } from './reviews';
import { gameRooms } from './rooms';
import type { GameRecords } from './rooms/gameRecords';
import type { Games } from './rooms/games';
import { pastGames } from './rooms/pastGames';
import type { Rooms } from './rooms/rooms';
import { teenPasswords } from './teenMode/passwords';
import { TeenTime } from './teenMode/teenTime';
import { videos } from './videos/videos';

/** What the features keep, for each other and for tests. */
export interface Keepers {
  appLog: AppLog;
  accounts: Accounts;
  learners: Learners;
  studyDays: StudyDays;
  levelChallenge: LevelChallenge;
  friends: Friends;
  classes: Classes;
  boards: Boards;
  rooms: Rooms;
  games: Games;
  queue: Queue;
  raceWeeks: Weeks;
  records: GameRecords;
  live: Lessons;
  engine: Engine;
}

export interface OpenSchool extends RunningSchool, Keepers {}

/** The whole other side of the app, in this process. Tests give a port of 0 and data in memory. */
export async function openSchool(wanted: Partial<Settings> = {}): Promise<OpenSchool> {
  try {
    return await open(new School({ ...readSettings(), ...wanted }));
  } catch (error) {
    throw explain(error);
  }
}

async function open(school: School): Promise<OpenSchool> {
  let http: Server | undefined;
  let keepers: Keepers | undefined;
  try {
    http = await takePort(school.settings);
    const { accounts, engine } = (keepers = school.furnish(() => furnish(school)));
    const running = startSchool(school, http, (sid) => accounts.ownerOf(sid));
    return { ...running, ...keepers, stop: () => running.stop().then(() => engine.close()) };
  } catch (error) {
    http?.close();
    school.close();
    await keepers?.engine.close();
    throw error;
  }
}

/** The features, each after those that it needs. */
function furnish(school: School): Keepers {
  remoteConfig(school, readAloud(school));
  updates(school);
  const people = furnishPeople(school);
  const studies = furnishStudies(school, people.accounts);
  const engine = openEngine(school.settings, (uid) => {
    if (!studies.learners.isNewcomer(uid)) return undefined;
    // Who has a ticket can ask without a connection.
    const session = school.sessionOf(uid);
    return session ? networkOf(session.request) : 'offline';
  });
  const play = furnishPlay(school, { ...people, ...studies, engine });
  const keepers = { ...people, ...studies, ...play, engine };

  // These draw on all of the above.
  const { accounts, boards, raceWeeks } = keepers;
  const raceRankOf = (uid: number) => raceWeeks.rankOf(raceWeeks.current(), uid);
  userRecords(school, accounts, (uid) => boards.classOnCard(uid), raceRankOf);
  studyReport(school, keepers);
  classLife({ school, ...keepers });
  return { ...keepers, live: liveLessons({ school, ...keepers }) };
}

/** Who belongs to the school, and with whom. */
function furnishPeople(school: School) {
  const appLog = new AppLog(school);
  const accounts = new Accounts(school);
  accounts.deletions.add((uid) => appLog.forget(uid));
  const teenTime = new TeenTime(school, accounts);
  const friends = new Friends(school);
  const classes = new Classes(school, accounts);
  const boards = new Boards(school, classes);
  frontDoor(school, accounts, {
    friendsOf: (uid) => friends.of(uid),
    classesOf: (uid) => classes.idsOf(uid),
    teenSecondsOf: (uid) => teenTime.secondsToday(uid),
  });
  teenPasswords(school, teenTime);
  officeMail(school, accounts);
  userLists(school, accounts, friends);
  return { appLog, accounts, friends, classes, boards };
}

/** What a child does alone. */
function furnishStudies(school: School, accounts: Accounts) {
  const { learners, studyDays } = learnerRecords(school, accounts);
  const levelChallenge = exercises(school, accounts, learners);
  videos(school);
  return { learners, studyDays, levelChallenge };
}

/** Games, and the ways to one. */
function furnishPlay(
  school: School,
  { accounts, learners, engine }: Pick<Keepers, 'accounts' | 'learners' | 'engine'>,
) {
  const { rooms, records, games } = gameRooms(school, accounts, learners, engine);
  const reviews = gameReviews(school, accounts, records, engine);
  pastGames(school, { accounts, games, records, reviewedFor: (globalid) => reviews.doneFor(globalid) });
  const queue = new Queue(school, rooms);
  quickMatch(school, accounts, games, queue);
  noviceWar(school, { accounts, learners, rooms, games, queue });
  runningGames(school, accounts, games);
  const raceWeeks = weeklyRace(school, { accounts, rooms, games, queue });
  return { rooms, records, games, queue, raceWeeks };
}
