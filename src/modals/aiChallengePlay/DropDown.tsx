import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import type { SelectEntry } from '@/component/widgets';
import { Panel } from '@/component/widgets';
import { SelectList } from '@/component/widgets/SelectList';
import { useListAtBox } from '@/component/widgets/useListAtBox';
import { colours } from '@/utils/colours';
import { aiChallengeImages } from '@/utils/image/aiChallengeImages';

interface DropDownProps<Value> {
  /** at least one */
  data: readonly SelectEntry<Value>[];
  /** the current value: the caller keeps it */
  initValue: Value;
  handleItemClick: (value: Value) => void;
}

/** A box with the current entry's name; its list is a little narrower and opens above everything. */
export function DropDown<Value>({ data, initValue, handleItemClick }: DropDownProps<Value>) {
  const current = data.findIndex(({ value }) => value === initValue);
  const { name } = data[Math.max(current, 0)];
  const { box, openList, closeList } = useListAtBox();
  const pick = (index: number) => {
    closeList();
    handleItemClick(data[index].value);
  };
  const open = () =>
    openList((frame) => (
      <SelectList
        names={data.map((entry) => entry.name)}
        chosen={current}
        box={{ ...frame, x: frame.x + 0.1 * frame.width, width: 0.8 * frame.width }}
        backgroundColor={colours.sheet}
        borderColor={colours.line}
        txtStyle={styles.name}
        onChoose={pick}
      />
    ));
  return (
    <Pressable ref={box} role="combobox" aria-label={name} onPress={open} style={styles.box}>
      <Panel picture={aiChallengeImages.dropdownBg} style={styles.plate}>
        <CText style={styles.name}>{name}</CText>
        <Image source={aiChallengeImages.dropDown} style={styles.arrow} />
      </Panel>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // As high as its row, and higher than its plate: for a finger. So are the list's rows.
  box: { alignSelf: 'stretch', justifyContent: 'center' },
  plate: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 20 },
  name: { fontSize: 44, fontWeight: 'bold', color: colours.ink },
  arrow: { width: 36, height: 26 },
});
