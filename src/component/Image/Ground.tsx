import { StyleSheet, type StyleProp, type TextStyle, View } from 'react-native';
import { colours } from '@/utils/colours';
import { CText } from '../CText';
import { isLight } from '../raised';
import { Image, type PictureProps } from './Image';
import { useIsMissed } from './useIsMissed';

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
  if (!useIsMissed(source)) {
    return <Image ref={ref} source={source} resizeMode={resizeMode} style={[styles.filling, style]} />;
  }
  const { color = 'white' } = StyleSheet.flatten(textStyle) ?? {};
  return (
    <View style={[styles.filling, styles.plain, { backgroundColor: isLight(color) ? '#b8600f' : colours.paper }]}>
      <CText style={styles.words}>{says}</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  filling: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
  plain: { borderRadius: 50, justifyContent: 'center', alignItems: 'center' },
  words: { color: 'white', fontWeight: 'bold', fontSize: 40, textAlign: 'center' },
});
