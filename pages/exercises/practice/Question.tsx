import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { css, getTmInfo } from '../board';
import { DrOwl } from './DrOwl';
import { newestRemarks } from './remarks';
import { usePracticeInfo } from './usePractice';

const LINES = 5;
/** So many letters of a record's remarks stand in a line. */
const LETTERS = isTablet() ? 11.5 : 13;

/** What Dr. Owl says: his question, or his remarks on the moves of a record, the newest last. */
export function Question() {
  const text = usePracticeInfo((info) => info.tmDesc);
  const isQuestion = usePracticeInfo((info) => text === getTmInfo(info)?._content);
  const lines = isQuestion ? [text] : newestRemarks(text, LETTERS, LINES);
  return (
    <View style={styles.question}>
      <DrOwl />
      {!!text && (
        <View style={styles.bubble}>
          <View style={styles.tip} />
          {lines.map((line, at) => (
            <CText
              key={line}
              style={[
                css.tm_font,
                styles.text,
                isQuestion ? balanced : styles.remark,
                at + 1 < lines.length && styles.earlier,
              ]}
              textBreakStrategy="balanced"
              numberOfLines={LINES}
            >
              {line}
            </CText>
          ))}
        </View>
      )}
    </View>
  );
}

/** How a browser breaks a question into lines of one length, which mostly end with a sentence. */
const balanced = { textWrap: 'balance' } as object;

const LINE = 4;
const edge = { borderColor: colours.line, backgroundColor: 'white' };

const styles = StyleSheet.create({
  question: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  bubble: {
    flex: 1,
    marginRight: -12,
    paddingVertical: 14,
    paddingHorizontal: isTablet() ? 22 : 30,
    borderWidth: LINE,
    borderRadius: 44,
    ...edge,
  },
  tip: {
    position: 'absolute',
    left: -16,
    top: '50%',
    width: 28,
    height: 28,
    marginTop: -14,
    borderLeftWidth: LINE,
    borderBottomWidth: LINE,
    transform: [{ rotate: '45deg' }],
    ...edge,
  },
  text: { fontWeight: 'bold', lineHeight: isTablet() ? 56 : 64, color: colours.ink },
  // A tablet's panel is narrow, but its letters are larger to the eye.
  remark: isTablet() ? { fontSize: 38, lineHeight: 52 } : {},
  earlier: { fontWeight: 'normal', color: colours.softInk },
});
