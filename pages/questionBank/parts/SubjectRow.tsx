import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { fixedRows, SlicedFrame } from '@/component/widgets';
import { questionLibImages } from '@/utils/image/questionLibImages';

const HEIGHT = 215;
const GAP = 25;

/** What a list of these rows is given. The longest has some fifty: they come a few at a time and stay, so scrolling builds none. */
export const subjectRows = { ...fixedRows(HEIGHT + GAP), windowSize: 31, maxToRenderPerBatch: 3 };

interface SubjectRowProps {
  onPress: () => void;
  isDimmed?: boolean;
  children: ReactNode;
}

/** The plate on which a subject stands in a list. */
export const SubjectRow = ({ onPress, isDimmed, children }: SubjectRowProps) => (
  <Pressable onPress={onPress} testID="subject" style={[styles.row, isDimmed && styles.dimmed]}>
    <SlicedFrame left={questionLibImages.rowLeft} middle={questionLibImages.rowCenter} />
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  row: { height: HEIGHT, marginBottom: GAP, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 36 },
  dimmed: { opacity: 0.6 },
});
