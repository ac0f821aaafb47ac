import type { Ref } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, View } from 'react-native';
import { CText } from '../CText';
import { Image, type PictureProps } from './Image';
import { usePlainGround } from './usePlainGround';

interface GroundProps extends Pick<PictureProps, 'source' | 'resizeMode' | 'style' | 'ref'> {
  source: NonNullable<PictureProps['source']>;
  /** the words that lie on it */
  textStyle?: StyleProp<TextStyle>;
  /** what the picture itself says */
  says?: string;
}

/**
 * The picture of a button or a panel, filling it. While a browser can't get it, a plain shape stands in on which the
 * words can be read.
 */
export function Ground({ source, resizeMode = 'stretch', style, textStyle, says, ref }: GroundProps) {
  const plain = usePlainGround(source, textStyle);
  if (!plain) return <Image ref={ref} source={source} resizeMode={resizeMode} style={[styles.filling, style]} />;
  return (
    <View ref={ref as Ref<View>} style={[styles.filling, styles.plain, plain]}>
      <CText style={styles.words}>{says}</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  filling: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
  plain: { justifyContent: 'center', alignItems: 'center' },
  words: { color: 'white', fontWeight: 'bold', fontSize: 40, textAlign: 'center' },
});
