import { StyleSheet, View } from 'react-native';
import Animated, { css as animated } from 'react-native-reanimated';
import { Image } from '@/component/Image';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css } from '../board';
import { usePracticeInfo } from './usePractice';

/** How the problem went: 1 right, -1 wrong, anything else shows nothing. What is only remembered lies still. */
export function Verdict({ value }: { value?: number }) {
  const isFresh = usePracticeInfo((info) => info.status !== 0);
  if (value !== 1 && value !== -1) return <View />;
  const isRight = value === 1;
  const coming = isRight ? moving.spring : moving.fade;
  return (
    <Animated.View style={[styles.verdict, isRight ? styles.right : styles.wrong, isFresh && coming]}>
      <Image source={isRight ? commonImages.smallTick : commonFiles.err_icon} style={css.tick} />
      <Image
        source={isRight ? exerciseImages.suc_icon : exerciseImages.err_text}
        style={css.suc_icon}
        accessibilityLabel={isRight ? '回答正确' : '回答错误'}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  verdict: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 8, paddingRight: 22, borderRadius: 41 },
  right: { backgroundColor: '#dcf5c4' },
  wrong: { backgroundColor: '#ffe5d0' },
});

const moving = animated.create({
  spring: {
    animationName: {
      from: { opacity: 0, transform: [{ scale: 0.5 }] },
      '55%': { opacity: 1, transform: [{ scale: 1.12 }] },
      '80%': { opacity: 1, transform: [{ scale: 0.97 }] },
      to: { opacity: 1, transform: [{ scale: 1 }] },
    },
    animationDuration: 450,
  },
  fade: { animationName: { from: { opacity: 0 }, to: { opacity: 1 } }, animationDuration: 300 },
});
