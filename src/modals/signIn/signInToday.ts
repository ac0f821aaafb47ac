import { sendBattleRoomInfoToServer } from '@/api/battle';
import { conn } from '@/api/conn';
import { dialogs } from '@/models/dialogs';
import { getState } from '@/models/state';
import {
  event_badge_change,
  eventBadge,
  getCoin,
  getSignInfo,
  getStudyInfo,
  getUid,
  playAudio,
  setCoin,
  setSign,
} from '@/models/user';
import { type CommonAck, SignAck, SignReq } from '@/protocol';
import { mapToString, signInCoins } from '@/school';
import { showErrorToast, showToast } from '@/utils/feedback';

export function signInToday() {
  if (getSignInfo(getState()).isSign) return showToast('今天已经签过到了');
  conn.request(new SignReq(true), (reply) => (reply instanceof SignAck ? onSigned(reply) : onRefused(reply)));
}

function onRefused(reply: CommonAck) {
  if (reply._errmsg === '已经签到过了') eventBadge(event_badge_change);
  showErrorToast(reply);
}

function onSigned({ _coin }: SignAck) {
  const run = setSign();
  const day = signInCoins(run);
  const coin = getCoin(getState()) ?? 0;
  const { index, subIdx, progress } = getStudyInfo();
  sendBattleRoomInfoToServer({
    logType: 'sign',
    logContent: mapToString({
      uid: getUid(),
      day,
      addcoin: _coin - coin,
      coin,
      progress: [index, subIdx, progress].join('.'),
    }),
  });
  setCoin(_coin);
  playAudio('x_getreward.mp3');
  eventBadge(event_badge_change);
  dialogs.showCoins({ txt: `连续签到${run}天,获得奖励`, day_coin: day });
}
