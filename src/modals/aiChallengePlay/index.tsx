import { sendBattleRoomInfoToServer } from '@/api/battle';
import { showDialog } from '@/component/boxes';
import { firstGameLesson } from '@/models/challenges';
import type { ChallengeOptions } from '@/models/dialogs';
import { getUid } from '@/models/ownRecord';
import { dispatch, getState } from '@/models/state';
import { challengeSettings, receivedChoices } from '@/school';
import { selectAiPlaySelectCache, updateAiPlaySelectCache } from '@/store/features/messyState';
import { Appcfg } from '@/utils/appcfg';
import { showToast } from '@/utils/feedback';
import { startTimer } from '@/utils/timers';
import { AiChallengePlay, type Answer } from './AiChallengePlay';

export { DropDown } from './DropDown';

/** Only chooses: the caller gets the settings once the dialog is gone, and sends them. */
export function showAiChallengePopup({ reason, isPassive, ctg, callback }: ChallengeOptions): void {
  // The dialog is drawn first; the log can wait for that.
  startTimer(0, () => sendBattleRoomInfoToServer({ logType: 'open', logContent: `view=AiSelect|uid=${getUid()}` }));
  if (isPassive && ctg) dispatch(updateAiPlaySelectCache(receivedChoices(ctg)));

  // A challenger waits for an answer: however else a received challenge closes, it is refused.
  let answer: Answer | undefined = isPassive ? 0 : undefined;
  const onAnswer = (given: Answer) => {
    answer = given;
    close();
  };
  const close = showDialog(<AiChallengePlay reason={reason} isPassive={isPassive} onAnswer={onAnswer} />, () => {
    if (answer === undefined) return;
    const state = getState();
    const isTooEarly = !Appcfg.is_offline_hd && state.studyInfo.index < firstGameLesson();
    if (isTooEarly) showToast(`${firstGameLesson()}关开启对弈!`);
    else callback(challengeSettings(selectAiPlaySelectCache(state), !reason), answer);
  });
}
