import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { useCloseOverlay, useHardwareBack, Wrap } from '@/component/overlay';
import { GlossyButton, ImagePressable, useSingleClick } from '@/component/widgets';
import { playAudio } from '@/models/sounds';
import getStore, { goBack } from '@/store';
import { selectKhlxInfo } from '@/store/features/khlxInfo';
import { colours } from '@/utils/colours';
import { briefSummaryNumber } from '@/utils/constants';
import { showAskBoxTs } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { roomPlayResultImages } from '@/utils/image/roomPlayResultImages';
import { AnswerLegend, AnswerTiles } from './AnswerTiles';
import { ProgressRing } from './ProgressRing';
import { ResultBox } from './ResultBox';

interface BriefResultProps {
  /** the number of the group just finished, from 1 */
  growth: number;
  /** on to the next group */
  onClick: () => void;
}

/** What the practice holds at this moment; start and end of the group in whole percent of all problems. */
function readGroup() {
  const { starList, cursor } = selectKhlxInfo(getStore().getState());
  const total = starList.length;
  const begin = cursor - briefSummaryNumber;
  return {
    groups: Math.ceil(total / briefSummaryNumber),
    stars: starList.slice(begin, cursor),
    start: Math.round((begin * 100) / total),
    end: Math.round((cursor * 100) / total),
  };
}

/** How a group of after-class problems went, and how far the practice has come; to be pushed as an overlay. */
export function BriefResult({ growth, onClick }: BriefResultProps) {
  const [{ groups, stars, start, end }] = useState(readGroup);
  const close = useCloseOverlay();
  useEffect(() => void playAudio('brief.mp3'), []);

  const goOn = () => {
    close();
    onClick();
  };
  const leave = () => {
    close();
    goBack();
  };
  const askToLeave = useSingleClick(() => {
    if (end >= 100) return;
    showAskBoxTs({
      content: `当前完成度${end}%,完成度达100%才算通关!`,
      okButtonText: '退出',
      callback: (isSure) => isSure && leave(),
    });
  });
  useHardwareBack(goOn);

  return (
    <Wrap>
      <Image source={roomPlayResultImages.light} style={styles.light} />
      <ImageBackground source={commonFiles.pannle_bg6} resizeMode="stretch" style={styles.panel}>
        <ImageBackground source={exerciseImages.title_1} style={styles.title}>
          <CText style={styles.titleText}>{`完成5道课后练习(${growth}/${groups})`}</CText>
        </ImageBackground>
        <View style={styles.boxes}>
          <ResultBox title="答题详情" style={styles.box}>
            <View style={styles.details}>
              <AnswerTiles stars={stars} size={116} />
              <AnswerLegend />
            </View>
          </ResultBox>
          <ResultBox title="答题进度" style={styles.box}>
            <View style={styles.ring}>
              <ProgressRing from={start / 100} to={end / 100} />
            </View>
          </ResultBox>
        </View>
        <GlossyButton img={commonFiles.btn_orange_498_160} text="继续答题" onClick={goOn} style={styles.goOn} />
        <ImagePressable
          img={commonFiles.close_btn}
          accessibilityLabel="关闭"
          pressAbleStyle={styles.close}
          onClick={askToLeave}
        />
      </ImageBackground>
    </Wrap>
  );
}

const styles = StyleSheet.create({
  light: { position: 'absolute', width: 1900, height: 1900 },
  panel: { width: 1720, height: 1180, alignItems: 'center' },
  title: { width: 860, height: 170, marginTop: -70, justifyContent: 'center', alignItems: 'center' },
  titleText: { fontSize: 56, fontWeight: 'bold', color: colours.ink },
  boxes: { flexDirection: 'row', gap: 50, marginTop: 90 },
  box: { width: 750, height: 640 },
  details: { flex: 1, justifyContent: 'center', gap: 70 },
  ring: { flex: 1, justifyContent: 'center' },
  goOn: { marginTop: 50 },
  close: { position: 'absolute', right: -30, top: -30, width: 112, height: 112 },
});
