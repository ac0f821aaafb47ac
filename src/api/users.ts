/** User records, the own profile and settings, board skins and tasks. */
import { wx_app_id, wx_web_appid } from '@/platform/config';
import type { Asks } from '@/wire';
import { requestAsync } from './http';
import { ownUser, sid } from './session';
import { askAsUser, get, post, postAsUser, type Patience } from './verbs';

/** `cls` 1 asks for the class fields too. */
export const getUserInfo = ({ userId, cls }: { userId: number; cls?: number }) =>
  get('user/userinfo', { id: userId, cls }, { retryCount: 5 });

/** Asks once. The id may come as the user typed it. */
export const userFriendSearch = (id: number | string, patience?: Patience) => get('user/userinfo', { id }, patience);

/** `win` and `fail`: the games won and lost. */
export const getUserSimpleInfo = (id: number) => get('user/simple/info', { id });

export const refuseChallengeOrNot = ({ refuse }: { refuse: boolean }) =>
  postAsUser('user/refuse/challenge', { refuse });
export const refuseJoinClassOrNot = ({ refuse }: { refuse: boolean }) =>
  postAsUser('user/forbid/joincls', { isforbidcls: refuse });

export const postFeedback = ({ text, concat }: { text: string; concat: string }) =>
  postAsUser('feedback', { text, concat });

/** The address of a QR code's picture: with the key "teacher" the teacher's. */
export const getTeacherUrlCode = (key?: 'teacher') => get('wxq_code_url', { key });

// ---------------------------------------------------------------------------------------------------- the own profile

const modifyInfo = (fields: Asks<'user/modify/info'>) => postAsUser('user/modify/info', fields);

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

/** These four give nothing when no answer comes. */
export const unbindOutsideAccount = () => askAsUser('user/unbind');
export const unbindPhoneNumber = () => askAsUser('user/unbindphone');
export const deleteAccount = () => askAsUser('user/unreg');
/** `code`: what the WeChat app gave for a sign-in. */
export const getWeChatAnswer = (code: string) =>
  requestAsync({ api: `wxapplogin?code=${encodeURIComponent(code)}&appid=${wx_app_id || wx_web_appid}` });

export const openTeenagerMode = (pwd: string) => postAsUser('teenager/mode/open', { pwd });
export const closeTeenagerMode = (pwd: string) => postAsUser('teenager/mode/close', { pwd });

/** `qpid`: the number of a board skin; the reply's `data` is the user's new `qpv`. */
export const setQiPan = (qpid: number) => postAsUser('user/qp/set', { qpid });
/** Buys the skin with coins and puts it in use. */
export const buyQiPan = (qpid: number) => postAsUser('user/qp/buy', { qpid });

// --------------------------------------------------------------------------------------------------- tasks and study

/** `invitorUid`: who had given the code away. */
export const sendInviteCode = (code: string) => postAsUser('user/setinvite', { code });

/** The friends who came by the own invitation code. */
export const getTaskInviteInfo = () => postAsUser('user/invite/info');

/** Claims a reward; `newValue` is the task's new entry in `taskInfo`. */
export const activityOrSystemTaskApi = ({ type, id }: { type: 'activity' | 'task'; id: number }) =>
  postAsUser('user/receive/reward', { type, id });

export const getStudyReport = () => get('studyreport', { uid: ownUser()._id, sid: sid() });

export const userFavorite = (uid: number, patience?: Patience) => postAsUser('myfavorite', { uid }, patience);

/** The problems of a list of ids, in its order. */
export const getSubjectInfo = (ids: string[], patience?: Patience) => post('tminfo', ids, patience);

// -------------------------------------------------------------------------------------------------------------- games

/** The global id of the user's last game in that room, empty for none. */
export const getUserBattleHistoryGlobalId = ({ serverId, userId }: { serverId: string; userId: number }) =>
  postAsUser('user/zhanji/globalid', { serverid: serverId, uid: userId });

/** The room's server id while the game runs, empty once it is over. */
export const userEnterWithGlobalIdApi = (globalid: string) => post('enter/globalid', { globalid });
