/** Small white boxes that answer through a promise. */
import { Pressable, StyleSheet, View } from 'react-native';
import { PortalsManager, Wrap } from '../overlay';
import { Text } from '../Text';

interface PlainBoxProps {
  title?: string;
  text: string;
  buttons: { label: string; onPress: () => void }[];
}

function PlainBox({ title, text, buttons }: PlainBoxProps) {
  return (
    <Wrap dim={0.3}>
      <View style={styles.panel}>
        <Text style={styles.title}>{title || '提示'}</Text>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.buttons}>
          {buttons.map(({ label, onPress }, index) => (
            <Pressable key={label} style={[styles.button, index > 0 && styles.next]} onPress={onPress} role="button">
              <Text style={styles.label}>{label}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </Wrap>
  );
}

/** Closing it by hardware back counts as "no": nobody is left waiting. */
export function showAskBox(question: string, title?: string): Promise<boolean> {
  return new Promise((resolve) => {
    let confirmed = false;
    const answer = (value: boolean) => () => {
      confirmed = value;
      close();
    };
    const buttons = [
      { label: '取消', onPress: answer(false) },
      { label: '确定', onPress: answer(true) },
    ];
    const box = <PlainBox title={title} text={question} buttons={buttons} />;
    const close = PortalsManager.push(box, true, () => resolve(confirmed));
  });
}

export function showMsgBox(message: string, title?: string): Promise<void> {
  return new Promise((resolve) => {
    const buttons = [{ label: '我知道了', onPress: () => close() }];
    const close = PortalsManager.push(<PlainBox title={title} text={message} buttons={buttons} />, true, resolve);
  });
}

const styles = StyleSheet.create({
  panel: { minWidth: 300, maxWidth: 400, paddingTop: 20, borderRadius: 10, backgroundColor: 'white' },
  title: { color: 'black', fontSize: 17, fontWeight: 'bold', textAlign: 'center' },
  text: { color: 'gray', fontSize: 16, padding: 20, textAlign: 'center' },
  buttons: { flexDirection: 'row', borderTopWidth: 1, borderColor: '#ddd' },
  button: { flex: 1, paddingVertical: 14, alignItems: 'center' },
  next: { borderLeftWidth: 1, borderColor: '#ddd' },
  label: { color: '#4d6089', fontSize: 17 },
});
