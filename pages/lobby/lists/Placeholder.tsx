import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { AnimatedImage, Image } from '@/component/Image';
import { ownSize } from '@/component/widgets';
import { commonImages } from '@/utils/image/commonImages';

const HOP = { duration: 2000, easing: Easing.bounce };

/** The pet hops while a list has no rows yet. With `resting` it stops, and says these words in place of "loading". */
export function Placeholder({ resting }: { resting?: string }) {
  const offset = useSharedValue(0);
  useEffect(() => {
    // It may have been in mid-air.
    if (resting) return offset.set(withTiming(0));
    offset.set(withRepeat(withSequence(withTiming(-200, HOP), withTiming(0, HOP)), -1));
    return () => cancelAnimation(offset);
  }, [offset, resting]);
  const hop = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return (
    <View style={styles.box}>
      <AnimatedImage source={commonImages.loading} style={[ownSize(commonImages.loading), hop]} />
      {resting ? (
        <CText style={styles.words}>{resting}</CText>
      ) : (
        <Image source={commonImages.loadingText} aria-label="加载中" style={ownSize(commonImages.loadingText)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 1050, justifyContent: 'center', alignItems: 'center', gap: 20 },
  words: { fontSize: 40, fontWeight: 'bold', color: '#994e0b' },
});
