/**
 * Classes and their desks. Where a call changes a class, the `data` of its reply is the JSON text of the notice that the
 * other members get.
 */
import type { ClassTexts, ClsRankType } from '@/school';
import type { Asks, Reply } from '@/wire';
import { askAsUser, get, post, postAsUser, postForPacket } from './verbs';

export type ClassChange = Reply<'cls/del'>;

interface Board {
  rankType: ClsRankType;
  classId: number;
}

export const getClsRank = ({ rankType, classId }: Board) =>
  postForPacket('cls/rank', { rank_type: rankType, clsid: classId });

export const getClsRankDetail = ({ rankType, classId }: Board) =>
  post('cls/rankscore/detail', {
    rank_type: rankType,
    clsid: classId,
  });

// ------------------------------------------------------------------------------------------------ classes and members

export const getClsInfo = (clsid: number) => get('cls/info', { clsid });

/** `teachers` and `students` stand in the reply itself. */
export const getClsMember = (clsid: number) => get('cls/members', { clsid });

export const getUserClassList = () => postAsUser('user/cls/list');

interface ListPart {
  classId: number;
  count: number;
  /** how many entries are there already */
  skipLength: number;
}

export const getClsMsgList = ({ classId, count, skipLength }: ListPart) =>
  postAsUser('cls/msglist', {
    clsid: classId,
    count,
    skip: skipLength,
  });

export const getClsRecordList = ({ classId, count, skipLength }: ListPart) =>
  postAsUser('cls/zhanji', {
    clsid: classId,
    count,
    skip: skipLength,
  });

/** Gives the notice that the message has become, and nothing when no answer comes. */
export const addClsMsg = (message: Asks<'cls/addmsg'>) => askAsUser('cls/addmsg', message, 3);

interface Membership {
  classId: number;
  userId: number;
}

export const addMemberOrTeacher = ({ classId, userId, isTeacher }: Membership & { isTeacher: boolean }) =>
  postAsUser('cls/user/add', { clsid: classId, uid: userId, teacher: isTeacher });

/** Leaves the class, or removes another member from it. */
export const userExitClass = ({ classId, userId }: Membership) =>
  postAsUser('cls/user/del', { clsid: classId, uid: userId });

interface ClassNickname {
  newNickName: string;
  classId: number;
  classUserId: number;
}

export const modifyUserClassName = ({ newNickName, classId, classUserId }: ClassNickname) =>
  postAsUser('cls/modify/nick', { nick: newNickName, clsid: classId, uid: classUserId });

export const clsCreateClass = ({ name, desc, loc }: Omit<ClassTexts, 'notice'>) =>
  postAsUser('cls/create', { name, desc, loc });

export const clsModifyClass = ({ classId, updatePart }: { classId: number; updatePart: Partial<ClassTexts> }) =>
  postAsUser('cls/modify', { clsid: classId, ...updatePart });

export const clsDisbandClass = ({ classId }: { classId: number }) => postAsUser('cls/del', { clsid: classId });

/** Makes it the active class; the reply's `data` is the JSON text of the user's class ids in their new order. */
export const clsExchangeClass = ({ classId }: { classId: number }) =>
  postAsUser('user/cls/exchange', { clsid: classId });

// -------------------------------------------------------------------------------------------------------------- desks

interface NewDesk {
  classId: number;
  /** 0: anybody may sit down; 1: for the two members in `uids` */
  type: 0 | 1;
  uids: [number, number];
  /** the planned start in Unix seconds, 0 for none */
  dyTime: number;
  /** the game's settings string */
  cfg: string;
}

export const clsCreateDesk = ({ classId, type, uids, dyTime, cfg }: NewDesk) =>
  postAsUser('cls/create/desk', { clsid: classId, type, dytime: dyTime, uid: uids, cfg });

/** Takes a seat (0 or 1) and is ready at once. */
export const clsDeskEnter = ({ deskId, index }: { deskId: string; index: 0 | 1 }) =>
  postAsUser('cls/desk/enter', { deskid: deskId, isReady: 1, index });

export const clsDeskReady = ({ deskId, isReady }: { deskId: string; isReady: boolean }) =>
  postAsUser('cls/desk/ready', { deskid: deskId, ready: isReady });

export const clsDestroyDesk = (deskid: string) => postAsUser('cls/destory/desk', { deskid });
