import { ScrollView, StyleSheet } from 'react-native';
import { ImagePressable } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { questionLibImages } from '@/utils/image/questionLibImages';

interface GradeColumnProps {
  choices: { name: string; value: number }[];
  chosen: number;
  onChoose: (value: number) => void;
}

/** The middle column of both banks: topics in the one, grades in the other. */
export const GradeColumn = ({ choices, chosen, onChoose }: GradeColumnProps) => (
  <ScrollView style={styles.column} contentContainerStyle={styles.buttons} showsVerticalScrollIndicator={false}>
    {choices.map(({ name, value }) => (
      <GradeItem key={value} name={name} value={value} isChosen={value === chosen} onChoose={onChoose} />
    ))}
  </ScrollView>
);

interface GradeItemProps extends Pick<GradeColumnProps, 'onChoose'> {
  name: string;
  value: number;
  isChosen: boolean;
}

const GradeItem = ({ name, value, isChosen, onChoose }: GradeItemProps) => (
  <ImagePressable
    img={isChosen ? questionLibImages.gradeOn : questionLibImages.grade}
    textDesc={name}
    onClick={() => onChoose(value)}
    pressAbleStyle={{ width: isChosen ? 380 : 354, height: 130 }}
    innerStackStyle={styles.label}
    textStyle={[styles.name, isChosen && styles.chosenName]}
  />
);

const styles = StyleSheet.create({
  column: { flexGrow: 0, flexShrink: 0, width: 440 },
  buttons: { alignItems: 'center', gap: 30, paddingBottom: 40 },
  label: { bottom: 4 },
  name: { fontSize: 50, fontWeight: 'bold', color: colours.softInk },
  chosenName: { color: 'white' },
});
