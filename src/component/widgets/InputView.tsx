import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, LayoutAnimation, Platform, Pressable, StyleSheet, View } from 'react-native';
import type { ColorValue, KeyboardEvent, TextInput } from 'react-native';
import type { ReactNode } from 'react';
import { showToast } from '@/utils/feedback';
import { DESIGN_SIZE, useMWindowDimension } from '../canvas';
import { fieldInUse } from '../canvas/useLift';
import { useCloseOverlay } from '../overlay';
import { Text } from '../Text';
import { TextField } from '../TextField';

interface InputViewProps {
  text?: string;
  title?: string;
  titleSize?: number;
  titleColor?: ColorValue;
  cancelText?: string;
  cancelSize?: number;
  cancelColor?: ColorValue;
  btnText?: string;
  btnTextSize?: number;
  btnTextColor?: ColorValue;
  btnBgColor?: ColorValue;
  placeholder?: string;
  maxLength?: number;
  /** toast for an empty text; without it an empty text is accepted */
  nullTip?: string;
  /** extra distance between the sheet and the keyboard */
  topSpacing?: number;
  onToggle?: (open: boolean, space: number) => void;
  /** gets the trimmed text after the sheet has closed */
  onSubmit?: (text: string) => void;
  onBack?: () => void;
  rightView?: ReactNode;
}

/** A one-line entry that rises above the keyboard; to be pushed as an overlay. */
export function InputView({ nullTip = '请输入文字!', topSpacing = 0, ...props }: InputViewProps) {
  const [text, setText] = useState(props.text ?? '');
  const field = useRef<TextInput>(null);
  const close = useCloseOverlay();
  const space = useKeyboardSpace(topSpacing, props.onToggle);
  useEffect(() => {
    const entry = field.current;
    entry?.focus();
    return () => entry?.blur();
  }, []);

  const submit = () => {
    const trimmed = text.trim();
    if (!trimmed && nullTip) return showToast(nullTip);
    close();
    props.onSubmit?.(trimmed);
  };
  const back = () => {
    close();
    props.onBack?.();
  };
  const { cancelSize = 28, cancelColor = '#333333', btnTextSize = 24, btnTextColor = '#ffffff' } = props;
  return (
    <View style={styles.backdrop} accessibilityViewIsModal>
      <View style={[styles.sheet, { marginBottom: space }]}>
        <View style={styles.titleBar}>
          <Pressable style={styles.back} onPress={back} accessibilityRole="button">
            <Text style={{ fontSize: cancelSize, color: cancelColor }}>{props.cancelText ?? '返回'}</Text>
          </Pressable>
          <Text style={[styles.title, { fontSize: props.titleSize ?? 32, color: props.titleColor ?? '#333333' }]}>
            {props.title ?? '输入框'}
          </Text>
          {props.rightView}
        </View>
        <TextField
          ref={field}
          onFocus={() => fieldInUse.set(undefined)}
          style={styles.field}
          value={text}
          onChangeText={setText}
          onSubmitEditing={submit}
          // Browsers know nothing of its successor, `submitBehavior`.
          blurOnSubmit={false}
          placeholder={props.placeholder ?? '请输入内容'}
          placeholderTextColor="#999999"
          maxLength={props.maxLength}
        />
        <View style={styles.footer}>
          <Pressable
            style={[styles.submit, { backgroundColor: props.btnBgColor ?? '#1097D5' }]}
            onPress={submit}
            accessibilityRole="button"
          >
            <Text style={{ fontSize: btnTextSize, color: btnTextColor }}>{props.btnText ?? '提交'}</Text>
          </Pressable>
        </View>
      </View>
    </View>
  );
}

const [SHOWN, HIDDEN] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** What the keyboard takes of the canvas, in design units. */
function useKeyboardSpace(extra: number, onToggle?: (open: boolean, space: number) => void): number {
  const [space, setSpace] = useState(0);
  const { zoomInScale, posy } = useMWindowDimension();
  const move = useEffectEvent((event: KeyboardEvent | undefined, open: boolean) => {
    if (open && !event?.endCoordinates) return;
    animateNextLayout(event);
    const next = open ? DESIGN_SIZE.height - (event!.endCoordinates.screenY - posy) * zoomInScale + extra : 0;
    setSpace(next);
    onToggle?.(open, next);
  });
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOWN, (event) => move(event, true)),
      Keyboard.addListener(HIDDEN, (event) => move(event, false)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  return space;
}

/** With the keyboard's own movement, where the system tells it. */
function animateNextLayout(event?: KeyboardEvent) {
  const { create, Types, Properties } = LayoutAnimation;
  LayoutAnimation.configureNext(
    Platform.OS === 'ios' && event
      ? create(event.duration, Types[event.easing], Properties.opacity)
      : {
          duration: 500,
          create: { duration: 300, type: Types.easeInEaseOut, property: Properties.opacity },
          update: { type: Types.spring, springDamping: 200 },
        },
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)', justifyContent: 'flex-end' },
  sheet: { width: '100%', backgroundColor: '#f5f5f5' },
  titleBar: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', minHeight: 80 },
  back: { position: 'absolute', left: 0, top: 0, padding: 24 },
  title: { fontWeight: '600' },
  field: {
    width: '95%',
    height: 90,
    alignSelf: 'center',
    paddingHorizontal: 20,
    borderWidth: 1,
    borderColor: '#cccccc',
    borderRadius: 8,
    backgroundColor: 'white',
    fontSize: 32,
    textAlignVertical: 'top',
  },
  footer: { width: '95%', alignSelf: 'center', alignItems: 'flex-end', paddingVertical: 16 },
  submit: { width: 120, height: 56, borderRadius: 8, justifyContent: 'center', alignItems: 'center' },
});
