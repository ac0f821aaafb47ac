import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { isTablet } from '@/platform/device';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css, isReadAloud, refreshAudio } from '../board';
import { onCopyID } from './help';
import { usePracticeInfo, useThisPractice } from './usePractice';

/** A record's comments may fill more than five lines of the usual size. */
const LONG = 70;

interface TmInfoProps {
  /** the panel on tablets; phones have one of their own for all practices */
  picture: ImageSourcePropType;
  style: StyleProp<ViewStyle>;
  /** where the problem stands among the others, as in "3/5" */
  number: string;
  /** below the text, from the left edge to the right one */
  children: ReactNode;
}

/** The panel with the problem's wording. A tap reads it again, a long press copies its id. */
export function TmInfo({ picture, style, number, children }: TmInfoProps) {
  const practice = useThisPractice();
  const text = usePracticeInfo((info) => info.tmDesc);
  const isLong = text.length > LONG;
  const problem = usePracticeInfo((info) => info.loaded);
  const { value: isHeard } = useLoaded(isReadAloud, problem);
  const read = useSingleClick(() => refreshAudio(practice), 2);
  return (
    <Pressable onPress={read} onLongPress={() => onCopyID(practice)} accessible={false}>
      <ImageBackground
        source={isTablet() ? picture : exerciseImages.tm_bg_phone}
        resizeMode="stretch"
        style={[isTablet() ? style : css.tm_pannle_phone, styles.panel]}
      >
        <View style={styles.head}>
          <ImageBackground source={exerciseImages.tm_num} style={css.tm_number}>
            <CText style={[css.tm_num_font, styles.number]}>{number}</CText>
          </ImageBackground>
          {isHeard && (
            <ImagePressable
              img={commonFiles.knock}
              accessibilityLabel="读题"
              pressAbleStyle={styles.knock}
              onClick={read}
            />
          )}
        </View>
        <CText style={[css.tm_font, styles.text, isLong && styles.longText]} numberOfLines={isLong ? 7 : 5}>
          {text}
        </CText>
        <View style={styles.foot}>{children}</View>
      </ImageBackground>
    </Pressable>
  );
}

/** How the problem went: 1 right, -1 wrong, anything else shows nothing. */
export function Verdict({ value }: { value?: number }) {
  if (value !== 1 && value !== -1) return <View />;
  const isRight = value === 1;
  return (
    <View style={styles.verdict}>
      <Image source={isRight ? commonImages.smallTick : commonFiles.err_icon} style={css.tick} />
      <Image
        source={isRight ? exerciseImages.suc_icon : exerciseImages.err_text}
        style={css.suc_icon}
        accessibilityLabel={isRight ? '回答正确' : '回答错误'}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 44, paddingBottom: 84 },
  // The picture's own upper band.
  head: { height: 142, flexDirection: 'row', alignItems: 'center', gap: 24 },
  number: { color: 'white', fontWeight: 'bold' },
  knock: { width: 76, height: 60 },
  text: { flex: 1, marginTop: 20, color: '#781600' },
  // A tablet's panel is narrow, but its letters are larger to the eye.
  longText: { fontSize: isTablet() ? 32 : 38 },
  foot: { minHeight: 81, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  verdict: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
