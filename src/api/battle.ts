/** Games, matching, the server's analysis of games, and reviews by a teacher. */
import { startTimer } from '@/utils/timers';
import type { Asks } from '@/wire';
import { withoutSecrets } from './secrets';
import { logValue } from './traffic';
import { get, post, postAsUser, postForPacket } from './verbs';

/** The running games, or the server's refusal with its `errcode`. */
export const getVsList = () => postForPacket('vs/list');

/** `serverid`: the room in which the user sits, empty for none. */
export const detectUserServerId = (id: number) => get('user/serverid', { id });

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
export const getXingShiInfluence = (body: Asks<'influence'>) => post('influence', body);

export const startMatchCancel = () => postAsUser('novice/cancel');
export const startMatchEnter = (roomid: number | string, gsid: string) => postAsUser('novice/enter', { roomid, gsid });
export const startMatchStart = () => postAsUser('novice/start');

export const playChessEnter = (roomId: number | string, gsid: string) =>
  postAsUser('new/playchess/enter', { roomId, gsid });
export const playChessCancel = () => postAsUser('new/playchess/cancel');

/** Black's winning chance in per mille after each move, from move 0 on; `errcode` 1: too few coins. */
export const analysisWinRate = (sgf: string) => postAsUser('ai/analysis/winrate', { sgf });

/** The best moves in the position after the record's last move, the best one first. */
export const analysisWinStart = (sgf: string) => postAsUser('ai/analysis/start', { sgf });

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
export const getReviewList = () => postAsUser('review/list');

export const deleteReviewItem = ({ reviewId, creatorId }: { reviewId: string; creatorId: number }) =>
  postAsUser('review/delete', { review_id: reviewId, creator_id: creatorId });
