import { useEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { ImageBackground } from '@/component/Image';
import { GlossyButton, useSingleClick } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { commonFiles } from '@/utils/image/commonFiles';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css, recoverGo } from '../board';
import { usePracticeInfo, useThisPractice } from './usePractice';

interface OperateBtnsProps {
  /** the panel on tablets; phones have one of their own for all practices */
  picture: ImageSourcePropType;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The panel of the buttons. After a record has been played, a single one waits for the learner. */
export function OperateBtns({ picture, style, children }: OperateBtnsProps) {
  const isVisible = usePracticeInfo((info) => info.isVisible);
  const [hasChanged, setChanged] = useState(false);
  if (!isVisible && !hasChanged) setChanged(true);
  return (
    <ImageBackground
      source={isTablet() ? picture : exerciseImages.operate_bg_phone}
      resizeMode="stretch"
      style={isTablet() ? style : css.operate_pannle_phont}
    >
      <Appearing key={String(isVisible)} atOnce={!hasChanged}>
        {isVisible ? <View style={css.operate_pannle_view}>{children}</View> : <StartButton />}
      </Appearing>
    </ImageBackground>
  );
}

const FADE = 500;

function Appearing({ atOnce, children }: { atOnce: boolean; children: ReactNode }) {
  const opacity = useSharedValue(atOnce ? 1 : 0);
  useEffect(() => {
    opacity.set(withDelay(FADE, withTiming(1, { duration: FADE })));
  }, [opacity]);
  // The second tap of a hasty finger must not press what can't be seen yet.
  const shown = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    pointerEvents: opacity.get() > 0 ? 'auto' : 'none',
  }));
  return <Animated.View style={[css.operate_pannle_view1, styles.content, shown]}>{children}</Animated.View>;
}

function StartButton() {
  const practice = useThisPractice();
  const onStartAnswerClick = useSingleClick(() => recoverGo(practice));
  return <GlossyButton img={commonFiles.btn_red_498_160} text="开始答题" onClick={onStartAnswerClick} />;
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 20 } });
