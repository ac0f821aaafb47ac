/** Every HTTP call by its name: what it asks, in its body or its query, and what it answers when all went well. */
import type { HTTPClassRankAck, HTTPNoviceWarRankAck, HTTPRaceRankAck, LiveListAck, OnlineVSAck } from '@/protocol';
import type {
  ClassEntry,
  ClassGame,
  ClassInfo,
  ClassMember,
  ClassPlayer,
  ClassTexts,
  ClsRankType,
  rankPeriods,
  ReviewRequest,
  TaskState,
} from '@/school';
import type { ReplaySection, ShapeVideos } from '@/school/videos';
import type { ClassMessage, ClassNotice } from './notices';
import type { FavouriteProblem, ProblemRecord, RecommendedMove, StudyDay, UserRecord, WeChatAnswer } from './records';

export interface Outcome {
  /** 0 is success, but "get_courses2" and "rn_mryl2" answer 1 then; a refusal has any other */
  errcode: number;
  /** the server's words for the user */
  errmsg?: string;
}

interface Gives<Data> extends Outcome {
  data: Data;
}

/** `data` is the JSON text of the notice that the other members get. */
type ClassChange = Gives<string>;

interface Call<Asks, Answers = Outcome> {
  asks: Asks;
  answers: Answers;
}

/** Numbers also come as they were typed. */
type Typed = number | string;
type Nothing = object;

interface OfClass {
  clsid: number;
}
interface OfMember extends OfClass {
  uid: number;
}
interface PageOfClass extends OfClass {
  count: number;
  /** how many entries are there already */
  skip: number;
}
interface OfBoard extends OfClass {
  rank_type: ClsRankType;
}
interface OfDesk {
  deskid: string;
}
interface Seat {
  uid: number;
  serverid: string;
}
interface OfRoom {
  roomid: Typed;
  /** not read */
  gsid?: string;
}

interface AccountCalls {
  /** `cls` 1 asks for the class fields too */
  'user/userinfo': Call<{ id: Typed; cls?: number }, UserRecord>;
  /** the games won and lost */
  'user/simple/info': Call<{ id: number }, Outcome & { win: number; fail: number }>;
  'user/forbid/joincls': Call<{ isforbidcls: boolean }>;
  'user/refuse/challenge': Call<{ refuse: boolean }>;
  /** one of them: a new nickname, a level or a picture's address */
  'user/modify/info': Call<
    { nick?: string; level?: string; photo?: string; type?: 'hd' },
    Gives<{ nick?: string; exp?: number; photo?: string }>
  >;
  'user/reset/photo': Call<Nothing>;
  'user/unbind': Call<Nothing>;
  'user/unbindphone': Call<Nothing>;
  'user/unreg': Call<Nothing>;
  /** the picture in base64 */
  uploadPhoto: Call<{ imgBase: string }>;
  feedback: Call<{ text: string; concat: string }>;
  /** the address of a QR code's picture */
  wxq_code_url: Call<{ key?: 'teacher' }, string>;
  wxapplogin: Call<{ code: string; appid: string }, WeChatAnswer>;
  /** gives the seconds of today that are used up */
  'teenager/mode/open': Call<{ pwd: string }, Gives<number>>;
  'teenager/mode/close': Call<{ pwd: string }>;
  appcfg: Call<Nothing, object>;
  log: Call<{ type: string; data: string }>;
}

interface LearnerCalls {
  /** both give the learner's new `qpv` */
  'user/qp/set': Call<{ qpid: number }, Gives<number>>;
  'user/qp/buy': Call<{ qpid: number }, Gives<number>>;
  /** `invitorUid`: who had given the code away */
  'user/setinvite': Call<{ code: string }, Outcome & { invitorUid: number }>;
  'user/invite/info': Call<Nothing, Gives<{ photo: string; nick: string }[]>>;
  /** `newValue` is the task's new entry in `taskInfo` */
  'user/receive/reward': Call<{ type: 'activity' | 'task'; id: number }, Gives<{ coin: number; newValue?: TaskState }>>;
  studyreport: Call<Nothing, Outcome & StudyDay>;
  /** problems to keep, and to keep no longer */
  favourite: Call<{ fav?: string[]; unfav?: string[]; vid?: Typed }>;
  myfavorite: Call<Nothing, FavouriteProblem[]>;
  /** for each problem whether it has a film, then, as the last element, the list of which ones are favourites */
  'question/explain_video': Call<{ data: string[] }, (number | number[])[]>;
  /** the problems of a list of ids, in its order */
  tminfo: Call<string[], ProblemRecord[]>;
  get_courses2: Call<{ course: string }, Gives<ProblemRecord[]>>;
  /** problems, or the id of their set */
  rn_mryl2: Call<Nothing, Gives<ProblemRecord[] | string>>;
  /** the sound in base64 */
  txt2mp3: Call<{ txt: string; sex: Typed }, Gives<string>>;
  'skill/liveplayback/video': Call<Nothing, readonly ReplaySection[]>;
  'lomra/book/wqszshcx/video': Call<Nothing, ShapeVideos>;
}

interface GameCalls {
  'vs/list': Call<Nothing, OnlineVSAck>;
  /** the room in which the user sits, empty for none */
  'user/serverid': Call<{ id: number }, Outcome & { serverid: string }>;
  /** frees a seat in a room that no longer exists */
  detachUserFromServerId: Call<Seat>;
  /** a stored game's file */
  record: Call<{ name: string }, Uint8Array>;
  /** the global id of the user's last game in that room, empty for none */
  'user/zhanji/globalid': Call<Seat, Gives<string>>;
  /** the game's room while it runs, empty once it is over */
  'enter/globalid': Call<{ globalid: string }, Gives<string>>;
  /** the owners of a position's points */
  influence: Call<string | { data: string }, string>;
  'novice/enter': Call<OfRoom>;
  'novice/start': Call<Nothing>;
  /** whether the learner still waited */
  'novice/cancel': Call<Nothing, Gives<{ status: boolean }>>;
  'novice/rank': Call<{ type: (typeof rankPeriods)[number] }, HTTPNoviceWarRankAck>;
  'new/playchess/enter': Call<{ roomId: Typed; gsid?: string }>;
  'new/playchess/cancel': Call<Nothing>;
  'race/stage0/rank': Call<{ roomid: number }, HTTPRaceRankAck>;
  /** black's winning chance in per mille after each move, from move 0 on; `errcode` 1: too few coins */
  'ai/analysis/winrate': Call<{ sgf: string }, number[]>;
  /** the best moves in the position after the record's last move, the best one first */
  'ai/analysis/start': Call<{ sgf: string }, Outcome & { moveInfos: RecommendedMove[] }>;
  /** how many wait, by price */
  'review/waitCounts': Call<Nothing, Gives<Record<string, number>>>;
  'review/create': Call<{ nick?: string; desc: string; review_id: string; pay_idx: number }>;
  /** a learner's own requests; a teacher gets everybody's */
  'review/list': Call<Nothing, Gives<ReviewRequest[]>>;
  'review/delete': Call<{ review_id: string; creator_id: number }>;
}

interface ClassCalls {
  'cls/rank': Call<OfBoard, HTTPClassRankAck>;
  'cls/rankscore/detail': Call<OfBoard, Gives<(ClassPlayer & { score: number })[]>>;
  'cls/info': Call<OfClass, Gives<ClassInfo>>;
  'cls/members': Call<OfClass, Outcome & { teachers: ClassMember[]; students: ClassMember[] }>;
  'cls/msglist': Call<PageOfClass, Gives<ClassMessage[]>>;
  'cls/addmsg': Call<OfClass & { type: string; title?: string; desc?: string; icon?: string }, Gives<ClassNotice>>;
  'cls/zhanji': Call<PageOfClass, Gives<{ zhanji_result: ClassGame[]; user_list: ClassPlayer[] }>>;
  'cls/user/add': Call<OfMember & { teacher: boolean }, ClassChange>;
  'cls/user/del': Call<OfMember, ClassChange>;
  'cls/modify/nick': Call<OfMember & { nick: string }, ClassChange>;
  'cls/create': Call<Omit<ClassTexts, 'notice'>, ClassChange>;
  'cls/modify': Call<OfClass & Partial<ClassTexts>, ClassChange>;
  'cls/del': Call<OfClass, ClassChange>;
  'user/cls/list': Call<Nothing, Gives<ClassEntry[]>>;
  /** makes it the active class; gives the JSON text of the user's class ids in their new order */
  'user/cls/exchange': Call<OfClass, Gives<string>>;
  /** `type` 0: anybody may sit down; 1: for the two members in `uid`. `dytime`: the planned start, 0 for none */
  'cls/create/desk': Call<OfClass & { type: 0 | 1; uid: [number, number]; dytime: number; cfg: string }, ClassChange>;
  'cls/destory/desk': Call<OfDesk, ClassChange>;
  'cls/desk/enter': Call<OfDesk & { index: 0 | 1; isReady?: 1 }, ClassChange>;
  'cls/desk/ready': Call<OfDesk & { ready: boolean }, ClassChange>;
}

/** For a class, or for all from one level to another. */
export type NewLesson = {
  /** Unix seconds */
  start_time: number;
  duration: number;
  desc: string;
  pwd?: string;
} & ({ type: number; limit: number } | { fromlv: number; tolv: number });

interface LessonCalls {
  /** `game`: the service that runs the lessons */
  'live/create': Call<NewLesson & { game: 'live' }>;
  /** the lessons with a password that are left this week, -1 without a limit */
  'live/leftcount': Call<Nothing, Gives<number>>;
  /** `type`: a class, or 0 for the lessons that are open to all */
  'live/list': Call<{ type?: number }, LiveListAck>;
  addUserCoin: Call<{ uid: number; idx: number }>;
  'live/appraise': Call<{ roomid: number; star: number; remark: string }>;
}

export interface Calls extends AccountCalls, LearnerCalls, GameCalls, ClassCalls, LessonCalls {}

/** May go along with every call; the school goes by the ticket that travels ahead of the body. */
interface Ticket {
  sid?: string;
  uid?: number;
}

export type CallName = keyof Calls;
export type Asks<Name extends CallName> = Calls[Name]['asks'] | (Calls[Name]['asks'] & Ticket);
export type Answers<Name extends CallName> = Calls[Name]['answers'];

/** What comes back: the answer, or the server's refusal. */
export type Reply<Name extends CallName> =
  Answers<Name> extends readonly unknown[] | string ? Answers<Name> | Outcome : Answers<Name> & Partial<Outcome>;
