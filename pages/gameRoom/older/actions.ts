/** What the older room's buttons do. Its requests run their guards and boxes, and send nothing. */
import { genMD5 } from '@/cipher';
import { playClick } from '@/models/sounds';
import { LocalStorage } from '@/platform/storage';
import { desk_state } from '@/protocol';
import { showToast } from '@/utils/feedback';
import { debounceTs, singleClick } from '@/utils/guards';
import type { Input } from '../board/usePreview';
import { withClick } from '../buttons/click';
import type { MenuActions } from '../buttons/RoomMenu';
import { switchReview } from '../game/aiReview';
import { mayAskDraw, mayAskUndo } from '../game/guards';
import { scrollBoard, switchTrial } from '../game/moves';
import { ask } from '../game/overlays';
import { btnFqYsClick, btnQZDianMuClick, btnSQDianMuClick, resign } from '../game/requests';
import { change, type Room } from '../game/room';
import { btnSaveSgfClicked, btnShareClicked, getSGF } from '../game/sharing';
import type { Desk } from './desk';

/** This room's counting step. */
const dianMu = () => {};

/** Made once a visit: the guards against double taps remember the last one. */
export function actionsOf({ room, boardRef }: Desk) {
  const input: Input = {
    isValidFunc(point) {
      if (!boardRef.isValidMove(point)) return false;
      const isMirrored = boardRef.isMockMove(point);
      if (isMirrored) showToast('禁止下模仿棋');
      return !isMirrored;
    },
    updatePosIfValid: (point) => boardRef.send_WQPlayReq(point),
  };
  const menu: MenuActions = {
    fxqj: withClick(() => btnShareClicked(room)),
    bcqp: () => btnSaveSgfClicked(room),
    sqheq: withClick(() => mayAskDraw(room)),
    sqhuiq: withClick(() => mayAskUndo(room)),
    sqdm: withClick(() => btnSQDianMuClick(room, dianMu)),
    qzdm: withClick(() => btnQZDianMuClick(room, dianMu)),
    fqys: () => btnFqYsClick(room, dianMu),
  };
  return {
    input,
    menu,
    handleShiXiaClick: singleClick(
      withClick(() => switchTrial(room)),
      0.5,
    ),
    handleXingShiClick: singleClick(() => boardRef.calcInfluence()),
    handleToggleChessNum: () => change(room, { isShouChessNum: !room.state.get().isShouChessNum }),
    handleDoSurrender: () => handleDoSurrender(room),
    handleScrollBoardData: (value: number) => scrollBoard(room, Math.floor(value)),
    handleLRClick: debounceTs((step: number) => room.isClosed || boardRef.scroll(step), 300),
    handleAiReviewClick: () => handleAiReviewClick(room),
  };
}

async function handleDoSurrender(room: Room): Promise<void> {
  const { roomState } = room.state.get();
  if (roomState === desk_state.desk_state_over) return void ask(room, { content: '当前对局已经结束', isMsgBox: true });
  if (roomState !== desk_state.desk_state_playing) return;
  playClick();
  if (room.facts.isObserver) return showToast('当前处于观看状态,无效操作');
  if (await ask(room, { content: '确认要认输吗' })) resign(room);
  else showToast('取消成功，继续比赛');
}

/** The device keeps the win rates under the game's digest, but a new visit always asks for them anew. */
async function handleAiReviewClick(room: Room): Promise<void> {
  if (room.state.get().winRate) return switchReview(room);
  const key = `winrate.${genMD5(getSGF(room, true))}`;
  await Promise.all([LocalStorage.removeItem(key), switchReview(room)]);
  const { winRate } = room.state.get();
  if (winRate) await LocalStorage.setItem(key, winRate);
}
