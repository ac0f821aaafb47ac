import { StyleSheet, type TextStyle, View } from 'react-native';
import { CText } from '@/component/CText';
import { Text } from '@/component/Text';
import { colours } from '@/utils/colours';
import { type Block, readMarkup } from './markup';

interface MarkupTextProps {
  fragment: string;
  /** how paragraphs and headings look; by default as in the agreements */
  blockStyles?: Record<Block['tag'], TextStyle>;
}

/** A text in the app's small markup. */
export function MarkupText({ fragment, blockStyles = blocks }: MarkupTextProps) {
  return (
    <View style={styles.text}>
      {readMarkup(fragment).map(({ tag, runs }, index) => (
        <CText key={index} style={blockStyles[tag]}>
          {runs.map(({ text, tags }, position) =>
            tags.length ? (
              <Text key={position} style={tags.map((name) => marks[name])}>
                {text}
              </Text>
            ) : (
              text
            ),
          )}
        </CText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ text: { gap: 24 } });

const blocks = StyleSheet.create({
  p: { fontSize: 45, lineHeight: 72, color: 'black' },
  h: { fontSize: 60, fontWeight: 'bold', color: colours.ink, marginTop: 30 },
});

const marks = StyleSheet.create({
  div1: { fontWeight: 'bold', color: 'blue' },
  div2: { fontWeight: 'bold' },
  focus: { fontWeight: 'bold', color: 'red' },
  gain: { fontWeight: 'bold', color: 'green' },
  a: { textDecorationLine: 'underline' },
});
