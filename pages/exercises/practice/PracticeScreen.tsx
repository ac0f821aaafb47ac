import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image, prefetch } from '@/component/Image';
import { Backdrop, ImagePressable, useSingleClick } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css, left_w, type Practice } from '../board';
import { PracticeContext, usePracticeInfo } from './usePractice';

interface PracticeScreenProps {
  practice: Practice;
  onBack: () => void;
  /** the problem's panel */
  problem: ReactNode;
  buttons: ReactNode;
  board: ReactNode;
}

const { cheer, owl_glad, owl_thinks, suc_icon, err_text, star1, star2 } = exerciseImages;
/** What an answer brings must be there at once. */
const forVerdicts = [cheer, owl_glad, owl_thinks, suc_icon, err_text, star1, star2];

/** The problem and the buttons on the left, the board on the right. */
export function PracticeScreen({ practice, onBack, problem, buttons, board }: PracticeScreenProps) {
  const { left, right, bottom } = useMSafeAreaInsets();
  useEffect(() => prefetch(forVerdicts), []);
  return (
    <PracticeContext value={practice}>
      <View style={styles.screen}>
        <Backdrop source={commonFiles.main_bg3} />
        <View style={[styles.page, { paddingLeft: left, paddingRight: right, paddingBottom: bottom }]}>
          <TitleTop onBack={onBack} />
          <View style={css.content_pannle}>
            <View style={styles.column}>
              {problem}
              <View style={[css.lin_pannle, styles.links]} pointerEvents="none">
                <Image source={exerciseImages.lin} style={css.lin} />
                <Image source={exerciseImages.lin} style={css.lin} />
              </View>
              {buttons}
            </View>
            <View style={styles.board}>{board}</View>
          </View>
        </View>
      </View>
    </PracticeContext>
  );
}

function TitleTop({ onBack }: { onBack: () => void }) {
  const title = usePracticeInfo((info) => info.title);
  const goBack = useSingleClick(onBack);
  return (
    <View style={css.title_bg}>
      <ImagePressable
        img={commonImages.bigBack}
        pressAbleStyle={[css.back_btn, styles.back]}
        accessibilityLabel="返回"
        onClick={goBack}
      />
      <CText style={[css.title_font, styles.title]} numberOfLines={1}>
        {title}
      </CText>
    </View>
  );
}

const BACK_MARGIN = 40;
const TOP = isTablet() ? 15 : 45;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  page: { paddingTop: TOP },
  column: { alignItems: 'center' },
  // At the edges they cover neither stars nor buttons.
  links: { alignSelf: 'stretch', justifyContent: 'space-between', paddingHorizontal: 34 },
  // On phones the board has the whole height, and its margins are equal.
  board: { marginTop: isTablet() ? 0 : 15 - TOP },
  back: { marginHorizontal: BACK_MARGIN },
  // On phones the board reaches up beside the title.
  title: { color: colours.ink, ...(!isTablet() && { maxWidth: left_w - 167 - BACK_MARGIN }) },
});
