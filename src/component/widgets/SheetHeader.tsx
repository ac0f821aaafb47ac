import { StyleSheet, View } from 'react-native';
import { CText } from '../CText';
import { TouchTarget } from './TouchTarget';

interface SheetHeaderProps {
  title?: string;
  titleSize: number;
  cancelText: string;
  okText: string;
  /** of both buttons */
  textSize: number;
  disabledColor: string;
  canConfirm: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

/** The bar on top of a sheet: away with it at the left, its title, and the button that answers at the right. */
export function SheetHeader({ canConfirm, textSize, ...props }: SheetHeaderProps) {
  const button = { fontSize: textSize };
  const space = { margin: textSize / 4, paddingVertical: textSize / 4, paddingHorizontal: textSize * 0.75 };
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        <TouchTarget onPress={props.onCancel} accessibilityRole="button" style={space}>
          <CText style={button}>{props.cancelText}</CText>
        </TouchTarget>
      </View>
      <CText style={[styles.title, { fontSize: props.titleSize }]} numberOfLines={1}>
        {props.title}
      </CText>
      <View style={[styles.side, styles.right]}>
        <TouchTarget
          onPress={props.onConfirm}
          disabled={!canConfirm}
          accessibilityRole="button"
          style={[space, styles.ok, canConfirm && styles.okEnabled]}
        >
          <CText style={[button, { color: canConfirm ? 'white' : props.disabledColor }]}>{props.okText}</CText>
        </TouchTarget>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: '#eaeaea' },
  side: { flex: 1, flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
  title: { flexShrink: 1, fontWeight: '500' },
  ok: { backgroundColor: '#dddddd', borderRadius: 10 },
  okEnabled: { backgroundColor: '#0eb955' },
});
