/** User records, the own profile and settings, board skins and tasks. */
import type { tgExercise, UserInfo } from '@/protocol';
import type { StudyFigures } from '@/school';
import { request, type ApiReply } from './base';
import { requestWaitAsync } from './http';
import { ownUser, sid } from './session';
import { get, post, postAsUser } from './verbs';

type PublicFields =
  '_id' | '_nickname' | '_photo' | '_exp' | '_coin' | '_win' | '_fail' | '_birthday' | '_serverid' | '_gate_id';

/** A user as others see them; for a user that doesn't exist there are only `errcode` 1 and `errmsg`. */
export interface UserRecord extends Pick<UserInfo, PublicFields>, Partial<ApiReply> {
  cls_id?: number;
  cls_name?: string;
  cls_desc?: string;
  /** places counted from 0: on the class's board of the week, and in the points race */
  cls_rank?: number | null;
  race_rank?: number | null;
}

/** `cls` 1 asks for the class fields too. */
export const getUserInfo = ({ userId, cls }: { userId: number; cls?: number }) =>
  request<UserRecord>({ url: 'user/userinfo', method: 'GET', params: { id: userId, cls }, retryCount: 5 });

/** The id as the user typed it. */
export const userFriendSearch = (id: number | string) => get<UserRecord>('user/userinfo', { id });

/** `win` and `fail`: the games won and lost. */
export const getUserSimpleInfo = (id: number) =>
  get<ApiReply & { win: number; fail: number }>('user/simple/info', { id });

export const refuseChallengeOrNot = ({ refuse }: { refuse: boolean }) =>
  postAsUser('user/refuse/challenge', { refuse });
export const refuseJoinClassOrNot = ({ refuse }: { refuse: boolean }) =>
  postAsUser('user/forbid/joincls', { isforbidcls: refuse });

export const postFeedback = ({ text, concat }: { text: string; concat: string }) =>
  postAsUser('feedback', { text, concat });

/** The address of a QR code's picture: with the key "teacher" the teacher's. */
export const getTeacherUrlCode = (key?: string) => get<string>('wxq_code_url', { key });

// ---------------------------------------------------------------------------------------------------- the own profile

const modifyInfo = (fields: object) => postAsUser('user/modify/info', fields);

export const modifyUserNickName = (nick: string) => modifyInfo({ nick });
/** `exp` in the reply's `data`: the new experience. */
export const modifyUserLevel = (level: number | string) => modifyInfo({ level: String(level) });
/** `photo` in the reply's `data`: the stored picture. */
export const modifyUserPhoto = (photo: string, isHd?: boolean) =>
  modifyInfo({ photo, type: isHd === true ? 'hd' : undefined });

/** The picture in base64. */
export const uploadPhoto = (imgBase: string) => postAsUser('uploadPhoto', { imgBase });
/** Back to the picture of the outside account. */
export const useThirdAvatar = () => postAsUser('user/reset/photo');

/** These three are waited for under the wait layer; they give nothing when no answer comes. */
const waitFor = (api: string) => requestWaitAsync({ api, data: { sid: sid() } });
export const unbindOutsideAccount = () => waitFor('user/unbind');
export const unbindPhoneNumber = () => waitFor('user/unbindphone');
export const deleteAccount = () => waitFor('user/unreg');

export const openTeenagerMode = (pwd: string) => postAsUser('teenager/mode/open', { pwd });
export const closeTeenagerMode = (pwd: string) => postAsUser('teenager/mode/close', { pwd });

/** `qpid`: the number of a board skin; the reply's `data` is the user's new `qpv`. */
export const setQiPan = (qpid: number) => postAsUser<ApiReply<number>>('user/qp/set', { qpid });
/** Buys the skin with coins and puts it in use. */
export const buyQiPan = (qpid: number) => postAsUser<ApiReply<number>>('user/qp/buy', { qpid });

// --------------------------------------------------------------------------------------------------- tasks and study

/** `invitorUid`: who had given the code away. */
export const sendInviteCode = (code: string) =>
  postAsUser<ApiReply & { invitorUid?: number }>('user/setinvite', { code });

/** The friends who came by the own invitation code. */
export const getTaskInviteInfo = () => postAsUser<ApiReply<{ photo: string; nick: string }[]>>('user/invite/info');

/** Claims a reward; `newValue` is the task's new entry in `taskInfo`. */
export const activityOrSystemTaskApi = ({ type, id }: { type: 'activity' | 'task'; id: number }) =>
  postAsUser<ApiReply<{ coin: number; newValue?: number | number[] }>>('user/receive/reward', { type, id });

/** One day of study. */
export interface StudyReport extends ApiReply, StudyFigures {
  /** the passed stages: course × 10 + stage */
  lesson: number[];
  day: number;
}

export const getStudyReport = () => get<StudyReport>('studyreport', { uid: ownUser()._id, sid: sid() });

/** A problem that the user has marked, and when (in Unix seconds). */
export type FavouriteProblem = tgExercise & { _vid?: string; _add_time: number };

export const userFavorite = (uid: number) => postAsUser<FavouriteProblem[]>('myfavorite', { uid });

/** The problems of a list of ids, in its order. */
export const getSubjectInfo = (body: unknown) => post<tgExercise[]>('tminfo', body);

// -------------------------------------------------------------------------------------------------------------- games

/** The global id of the user's last game in that room, empty for none. */
export const getUserBattleHistoryGlobalId = ({ serverId, userId }: { serverId: string; userId: number }) =>
  postAsUser<ApiReply<string>>('user/zhanji/globalid', { serverid: serverId, uid: userId });

/** The room's server id while the game runs, empty once it is over. */
export const userEnterWithGlobalIdApi = (globalid: string) => post<ApiReply<string>>('enter/globalid', { globalid });
