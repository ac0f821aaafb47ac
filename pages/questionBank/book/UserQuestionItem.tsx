import { Pressable, StyleSheet, View } from 'react-native';
import { returnSingleLineExtraHeight } from '@/component/canvas';
import { ProblemCloseUp } from '@/component/board';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { getCourseTypeV1 } from '@/school';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { dateFormat } from '@/utils/time';
import { columns } from './BookTable';
import type { BookEntry } from './entries';

export const ROW_HEIGHT = 156 + returnSingleLineExtraHeight();

interface UserQuestionItemProps {
  entry: BookEntry;
  position: number;
  /** without it the row has no box to tick */
  isTicked?: boolean;
  onPress: (position: number) => void;
  updateSelected: (id: string, isTicked: boolean) => void;
}

export function UserQuestionItem({ entry, position, isTicked, onPress, updateSelected }: UserQuestionItemProps) {
  const { _id, _content, _vid, _add_time, _errorTime } = entry;
  const handleSelectForDelete = () => updateSelected(_id, !isTicked);
  const number = <CText style={styles.text}>{position + 1}</CText>;
  return (
    <Pressable
      testID="entry"
      onPress={() => onPress(position)}
      style={[styles.row, position % 2 === 1 && styles.tinted]}
    >
      {isTicked === undefined ? (
        <View style={columns.number}>{number}</View>
      ) : (
        <Pressable role="checkbox" aria-checked={isTicked} onPress={handleSelectForDelete} style={columns.number}>
          <View style={styles.box}>{isTicked && <Image source={commonImages.bigTick} style={styles.tick} />}</View>
          <View style={styles.afterBox}>{number}</View>
        </Pressable>
      )}
      <View style={columns.problem}>
        <ProblemCloseUp problem={entry} side={132} />
        <CText style={[styles.text, styles.content]} numberOfLines={2}>
          {_content}
        </CText>
      </View>
      <View style={columns.other}>
        <CText style={styles.text}>{getCourseTypeV1(_vid)}</CText>
      </View>
      <View style={columns.other}>
        <CText style={styles.text}>{dateFormat({ fmt: 'YYYY-MM-DD\nHH:mm:ss', d: _add_time ?? _errorTime })}</CText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row' },
  tinted: { backgroundColor: colours.shade },
  text: { textAlign: 'center', fontSize: 44, color: colours.ink },
  // Many problems have the same words: the stones tell them apart.
  content: { flex: 1, textAlign: 'left', fontWeight: 'bold' },
  box: {
    marginLeft: 24,
    width: 76,
    height: 76,
    borderRadius: 16,
    borderWidth: 6,
    borderColor: '#c98a3a',
    backgroundColor: 'white',
  },
  tick: { position: 'absolute', left: -10, top: -22, width: 96, height: 94 },
  // Room for three digits, so that the boxes stand in a line.
  afterBox: { width: 90 },
});
