import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';
import { goBack } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { raised } from '../raised';
import { ImagePressable } from './ImagePressable';

interface TitleProps {
  titleText?: string;
  back_img?: ImageSourcePropType;
  titleCs?: StyleProp<TextStyle>;
  /** drawn at the right end */
  rightView?: ReactNode;
}

/** A screen's title bar. */
export function Title({ titleText = '返回', back_img = commonImages.bigBack, titleCs, rightView }: TitleProps) {
  return (
    <View style={[appStyles.rowHSpVC, appStyles.transparent]}>
      <View style={styles.left}>
        <ImagePressable
          img={back_img}
          pressAbleStyle={appStyles.back}
          accessibilityLabel="返回"
          onClick={() => goBack()}
        />
        <CText style={raised([appStyles.backTitleNoBanner, titleCs])}>{titleText}</CText>
      </View>
      {rightView}
    </View>
  );
}

const styles = StyleSheet.create({
  left: { flexDirection: 'row', alignItems: 'center', gap: 20 },
});
