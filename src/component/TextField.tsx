import type { Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { fieldInUse } from './canvas/useLift';

export interface TextFieldProps extends TextInputProps {
  ref?: Ref<TextInput>;
  /**
   * Which texts it takes; `maxLength` would cut some silently. Whoever sends a text asks again: one that is left in the
   * middle of a word passes, and on phones any but in a field for a number.
   */
  accepts?: (text: string) => boolean;
  /** a text wasn't taken, and the former one stands there again */
  onRefused?: () => void;
}

/**
 * Where one types; the canvas keeps it above the keyboard. On a phone that lies on its side, Android's keyboard would
 * otherwise bring a field of its own and cover the whole screen. And a phone doesn't tell an app which words are still being
 * composed, so nothing is refused there while one writes, except where one writes a number.
 */
export const TextField = ({ accepts = () => true, onRefused, onChangeText, ...input }: TextFieldProps) => (
  <TextInput
    disableFullscreenUI
    onFocus={({ currentTarget }) => fieldInUse.set(currentTarget)}
    {...input}
    onChangeText={(text) => (input.inputMode !== 'numeric' || accepts(text) ? onChangeText?.(text) : onRefused?.())}
  />
);
