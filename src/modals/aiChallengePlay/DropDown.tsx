import { Pressable, ScrollView, StyleSheet } from 'react-native';
import type { Frame } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import type { SelectEntry } from '@/component/widgets';
import { Panel } from '@/component/widgets';
import { useListAtBox } from '@/component/widgets/useListAtBox';
import { aiChallengeImages } from '@/utils/image/aiChallengeImages';
import { commonImages } from '@/utils/image/commonImages';

interface DropDownProps<Value> {
  /** at least one */
  data: readonly SelectEntry<Value>[];
  /** the current value: the caller keeps it */
  initValue: Value;
  handleItemClick: (value: Value) => void;
}

/** A box with the current entry's name; its list opens just under it, above everything. */
export function DropDown<Value>(props: DropDownProps<Value>) {
  const { name } = props.data.find(({ value }) => value === props.initValue) ?? props.data[0];
  const { box, openList } = useListAtBox();
  const open = () => openList((frame) => <Entries {...props} box={frame} />);
  return (
    <Pressable ref={box} role="combobox" aria-label={name} onPress={open}>
      <Panel picture={aiChallengeImages.dropdownBg} style={styles.row}>
        <CText style={styles.name}>{name}</CText>
        <Image source={aiChallengeImages.dropDown} style={styles.arrow} />
      </Panel>
    </Pressable>
  );
}

function Entries<Value>({ data, initValue, handleItemClick, box }: DropDownProps<Value> & { box: Frame }) {
  const close = useCloseOverlay();
  const current = data.findIndex(({ value }) => value === initValue);
  const pick = (value: Value) => {
    close();
    handleItemClick(value);
  };
  const place = { top: box.y + box.height, left: box.x + 0.1 * box.width, width: 0.8 * box.width };
  return (
    <ScrollView style={[styles.list, place]}>
      {data.map(({ name, value }, index) => (
        <Pressable key={index} role="menuitem" style={styles.row} onPress={() => pick(value)}>
          {index === current && <Image source={commonImages.dropTick} style={styles.tick} />}
          <CText style={[styles.name, styles.entry, index === current && styles.current]}>{name}</CText>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  name: { fontSize: 30, fontWeight: 'bold', color: '#781600' },
  arrow: { width: 36, height: 26, marginLeft: 20 },
  list: {
    position: 'absolute',
    maxHeight: 400,
    borderWidth: 4,
    borderRadius: 20,
    borderColor: '#eeb25c',
    backgroundColor: '#fffdf4',
  },
  // High enough for a finger; and half an entry at the lower edge shows that there are more.
  entry: { margin: 5, lineHeight: 78 },
  tick: { width: 27, height: 25 },
  current: { color: 'mediumaquamarine' },
});
