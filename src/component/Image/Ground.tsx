import { processColor, StyleSheet, type StyleProp, type TextStyle, View } from 'react-native';
import { CText } from '../CText';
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
  return (
    <View style={[styles.filling, styles.plain, { backgroundColor: beneath(StyleSheet.flatten(textStyle)?.color) }]}>
      <CText style={styles.words}>{says}</CText>
    </View>
  );
}

/** Cream beneath dark words, brown beneath light ones. */
function beneath(words: TextStyle['color'] = 'white'): string {
  const colour = Number(processColor(words));
  const brightness = [16, 8, 0].reduce((sum, bits) => sum + ((colour >> bits) & 255), 0);
  return brightness < 450 ? '#fff7e1' : '#b8600f';
}

const styles = StyleSheet.create({
  filling: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
  plain: { borderRadius: 50, justifyContent: 'center', alignItems: 'center' },
  words: { color: 'white', fontWeight: 'bold', fontSize: 40, textAlign: 'center' },
});
