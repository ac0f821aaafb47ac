/** The ways into the reviews of a finished game. */
import { analysisWinRate } from '@/api/battle';
import { endTrial } from '@/go';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { clearInfluence } from './estimate';
import { switchTrial } from './moves';
import { ask, keep } from './overlays';
import { change, isEditOf, type Room, roomResultOf } from './room';
import { getSGF } from './sharing';

const TOO_FEW_COINS = 1;

/** Opens the review panel or closes it. The win rates are paid for once a visit. */
export async function switchReview(room: Room): Promise<void> {
  if (room.facts.isCaptureGame) return showToast('AI复盘只支持围空对局!');
  const { isReview, winRate } = room.state.get();
  if (isReview || winRate) change(room, { isReview: !isReview });
  else await getWinRate(room);
}

export function handleAiReviewClick(room: Room): Promise<void> {
  const state = room.state.get();
  clearInfluence(room);
  if (state.isReview && isEditOf(state)) switchTrial(room);
  return switchReview(room);
}

async function getWinRate(room: Room): Promise<void> {
  const content = `AI复盘耗费大量计算资源，系统将扣除${configured(Appcfg, 'winRate_coin')}个围棋币，是否复盘？`;
  if (!(await ask(room, { content, okButtonText: '复盘' }))) return;

  const sgf = getSGF(room, true, endTrial(room.state.get().record, true));
  const rates = analysisWinRate(sgf).catch(() => undefined);
  const reply = await coverWhile(rates, '加载中', (wait) => keep(room, wait));
  if (Array.isArray(reply)) change(room, { winRate: reply, isReview: true });
  else if (reply?.errcode === TOO_FEW_COINS) showToast('围棋币不足');
  else if (reply) showErrorToast(reply);
}

/** The choice between the computer's review and a teacher's. */
export function handleShowReviewModal(room: Room): void {
  const state = room.state.get();
  const choice = room.dialogs.reviewSelect({
    aiCallBack: () => void handleAiReviewClick(room),
    resultTxt: roomResultOf(state),
    reviewId: room.facts.globalId,
    nick: state.players[0]?._user._nickname ?? '',
    qiz: state.mainPos === 0 ? 1 : 0,
    isMe: room.facts.slot0IsMe,
  });
  keep(room, choice);
}
