import {
  type CompositionEvent,
  type KeyboardEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { fieldInUse } from './canvas/useLift';
import type { TextFieldProps } from './TextField';

interface Word {
  before: string;
  field: EventTarget;
}

/**
 * Input methods compose a word in the field and then put another in its place; keyboards that predict do so with every
 * word. Whoever changes the text meanwhile gets letters twice. So a word is refused when it is finished, and only while one
 * goes on writing: from a field that is left for a button nothing vanishes, and the button says what is wrong.
 */
export function TextField({ accepts = () => true, onRefused, onChangeText, style, ...input }: TextFieldProps) {
  const { value = '' } = input;
  /** The text before the word that is being composed, until that has been checked. */
  const word = useRef<Word>(undefined);
  const [finished, setFinished] = useState<Word>();
  /** What waits until a refused word has gone. */
  const afterWord = useRef<() => void>(undefined);
  /** A text that passed in the middle of a word may be mended letter by letter. */
  const mayFollow = (before: string, text: string) =>
    text === before || accepts(text) || (!accepts(before) && text.length < before.length);

  const check = useEffectEvent(() => {
    // The next word may have begun.
    if (!finished || finished !== word.current) return;
    word.current = undefined;
    if (document.activeElement !== finished.field || mayFollow(finished.before, value)) return;
    onRefused?.();
    keepCaret(finished.before, (step) => (afterWord.current = step));
    onChangeText?.(finished.before);
  });
  useEffect(() => check(), [finished]);

  // The next key may come at once.
  useLayoutEffect(() => {
    afterWord.current?.();
    afterWord.current = undefined;
  }, [value]);

  function change(text: string) {
    if (word.current || mayFollow(value, text)) return onChangeText?.(text);
    keepCaret(value, queueMicrotask);
    onRefused?.();
  }

  function follow({ type, target }: CompositionEvent) {
    const now: Word = { before: word.current?.before ?? value, field: target };
    word.current = now;
    // Firefox tells of the text only after this, and a field that is being left loses the focus after it.
    if (type === 'compositionend') setTimeout(() => setFinished(now));
  }

  return (
    <div
      style={{ display: 'contents' }}
      onCompositionStart={follow}
      onCompositionEnd={follow}
      onKeyDownCapture={freeEnter}
    >
      <TextInput
        onFocus={({ currentTarget }) => fieldInUse.set(currentTarget)}
        {...input}
        onChangeText={change}
        style={[styles.unframed, style]}
      />
    </div>
  );
}

/** When React takes a text back, it puts the caret behind it. This brings it back to where the refused letters were. */
function keepCaret(text: string, whenGone: (step: () => void) => void) {
  const field = document.activeElement as HTMLInputElement;
  const place = text.length - (field.value.length - field.selectionEnd!);
  whenGone(() => field.setSelectionRange(place, place));
}

/** What an input method takes for itself has the code 229. Any other Enter is the writer's, in the middle of a word too. */
function freeEnter({ nativeEvent }: KeyboardEvent) {
  if (nativeEvent.keyCode === 13) Object.defineProperty(nativeEvent, 'isComposing', { value: false });
}

/** A browser would frame the field in use. */
const styles = StyleSheet.create({ unframed: { outlineStyle: 'solid', outlineWidth: 0 } });
