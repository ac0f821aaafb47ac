import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Breathing, GlossyButton, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { studyToday } from '@/models/user';
import { DAY_IS_FULL, isAhead, stageAfter, stageName, type StudyInfo } from '@/school';
import { getRouter, goBack } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { showMsgBoxTs } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { toMyHref } from '@/utils/routeParams';
import type { Result, ResultParams } from './practiceResult';

/** The exercise screen below hears of it and acts. */
const choose = (step: 'resetTm' | 'nextLevel') => void eventBus.emit('result_click_event', step);

/** What the learner may do after a practice. */
export function NextSteps({ params, result }: { params: ResultParams; result: Result }) {
  const { errorBook = [], index, type } = params;
  const { errTotal, wonGame } = result;
  const isNextLevel = !wonGame && type === 'kehou';
  const following = index && stageAfter(index, Appcfg);
  /** It was tried on a full day, and counts on this one. */
  const isDue = ({ index: lesson, subIdx, progress }: StudyInfo) => index === stageName(lesson, subIdx) && progress < 1;
  const isForLater = (study: StudyInfo) => !!following && isAhead(following, study) && !isDue(study);
  const isDayFull = useAppSelector(({ studyInfo }) => isForLater(studyInfo));
  const showErrors = useSingleClick(() => {
    const list = { errorQs: errorBook, index, errType: 'tempctb' };
    getRouter()?.push(toMyHref('/pages/setting/wrongQuestions', list));
  });
  // One guard for both: only one of them can close this screen.
  const take = useSingleClick((step: () => void) => step());
  const again = () => {
    choose('resetTm');
    goBack();
  };
  const next = () => {
    const study = studyToday();
    if (isForLater(study)) return showMsgBoxTs({ content: DAY_IS_FULL });
    if (isDue(study)) return again();
    goBack();
    choose('nextLevel');
  };
  return (
    <View style={styles.row}>
      {errorBook.length > 0 && (
        <View>
          <View style={styles.bubble}>
            <CText style={styles.invitation}>{`快来消灭这${errTotal}题吧~`}</CText>
            <View style={styles.tip} />
          </View>
          <GlossyButton text="错题本" img={commonFiles.btn_blue_498_160} onClick={showErrors} />
        </View>
      )}
      {!wonGame && errTotal > 0 && (
        <GlossyButton text="重新做题" img={commonFiles.btn_orange_498_160} onClick={() => take(again)} />
      )}
      {isNextLevel && (
        <Breathing isOn={!isDayFull}>
          <GlossyButton text="下一关" img={commonFiles.btn_orange_498_160} onClick={() => take(next)} />
        </Breathing>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', bottom: 24, flexDirection: 'row', alignItems: 'flex-end', gap: 60 },
  bubble: {
    position: 'absolute',
    bottom: 176,
    alignSelf: 'center',
    paddingHorizontal: 36,
    paddingVertical: 10,
    borderRadius: 40,
    backgroundColor: '#ff8f3a',
  },
  invitation: { fontSize: 40, fontWeight: 'bold', color: 'white' },
  tip: {
    position: 'absolute',
    bottom: -12,
    left: '50%',
    width: 28,
    height: 28,
    backgroundColor: '#ff8f3a',
    transform: [{ rotate: '45deg' }],
  },
});
