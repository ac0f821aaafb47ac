import { conn, type ReplyHandler } from '@/api/conn';
import { getConnectGSServer } from '@/platform/config';
import {
  ChallengeAgreeReq,
  type ChallengeAgreeNotify,
  type ChallengeNotify,
  ChallengeReq,
  type CommonAck,
} from '@/protocol';
import { getReceivedCfg, toCfg, turnPostype } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { showErrorToast, showToast } from '@/utils/feedback';
import { strMapFromPatch } from '@/utils/settingsText';
import { getShortStr } from '@/utils/texts';
import { firstGameLesson, onChallengeRefused, replaceChallenge } from '../challenges';
import { dialogs } from '../dialogs';
import { getUserInfo } from '../ownRecord';
import { enterOwnGame } from '../rooms';
import { isLoggedIn } from '../session';
import { playAudio } from '../sounds';
import { getState } from '../state';

/** Both players learn the room in which their game begins. */
export function onChallengeAnswer({ _is_agree, _reason }: ChallengeAgreeNotify): void {
  if (_is_agree) enterOwnGame({ serverId: _reason, isShowTipBox: false });
  else showToast(_reason || '不好意思,下次再约!');
}

const ownName = () => getShortStr(getUserInfo()._nickname, 9);

/** Whoever is logged out answers nobody. */
export function challengeAgree(_from_uid: number, _to_uid: number, _is_agree: boolean): void {
  if (!isLoggedIn()) return;
  const _reason = _is_agree ? '' : `${ownName()}拒绝了你,不好意思,下次在约!`;
  const onReply = (reply: CommonAck) => reply._error && showErrorToast(reply);
  conn.request(new ChallengeAgreeReq(true, { _to_uid, _from_uid, _is_agree, _reason }), onReply);
}

/** Beginners, and whoever must not be interrupted, don't even see a challenge. */
function isHeldOff(): boolean {
  const { studyInfo, userPersistModelState } = getState();
  return studyInfo.index < firstGameLesson() || userPersistModelState.isRefuseLockCount > 0 || Boolean(Appcfg.hideVs);
}

export function onChallenge({ _from_uid, _to_uid, _reason, _cfg }: ChallengeNotify): void {
  if (isHeldOff()) return challengeAgree(_from_uid, _to_uid, false);

  playAudio('x_duiyi_yrxnfqtz.mp3');
  const settings = strMapFromPatch(_cfg, '|', '=');
  const { freetime, postype, sec, boardsize, wintype, handicap, chicount } = settings;
  const received = toCfg(freetime, postype, sec, boardsize, wintype, handicap, chicount);
  const withdraw = dialogs.showChallenge({
    isPassive: true,
    isReceived: true,
    reason: _reason,
    ctg: { ...settings, postype: String(turnPostype(postype)) },
    callback(chosen, choice) {
      if (choice === 0) challengeAgree(_from_uid, _to_uid, false);
      else if (choice === 2 && getReceivedCfg(chosen) === received) challengeAgree(_from_uid, _to_uid, true);
      else if (choice === 2) offerInReturn(_from_uid, _to_uid, chosen);
    },
  });
  replaceChallenge(_from_uid, withdraw);
}

/** The receiver wants other settings: now it is the challenger's turn to answer. */
function offerInReturn(challenger: number, own: number, settings: string): void {
  const request = new ChallengeReq(true, {
    _from_uid: own,
    _to_uid: challenger,
    _reason: `[${ownName()}]修改了配置!`,
    _cfg: settings + getConnectGSServer(),
  });
  const onReply: ReplyHandler = (reply, isWanted) => {
    if (!isWanted) return;
    if (reply._error) return onChallengeRefused(reply);
    replaceChallenge(challenger);
    showToast('修改成功,等待对方同意...');
  };
  conn.request(request, onReply, '修改参数');
}
