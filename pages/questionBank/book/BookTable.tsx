import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { questionLibImages } from '@/utils/image/questionLibImages';

export const columns = StyleSheet.create({
  number: { flex: 0.5, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 16 },
  problem: { flex: 2, flexDirection: 'row', alignItems: 'center', gap: 28, paddingHorizontal: 20 },
  other: { flex: 1, justifyContent: 'center', alignItems: 'center' },
});

const headings = [
  ['序号', questionLibImages.columnNumber, columns.number],
  ['题目', questionLibImages.columnProblem, columns.problem],
  ['课程', questionLibImages.columnCourse, columns.other],
  ['时间', questionLibImages.columnTime, columns.other],
] as const;

/** The frame of the book, with the columns' titles above its rows and a note below. */
export function BookTable({ note, children }: { note?: string; children: ReactNode }) {
  const { left, right, bottom } = useMSafeAreaInsets();
  return (
    <View style={[styles.frame, { marginLeft: 70 + left, marginRight: 70 + right, marginBottom: 25 + bottom }]}>
      <View style={styles.header}>
        {headings.map(([name, picture, column]) => (
          <View key={name} style={column}>
            <Image source={picture} accessibilityLabel={name} style={styles.heading} />
          </View>
        ))}
      </View>
      <View style={appStyles.flex}>{children}</View>
      {note !== undefined && <CText style={styles.note}>{note}</CText>}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    marginTop: 230,
    overflow: 'hidden',
    borderRadius: 60,
    borderWidth: 12,
    borderColor: colours.rim,
    backgroundColor: colours.paper,
  },
  header: { height: 118, flexDirection: 'row', backgroundColor: colours.band },
  heading: { width: 256, height: 96 },
  note: {
    paddingVertical: 14,
    textAlign: 'center',
    fontSize: 36,
    color: colours.softInk,
    backgroundColor: colours.shade,
  },
});
