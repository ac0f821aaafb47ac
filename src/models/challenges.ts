/** Challenges to other learners and to the AI, and what holds incoming ones off. */
import { refuseChallengeOrNot } from '@/api/users';
import { conn, type ReplyHandler } from '@/api/conn';
import { getConnectGSServer } from '@/platform/config';
import { ChallengeReq, type CommonAck, ErrorCode, PacketType, type UserInfo } from '@/protocol';
import { aiUid, calcExpLevelString, configured, courseGameSettings, type CourseRecord } from '@/school';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import { coverChange, coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { getShortStr } from '@/utils/texts';
import { startTimer } from '@/utils/timers';
import { type Dialogs, dialogs } from './dialogs';
import { completeLeftGame, isOnPath } from './lessonGame';
import { getUserInfo } from './ownRecord';
import { enterOwnGame, userEnterRoom } from './rooms';
import { dispatch, getState } from './state';

export { getReceivedCfg, toCfg } from '@/school';

const CHALLENGING = '发起挑战';

/** Challenges open with this lesson. */
export const firstGameLesson = () => configured(Appcfg, 'aipklimit');

/** Whoever still sits in a game is told its address and taken back there; other refusals are shown. */
export function onChallengeRefused(ack: CommonAck): void {
  const isSeated = ack._error === ErrorCode.error_player_is_gaming && ack._errmsg.includes('gs://');
  if (isSeated) enterOwnGame({ serverId: ack._errmsg });
  else showErrorToast(ack);
}

type Withdraw = ReturnType<Dialogs['showChallenge']>;

/** By user, what takes away the dialog with that user's challenge. Once it is answered, that does nothing. */
const received = new Map<number, Withdraw>();

/** As on the server, only the latest challenge between two users waits for an answer; the earlier one gets none. */
export function replaceChallenge(opponent: number, withdraw?: Withdraw): void {
  received.get(opponent)?.();
  received.set(opponent, withdraw);
}

/**
 * Challenges a user, or the AI (user 1). False when that failed, true when the opponent has been asked. A game against the
 * AI opens by itself: the promise then never settles, nor when the screen has moved on. `pause`: seconds for which the
 * opponent's agreement is held back.
 */
export function startBattle(uid: number, _cfg: string, _reason = '', successText = '', pause = 0): Promise<boolean> {
  return new Promise((resolve) => {
    const request = new ChallengeReq(true, { _from_uid: getUserInfo()._id, _to_uid: uid, _cfg, _reason });
    const onReply: ReplyHandler = (ack, isWanted) => {
      if (!isWanted) return;
      if (ack._error) {
        resolve(false);
        onChallengeRefused(ack);
      } else if (uid !== aiUid) {
        replaceChallenge(uid);
        if (pause > 0) startTimer(pause, conn.hold([PacketType.challenge_agree_notify]));
        resolve(true);
        if (successText) showToast(successText);
      }
    };
    conn.request(request, onReply, CHALLENGING);
  });
}

type Opponent = Pick<UserInfo, '_id' | '_serverid' | '_nickname' | '_exp'>;

export type Named = Pick<UserInfo, '_nickname' | '_exp'>;

const nameWithLevel = ({ _nickname, _exp }: Named, between: string) =>
  getShortStr(_nickname, 9) + between + calcExpLevelString(_exp);

/** What the challenge dialog says of the opponent. */
export const challengeLine = (opponent: Named) => `向【${nameWithLevel(opponent, ' ')}】发起挑战`;

/** Sends what the challenge dialog has handed back. */
export function sendChallenge(uid: number, settings: string, pause = 0): void {
  const reason = `[${nameWithLevel(getUserInfo(), ',')}]向你发起挑战!`;
  void startBattle(uid, settings + getConnectGSServer(), reason, '发起挑战成功，等待对方应战!', pause);
}

/** Watches the game of a user who plays, else challenges that user. */
export function playChallenge(opponent: Opponent, done?: () => void): void {
  if (opponent._serverid) {
    void userEnterRoom({ serverId: opponent._serverid, detachUid: opponent._id });
    done?.();
    return;
  }
  dialogs.showChallenge({
    reason: challengeLine(opponent),
    callback(settings) {
      if (opponent._id === getUserInfo()._id) return showToast('不能向自己发起挑战!');
      sendChallenge(opponent._id, settings);
      done?.();
    },
  });
}

/** Starts the game against the AI that ends a lesson, unless the former one turns out to be won. */
export async function xtStartAI(course: Pick<CourseRecord, 'id' | 'level'>): Promise<void> {
  if (isOnPath(course.id)) {
    const isKnown = await coverWhile(completeLeftGame(), CHALLENGING);
    if (!isKnown) return showErrorToast();
    if (!isOnPath(course.id)) return;
  }
  void startBattle(aiUid, courseGameSettings(course));
}

/** Whether a lesson goes on from its last practice to the game against the AI. */
export const openkhlxAndAi = () => true;

// ------------------------------------------------------------------------------------------------------------ refusing

const settings = () => getState().userPersistModelState;

function changeLocks(change: number): void {
  dispatch(updatePersistUserModelState({ isRefuseLockCount: settings().isRefuseLockCount + change }));
}

/** Holds incoming challenges off until the returned function is called. */
export function addRefuseLock(): () => void {
  changeLocks(1);
  let isHeld = true;
  return () => {
    if (isHeld) changeLocks(-1);
    isHeld = false;
  };
}

/** Turns the learner's own "refuse challenges" over, once the server has agreed. */
export async function operationRefuseChallengeOrNot(): Promise<void> {
  const refuse = !settings().isRefuse;
  const keep = () => dispatch(updatePersistUserModelState({ isRefuse: refuse }));
  const reply = await coverChange(refuseChallengeOrNot({ refuse }), keep);
  if (reply?.errcode !== 0) showErrorToast(reply);
}
