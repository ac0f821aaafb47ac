import type { RankRewards } from './classes/boards';
import { courses } from './courses';
import type { ReviewPrice } from './reviews';
import { task } from './taskTable';
import { lastTeacherLesson } from './videos';

const off = false as boolean | number;

/** Every key of the configuration that a school gives the app at start, with what counts when it names none. */
export const configDefaults = {
  // The way along the lessons.
  /** number of open lessons */
  index_max: courses.length,
  /** the first lesson that may be skipped */
  payIndex: 4,
  /** where a new learner starts; 0 for one lesson before `payIndex` */
  initIndexHd: 0,
  /** accounts younger than this many days are not held back */
  age_unlimit: 3,
  /** so many lessons after the last skip are not held back */
  day_unlimit: 3,
  disableJumpToNext: off,
  /** the last lesson that a teacher has explained too */
  maxVideoTeacher: lastTeacherLesson,
  /** the last problem with a newer explanation */
  new_explain_idx: 0,
  /** false: the school has no voice to read problems aloud, so the device takes its own */
  has_voice: true,

  // Games.
  /** challenges are refused until this lesson */
  aipklimit: 5,
  /** hides games between players, and the lessons' games with them */
  hideVs: off,
  /** hides games between players too, but only together with `hideMode`: accounts here don't run out */
  onlyCourse: off,
  hideMode: off,
  /** seconds without matching for whoever has left a found opponent waiting; 0 for none */
  matchTimeout: 30,
  /** shows what players write themselves */
  showTalkBtn: off,
  /** these three hide the computer's review, the teacher's film, and the older room's review */
  hideReviewHd: off,
  hideRview: off,
  hideReview: off,

  // Coins and prizes.
  task_cost_coin: task.cost_coin,
  winRate_coin: 20,
  ai_review_coin: 5,
  reviewCoin: [] as ReviewPrice[],
  /** the price of founding a class */
  cls_creat_coin: 100,
  cls_rank: null as RankRewards | null,
  /** novices win coins too */
  novicewar_rank: off,
  /** the fees and prizes of the weekly race, the coin race and the daily race */
  race_enroll_coin: 50,
  race_enroll_coin1: 100,
  race_enroll_coin2: 200,
  race_rank: [100, 50, 30],
  race_rank_coin: [500, 300, 200],
  race_rank_money: [20, 15, 10],
  /** how points are won, in words of the school's own */
  race_jifen_rule: '',
  /** the minutes of the knockout's rounds */
  race_time: [] as number[],

  // Live lessons.
  /** the coins that a teacher can give a student */
  liveReward: [] as number[],
  /** the longest line of the chat */
  live_word_limit: 30,

  // Signing in, and what is shown.
  hide_niming_login: off,
  /** allows anonymous accounts in the browser too */
  web_niming_login: off,
  /** these three hide the sign-in with WeChat, Huawei and Apple */
  is_wx_login_hd: off,
  is_hw_login_hd: off,
  is_apple_login_hd: off,
  /** the offline edition */
  is_offline_hd: off,
  /** opens the developers' pages */
  dev_pages: off,
  /** the WeChat account at which parents reach the school */
  kefuwx: '',
  /** the last words of an invitation, and of whatever else is shared */
  share_app_desc: '',
  download_url_hd: '',

  // The device and the connection.
  /** GiB below which an Android device counts as low-memory */
  limitRAM: 2,
  http: off,
  long_url: '',
  /** the types of log lines that stay on the device */
  logHideFilter: [] as string | string[],
};

export type RemoteConfig = Partial<typeof configDefaults>;

/** Here 0 and false are answers; elsewhere they stand for the default, as a missing value does. */
const meantAsSaid: (keyof RemoteConfig)[] = ['matchTimeout', 'maxVideoTeacher', 'has_voice'];

/** What counts for a key. A list that is set but empty stays empty. */
export const configured = <Key extends keyof RemoteConfig>(config: RemoteConfig, key: Key) =>
  (meantAsSaid.includes(key) ? config[key] : config[key] || undefined) ?? configDefaults[key];
