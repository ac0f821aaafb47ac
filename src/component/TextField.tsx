import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { fieldInUse } from './canvas/useLift';

/**
 * Where one types; the canvas keeps it above the keyboard. On a phone that lies on its side, Android's keyboard would
 * otherwise bring a field of its own and cover the whole screen. A browser would frame the field in use.
 */
export const TextField = ({ onFocus, style, ...input }: TextInputProps & { ref?: Ref<TextInput> }) => (
  <TextInput
    disableFullscreenUI
    onFocus={(event) => {
      fieldInUse.set(event.currentTarget);
      onFocus?.(event);
    }}
    {...input}
    style={[styles.unframed, style]}
  />
);

const styles = StyleSheet.create({ unframed: { outlineStyle: 'solid', outlineWidth: 0 } });
