import { sendBattleRoomInfoToServer } from '@/api/battle';
import { showDialog } from '@/component/boxes';
import { liveValue } from '@/component/liveValue';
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

/**
 * Only chooses: the caller gets the settings once the dialog is gone, and sends them. Returns what takes it away without
 * an answer.
 */
export function showAiChallengePopup({ reason, isPassive, ctg, callback }: ChallengeOptions): () => void {
  // The dialog is drawn first; the log can wait for that.
  startTimer(0, () => sendBattleRoomInfoToServer({ logType: 'open', logContent: `view=AiSelect|uid=${getUid()}` }));

  const choices = liveValue(isPassive && ctg ? receivedChoices(ctg) : selectAiPlaySelectCache(getState()));
  // The next own game begins with these. An own choice is kept at once, what another player wants once it is accepted.
  const keep = () => dispatch(updateAiPlaySelectCache(choices.get()));
  if (!isPassive) choices.subscribe(keep);

  // A challenger waits for an answer: however else a received challenge closes, it is refused.
  let answer: Answer | undefined = isPassive ? 0 : undefined;
  const closeWith = (given?: Answer) => {
    answer = given;
    close();
  };
  const dialog = <AiChallengePlay reason={reason} isPassive={isPassive} choices={choices} onAnswer={closeWith} />;
  const close = showDialog(dialog, () => {
    if (answer === undefined) return;
    if (answer === 2) keep();
    const isTooEarly = !Appcfg.is_offline_hd && getState().studyInfo.index < firstGameLesson();
    if (isTooEarly) showToast(`${firstGameLesson()}关开启对弈!`);
    else callback(challengeSettings(choices.get(), !reason), answer);
  });
  return () => closeWith(undefined);
}
