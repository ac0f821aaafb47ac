import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { isTablet } from '@/platform/device';
import { commonFiles } from '@/utils/image/commonFiles';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css, isReadAloud, refreshAudio } from '../board';
import { onCopyID } from './help';
import { Question } from './Question';
import { usePracticeInfo, useThisPractice } from './usePractice';

interface TmInfoProps {
  /** the panel on tablets; phones have one of their own for all practices */
  picture: ImageSourcePropType;
  style: StyleProp<ViewStyle>;
  /** where the problem stands among the others, as in "3/5" */
  number: string;
  /** below the text, from the left edge to the right one */
  children: ReactNode;
}

/** The panel on which the problem is asked. A tap reads it again, a long press copies its id. */
export function TmInfo({ picture, style, number, children }: TmInfoProps) {
  const practice = useThisPractice();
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
        <Question />
        <View style={styles.foot}>{children}</View>
      </ImageBackground>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 44, paddingBottom: 84 },
  // The picture's own upper band.
  head: { height: 108, paddingTop: 8, flexDirection: 'row', alignItems: 'center', gap: 24 },
  number: { color: 'white', fontWeight: 'bold' },
  knock: { width: 76, height: 60 },
  foot: { minHeight: 81, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
});
