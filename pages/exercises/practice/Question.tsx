import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { css, getTmInfo } from '../board';
import { DrOwl } from './DrOwl';
import { usePracticeInfo } from './usePractice';

/** So many letters have room beside the owl. A record's comments may be three times as long. */
const ROOM = isTablet() ? 42 : 60;

/** What Dr. Owl says. He steps aside when his words need the whole width. */
export function Question() {
  const text = usePracticeInfo((info) => info.tmDesc);
  // A record's move without a comment has no words: he stays where the last ones left him.
  const [said, setSaid] = useState(text);
  if (text && text !== said) setSaid(text);
  const isLong = said.length > ROOM;
  const isQuestion = usePracticeInfo((info) => text === getTmInfo(info)?._content);
  return (
    <View style={styles.question}>
      {!isLong && <DrOwl />}
      {!!text && (
        <View style={styles.bubble}>
          {!isLong && <View style={styles.tip} />}
          <CText
            style={[css.tm_font, styles.text, isLong && styles.longText, isQuestion && balanced]}
            textBreakStrategy={isQuestion ? 'balanced' : 'simple'}
            numberOfLines={isLong ? 7 : 5}
          >
            {text}
          </CText>
        </View>
      )}
    </View>
  );
}

/** How a browser breaks a question into lines of one length, which mostly end with a sentence. Growing comments would jump. */
const balanced = { textWrap: 'balance' } as object;

const LINE = 4;
const edge = { borderColor: '#f3c27a', backgroundColor: 'white' };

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
  longText: { fontSize: isTablet() ? 36 : 38, lineHeight: isTablet() ? 42 : 50 },
});
