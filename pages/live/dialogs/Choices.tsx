import { StyleSheet, View } from 'react-native';
import { CheckBox } from '@/component/widgets';
import { colours } from '@/utils/colours';

interface TickBoxProps {
  title: string;
  isCheck: boolean;
  /** the caller flips the value */
  onPress: () => void;
}

/** The check box of the live dialogs: their words are larger than its own. */
export const TickBox = ({ onPress, ...box }: TickBoxProps) => (
  <CheckBox {...box} callback={() => onPress()} style={[styles.title, box.isCheck && styles.ticked]} />
);

interface ChoicesProps {
  titles: readonly string[];
  chosen: number;
  onChoose: (index: number) => void;
}

/** Boxes of which one is ticked, two to a row. */
export const Choices = ({ titles, chosen, onChoose }: ChoicesProps) => (
  <View style={styles.choices}>
    {titles.map((title, index) => (
      <View key={index} style={styles.half}>
        <TickBox title={title} isCheck={index === chosen} onPress={() => onChoose(index)} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  title: { marginLeft: 10, fontSize: 48, fontWeight: 'bold' },
  ticked: { color: colours.right },
  choices: {
    width: '84%',
    minHeight: 400,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'space-evenly',
    // A finger needs more than the ring.
    rowGap: 65,
  },
  half: { width: '50%', paddingLeft: 50 },
});
