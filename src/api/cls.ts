/**
 * Classes and their desks. Where a call changes a class, the `data` of its reply is the JSON text of the notice that the
 * other members get.
 */
import type { HTTPClassRankAck } from '@/protocol';
import type {
  ClassEntry,
  ClassGame,
  ClassInfo,
  ClassMember,
  ClassMessage,
  ClassPlayer,
  ClassTexts,
  ClsRankType,
} from '@/school';
import { request, type ApiReply } from './base';
import { get, post, postAsUser } from './verbs';

export type ClassChange = ApiReply<string>;

interface Board {
  rankType: ClsRankType;
  classId: number;
}

export const getClsRank = ({ rankType, classId }: Board) =>
  request<HTTPClassRankAck & Partial<ApiReply>>({
    url: 'cls/rank',
    method: 'POST',
    body: { rank_type: rankType, clsid: classId },
    responseType: 'arraybuffer',
  });

export const getClsRankDetail = ({ rankType, classId }: Board) =>
  post<ApiReply<(ClassPlayer & { score: number })[]>>('cls/rankscore/detail', {
    rank_type: rankType,
    clsid: classId,
  });

// ------------------------------------------------------------------------------------------------ classes and members

export const getClsInfo = (clsid: number) => get<ApiReply<ClassInfo>>('cls/info', { clsid });

/** `teachers` and `students` stand in the reply itself. */
export const getClsMember = (clsid: number) =>
  get<ApiReply & { teachers: ClassMember[]; students: ClassMember[] }>('cls/members', { clsid });

export const getUserClassList = () => postAsUser<ApiReply<ClassEntry[]>>('user/cls/list');

interface ListPart {
  classId: number;
  count: number;
  /** how many entries are there already */
  skipLength: number;
}

export const getClsMsgList = ({ classId, count, skipLength }: ListPart) =>
  postAsUser<ApiReply<ClassMessage[]>>('cls/msglist', {
    clsid: classId,
    count,
    skip: skipLength,
  });

export const getClsRecordList = ({ classId, count, skipLength }: ListPart) =>
  postAsUser<ApiReply<{ zhanji_result: ClassGame[]; user_list: ClassPlayer[] }>>('cls/zhanji', {
    clsid: classId,
    count,
    skip: skipLength,
  });

interface Membership {
  classId: number;
  userId: number;
}

export const addMemberOrTeacher = ({ classId, userId, isTeacher }: Membership & { isTeacher: boolean }) =>
  postAsUser<ClassChange>('cls/user/add', { clsid: classId, uid: userId, teacher: isTeacher });

/** Leaves the class, or removes another member from it. */
export const userExitClass = ({ classId, userId }: Membership) =>
  postAsUser<ClassChange>('cls/user/del', { clsid: classId, uid: userId });

interface ClassNickname {
  newNickName: string;
  classId: number;
  classUserId: number;
}

export const modifyUserClassName = ({ newNickName, classId, classUserId }: ClassNickname) =>
  postAsUser<ClassChange>('cls/modify/nick', { nick: newNickName, clsid: classId, uid: classUserId });

export const clsCreateClass = ({ name, desc, loc }: Omit<ClassTexts, 'notice'>) =>
  postAsUser<ClassChange>('cls/create', { name, desc, loc });

export const clsModifyClass = ({ classId, updatePart }: { classId: number; updatePart: Partial<ClassTexts> }) =>
  postAsUser<ClassChange>('cls/modify', { clsid: classId, ...updatePart });

export const clsDisbandClass = ({ classId }: { classId: number }) =>
  postAsUser<ClassChange>('cls/del', { clsid: classId });

/** Makes it the active class; the reply's `data` is the JSON text of the user's class ids in their new order. */
export const clsExchangeClass = ({ classId }: { classId: number }) =>
  postAsUser<ApiReply<string>>('user/cls/exchange', { clsid: classId });

// -------------------------------------------------------------------------------------------------------------- desks

interface NewDesk {
  classId: number;
  /** 0: anybody may sit down; 1: for the two members in `uids` */
  type: number;
  uids: number[];
  /** the planned start in Unix seconds, 0 for none */
  dyTime: number;
  /** the game's settings string */
  cfg: string;
}

export const clsCreateDesk = ({ classId, type, uids, dyTime, cfg }: NewDesk) =>
  postAsUser<ClassChange>('cls/create/desk', { clsid: classId, type, dytime: dyTime, uid: uids, cfg });

/** Takes a seat (0 or 1) and is ready at once. */
export const clsDeskEnter = ({ deskId, index }: { deskId: string; index: number }) =>
  postAsUser<ClassChange>('cls/desk/enter', { deskid: deskId, isReady: 1, index });

export const clsDeskReady = ({ deskId, isReady }: { deskId: string; isReady: boolean }) =>
  postAsUser<ClassChange>('cls/desk/ready', { deskid: deskId, ready: isReady });

export const clsDestroyDesk = (deskid: string) => postAsUser<ClassChange>('cls/destory/desk', { deskid });
