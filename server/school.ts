import type { StudyRules } from '@/school';
import { Accounts } from './accounts/accounts';
import { avatarPictures } from './accounts/avatars';
import { leaving } from './accounts/leaving';
import { login } from './accounts/login';
import { OutsideAccounts } from './accounts/outsideAccounts';
import { phoneBinding, PhoneCodes } from './accounts/phoneCodes';
import { signInPages } from './accounts/signInPages';
import { userRecords } from './accounts/userRecords';
import { playedVendors } from './accounts/vendors';
import { classLife } from './classes';
import { Boards } from './classes/boards';
import { Classes } from './classes/classes';
import { remoteConfig, remoteConfigOf } from './config/remoteConfig';
import { School } from './core/school';
import { readSettings, type Settings } from './core/settings';
import { type RunningSchool, startSchool } from './core/start';
import { type Engine, openEngine } from './engine';
import { explanations } from './exercises/explanations';
import { favourites } from './exercises/favourites';
import { helpPage } from './exercises/helpPage';
import { challengeResults, LevelChallenge } from './exercises/levelChallenge';
import { problemSets } from './exercises/problemSets';
import { gifts } from './learners/gifts';
import { invitations } from './learners/invitations';
import { Learners } from './learners/learners';
import { profileEdits } from './learners/profile';
import { rewards } from './learners/rewards';
import { signIn } from './learners/signIn';
import { skins } from './learners/skins';
import { study } from './learners/study';
import { StudyDays } from './learners/studyDays';
import { studyReport } from './learners/studyReport';
import { liveLessons } from './live';
import type { Lessons } from './live/lessons';
import { AppLog } from './log/appLog';
import { Queue } from './matching/queue';
import { quickMatch } from './matching/quickMatch';
import { noviceWar } from './noviceWar';
import { officeMail } from './office';
import { updates } from './packages/updates';
import { Friends, userLists } from './people/friends';
import { runningGames } from './people/runningGames';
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
export async function openSchool(settings: Partial<Settings> = {}): Promise<OpenSchool> {
  const school = new School({ ...readSettings(), ...settings });
  const engine = openEngine(school.settings);
  try {
    const keepers = school.furnish(() => furnish(school, engine));
    const running = await startSchool(school, (sid) => keepers.accounts.ownerOf(sid));
    return { ...running, ...keepers, stop: () => running.stop().then(() => engine.close()) };
  } catch (error) {
    school.close();
    await engine.close();
    throw error;
  }
}

function furnish(school: School, engine: Engine): Keepers {
  remoteConfig(school);
  updates(school);
  const appLog = new AppLog(school);

  const accounts = new Accounts(school);
  accounts.deletions.add((uid) => appLog.forget(uid));
  const teenTime = new TeenTime(school, accounts);
  const codes = new PhoneCodes(school);
  const outside = new OutsideAccounts(school, accounts, playedVendors);
  const friends = new Friends(school);
  const classes = new Classes(school, accounts);
  const boards = new Boards(school, classes);
  login(school, {
    accounts,
    codes,
    outside,
    friendsOf: (uid) => friends.of(uid),
    classesOf: (uid) => classes.idsOf(uid),
    teenSecondsOf: (uid) => teenTime.secondsToday(uid),
  });
  phoneBinding(school, accounts, codes);
  leaving(school, accounts, outside);
  teenPasswords(school, teenTime);
  officeMail(school, accounts);
  signInPages(school, outside);
  userRecords(
    school,
    accounts,
    (uid) => boards.classOnCard(uid),
    (uid) => raceWeeks.rankOf(raceWeeks.current(), uid),
  );
  avatarPictures(school);
  userLists(school, accounts, friends);

  const learners = new Learners(school, accounts, remoteConfigOf(school.settings) as StudyRules);
  study(school, accounts, learners);
  gifts(school, learners);
  signIn(school, accounts, learners);
  rewards(school, accounts, learners);
  skins(school, accounts, learners);
  invitations(school, accounts, learners);
  profileEdits(school, accounts, learners);
  const studyDays = new StudyDays(school);

  const levelChallenge = new LevelChallenge(school);
  challengeResults(school, accounts, learners, levelChallenge);
  problemSets(school, learners);
  favourites(school);
  videos(school);
  explanations(school);
  helpPage(school);
  readAloud(school);

  const { rooms, records, games } = gameRooms(school, accounts, learners, engine);
  studyReport(school, { learners, studyDays, appLog, games });
  const reviews = gameReviews(school, accounts, records, engine);
  pastGames(school, { accounts, games, records, reviewedFor: (globalid) => reviews.doneFor(globalid) });

  const queue = new Queue(school, rooms);
  quickMatch(school, accounts, games, queue);
  noviceWar(school, { accounts, learners, rooms, games, queue });
  runningGames(school, accounts, games);
  const raceWeeks = weeklyRace(school, { accounts, rooms, games, queue });
  classLife({ school, accounts, learners, studyDays, rooms, games, classes, boards });
  const live = liveLessons({ school, accounts, classes, rooms });

  return {
    appLog,
    accounts,
    learners,
    studyDays,
    levelChallenge,
    friends,
    classes,
    boards,
    rooms,
    games,
    queue,
    raceWeeks,
    records,
    live,
    engine,
  };
}
