import { useImperativeHandle, useState } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ColorValue, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { CText } from '../CText';
import { SelectList, selectText } from './SelectList';
import { TouchTarget } from './TouchTarget';
import { useListAtBox } from './useListAtBox';

export interface SelectEntry<Value> {
  name: string;
  value: Value;
}

/** Chooses without a tap; what is not among the entries changes nothing. */
interface SelectHandle<Value> {
  /** shows a text of its own for the entry; doesn't call `onChange` */
  initSelectIdx(index: number, text: string): void;
  setIdx(index: number): void;
  setVal(value: Value): void;
}

interface SelectNewProps<Value> {
  datas?: SelectEntry<Value>[];
  defTxt?: string;
  defIdx?: number;
  /** of the box; its size is also that of the rows, `optionsView` the list's background */
  style?: ViewStyle & { optionsView?: ColorValue };
  txtStyle?: StyleProp<TextStyle>;
  onChange?: (value: Value, name: string, index: number) => void;
  /** a triangle at the right end */
  arrows?: boolean;
  ref?: Ref<SelectHandle<Value>>;
}

/** A drop-down selector: its box stays in the page, its list opens above everything. */
export function SelectNew<Value>({ datas, style = defaultBox, txtStyle, onChange, ...props }: SelectNewProps<Value>) {
  const [text, setText] = useState(props.defTxt);
  const [chosen, setChosen] = useState(props.defIdx);
  const { box, openList, closeList } = useListAtBox();

  const show = (index: number, name: string) => {
    setText(name);
    setChosen(index);
  };
  const choose = (index: number) => {
    const entry = datas?.[index];
    if (!entry) return;
    show(index, entry.name);
    onChange?.(entry.value, entry.name, index);
  };
  useImperativeHandle(props.ref, () => ({
    initSelectIdx: (index, name) => {
      if (datas?.[index]) show(index, name);
    },
    setIdx: choose,
    setVal: (value) => {
      if (value) choose(datas?.findIndex((entry) => entry.value === value) ?? -1);
    },
  }));

  if (!datas) return null;

  const { optionsView, ...boxStyle } = style;
  const open = () =>
    openList((frame) => (
      <SelectList
        names={datas.map(({ name }) => name)}
        chosen={chosen}
        box={frame}
        backgroundColor={optionsView ?? style.backgroundColor ?? 'white'}
        borderColor={style.borderColor ?? style.backgroundColor ?? '#d3e3d1'}
        txtStyle={txtStyle}
        onChoose={(index) => {
          choose(index);
          closeList();
        }}
      />
    ));
  return (
    <View ref={box} style={boxStyle}>
      <TouchTarget size={boxStyle} style={styles.button} onPress={open} accessibilityRole="combobox">
        <CText style={[selectText, txtStyle]} numberOfLines={1}>
          {text}
        </CText>
        {props.arrows && <View style={styles.triangle} />}
      </TouchTarget>
    </View>
  );
}

/** The selector as a function to call while drawing. */
export const selectNewTs = <Value,>(props: SelectNewProps<Value>) => <SelectNew {...props} />;

const defaultBox: ViewStyle = {
  width: 200,
  height: 60,
  backgroundColor: '#d3e3d1',
  justifyContent: 'center',
  alignItems: 'center',
};

const styles = StyleSheet.create({
  button: { width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center' },
  triangle: {
    position: 'absolute',
    right: 5,
    width: 24,
    height: 25,
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderTopWidth: 25,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: '#90440E',
  },
});
