import { challengeLine, sendChallenge, startBattle } from '@/models/challenges';
import { aiUid, noviceRoomOf } from '@/school';
import eventBus from '@/utils/event';
import { showToast } from '@/utils/feedback';
import { showAiChallengePopup } from '../aiChallengePlay';
import { showMatchCondition } from '../matchCondition';
import { showNoviceMatch } from '../noviceMatch';
import type { PlayResult } from './playResult';

/** Begins the next game of the kind that has just ended. */
export function playAgain(game: PlayResult): void {
  const { roomType, roomTypeNumber = 1, boardSize = 0 } = game;
  if (roomType === 'race') void eventBus.emit('zlyj.race');
  else if (roomType === 'novice') showNoviceMatch({ roomId: noviceRoomOf(roomTypeNumber, boardSize) });
  else if (roomType === 'challenge') challengeAgain(game);
  else showToast('当前处于观看状态,无效操作!');
}

function challengeAgain({ extraInfo = {}, originExtra = '', opponetUid = aiUid, isRobot, info }: PlayResult): void {
  if (extraInfo.ext_index) return void startBattle(aiUid, originExtra);
  if (parseInt(extraInfo.pipei ?? '', 10)) return showMatchCondition();
  showAiChallengePopup({
    reason: isRobot || !info ? '' : challengeLine(info),
    callback: (settings) => sendChallenge(opponetUid, settings, 1 + Math.random() * 4),
  });
}
