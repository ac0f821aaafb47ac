import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { colours } from '@/utils/colours';
import { exerciseImages } from '@/utils/image/exerciseImages';

interface ResultBoxProps {
  title: string;
  /** its size */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A framed part of a result, its heading on the upper edge. */
export const ResultBox = ({ title, style, children }: ResultBoxProps) => (
  <View style={[styles.box, style]}>
    <ImageBackground source={exerciseImages.remark_bg} style={styles.heading}>
      <CText style={styles.title}>{title}</CText>
    </ImageBackground>
    {children}
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderWidth: 8,
    borderRadius: 44,
    borderColor: colours.line,
    backgroundColor: colours.sheet,
  },
  heading: {
    width: 360,
    height: 92,
    marginTop: -46,
    paddingBottom: 10,
    justifyContent: 'center',
    alignItems: 'center',
  },
  title: { fontSize: 42, fontWeight: 'bold', color: colours.softInk },
});
