import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { isTablet } from '@/platform/device';
import { DESIGN_SIZE, useKeyBoard, useMSafeAreaInsets } from '../canvas';
import { fieldInUse } from '../canvas/useLift';
import { useDraft } from '../overlay';
import { TextField } from '../TextField';
import { canConfirm } from './canConfirm';
import { SheetHeader } from './SheetHeader';
import { useSheet } from './useSheet';

interface ModifyTxtProps {
  title?: string;
  deftxt?: string;
  /** whether an empty text may be confirmed */
  canNull?: boolean;
  /** Gets the text after the editor has closed. It answers with false, at once or later, when nobody took the text. */
  callback?: (text: string) => unknown;
  /** names what the text is for: one that nobody took stands there again when the editor next opens for it */
  draft?: string;
  multiline?: boolean;
  placeholder?: string;
}

/** A text editor that sits on the keyboard; to be pushed as an overlay. */
export function ModifyTxt({ title, deftxt, canNull, callback, draft, multiline = false, placeholder }: ModifyTxtProps) {
  const [text, setText, settle] = useDraft(draft, deftxt);
  const field = useRef<TextInput>(null);
  // Before the sheet is up, a browser would scroll the page to the field.
  const sheet = useSheet(DESIGN_SIZE.height, () => field.current?.focus());
  const keyboard = useKeyBoard();
  const { left } = useMSafeAreaInsets();
  const confirmable = canConfirm(text, deftxt, canNull);
  const confirm = () => {
    if (confirmable) sheet.leave(async () => settle((await callback?.(text ?? '')) !== false));
  };
  return (
    <View style={StyleSheet.absoluteFill} accessibilityViewIsModal>
      <Animated.View style={[styles.sheet, { paddingBottom: keyboard }, sheet.slide]}>
        <View style={[styles.header, { paddingHorizontal: left }]}>
          <SheetHeader
            title={title}
            titleSize={40}
            cancelText="取消"
            okText="确认"
            textSize={40}
            disabledColor="black"
            canConfirm={confirmable}
            onCancel={() => sheet.leave()}
            onConfirm={confirm}
          />
        </View>
        <View style={[styles.body, { paddingHorizontal: left }]}>
          <TextField
            ref={field}
            onFocus={() => fieldInUse.set(undefined)}
            style={[styles.field, multiline && styles.lines]}
            value={text ?? ''}
            onChangeText={setText}
            onSubmitEditing={confirm}
            // Browsers know nothing of its successor, `submitBehavior`.
            blurOnSubmit={false}
            multiline={multiline}
            placeholder={placeholder}
            placeholderTextColor="#999999"
            accessibilityLabel={title}
          />
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, justifyContent: 'flex-end' },
  header: { backgroundColor: '#eaeaea' },
  body: { backgroundColor: 'white' },
  field: {
    minHeight: isTablet() ? 0 : 164,
    margin: 20,
    paddingVertical: 16,
    paddingHorizontal: 24,
    borderWidth: 2,
    borderRadius: 20,
    borderColor: '#cccccc',
    color: 'black',
    fontSize: 40,
  },
  lines: { height: 260, textAlignVertical: 'top' },
});
