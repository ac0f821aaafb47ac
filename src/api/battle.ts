/** Games, matching, the server's analysis of games, and reviews by a teacher. */
import type { OnlineVSAck } from '@/protocol';
import type { ReviewRequest } from '@/school';
import { startTimer } from '@/utils/timers';
import { request, type ApiReply } from './base';
import { withoutSecrets } from './secrets';
import { logValue } from './traffic';
import { get, post, postAsUser } from './verbs';

/** The running games, or the server's refusal with its `errcode`. */
export const getVsList = () =>
  request<OnlineVSAck & Partial<ApiReply>>({ url: 'vs/list', method: 'POST', responseType: 'arraybuffer' });

/** `serverid`: the room in which the user sits, empty for none. */
export const detectUserServerId = (id: number) => get<ApiReply & { serverid: string }>('user/serverid', { id });

/** Frees the user's seat in a room that no longer exists. */
export const detachUserWithServerId = ({ serverId, userId }: { serverId: string; userId: number }) =>
  postAsUser('detachUserFromServerId', { serverid: serverId, uid: userId });

interface RoomLog {
  logType: string;
  logContent: string;
  callBack?: (reply: { errcode: 0 }) => void;
}

/** Unlike `log`, it also sends what the configuration hides. */
export function sendBattleRoomInfoToServer({ logType, logContent, callBack }: RoomLog): void {
  postAsUser('log', { type: logType, data: withoutSecrets(logContent) }).then(
    (reply) => {
      logValue('send log response is ', reply);
      if (callBack) startTimer(0, () => callBack({ errcode: 0 }));
    },
    // A lost log line is nothing to tell anybody.
    () => {},
  );
}

/** The territory estimate of a position text, or of {status, sid, data}. */
export const getXingShiInfluence = (body: unknown) => post<string | ApiReply>('influence', body);

export const startMatchCancel = () => postAsUser<ApiReply<{ status: boolean }>>('novice/cancel');
export const startMatchEnter = (roomid: number | string, gsid: string) => postAsUser('novice/enter', { roomid, gsid });
export const startMatchStart = () => postAsUser('novice/start');

export const playChessEnter = (roomId: number | string, gsid: string) =>
  postAsUser('new/playchess/enter', { roomId, gsid });
export const playChessCancel = () => postAsUser('new/playchess/cancel');

/** Black's winning chance in per mille after each move, from move 0 on; `errcode` 1: too few coins. */
export const analysisWinRate = (sgf: string) => postAsUser<number[] | ApiReply>('ai/analysis/winrate', { sgf });

export interface RecommendedMove {
  /** a column letter and a row number, or "pass" */
  move: string;
  /** the expected moves, beginning with the recommended one */
  pv: string[];
  winrate: number;
}

/** The best moves in the position after the record's last move, the best one first. */
export const analysisWinStart = (sgf: string) =>
  postAsUser<Partial<ApiReply> & { moveInfos?: RecommendedMove[] }>('ai/analysis/start', { sgf });

interface ReviewOrder {
  nick: string;
  desc: string;
  /** the game's global id */
  reviewId: string;
  payIdx: number;
}

export const createVipReview = ({ nick, desc, reviewId, payIdx }: ReviewOrder) =>
  postAsUser('review/create', { nick, desc, review_id: reviewId, pay_idx: payIdx });

export const getReviewCounts = () => get('review/waitCounts');

/** A learner's own requests; a teacher gets everybody's. */
export const getReviewList = () => postAsUser<ApiReply<ReviewRequest[]>>('review/list');

export const deleteReviewItem = ({ reviewId, creatorId }: { reviewId: string; creatorId: number }) =>
  postAsUser('review/delete', { review_id: reviewId, creator_id: creatorId });
