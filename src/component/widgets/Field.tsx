import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { TextField } from '../TextField';

/** A white field to write in, on a dialog's panel. Its placeholder is its name. */
export const Field = ({ style, ...input }: ComponentProps<typeof TextField>) => (
  <TextField
    accessibilityLabel={input.placeholder}
    placeholderTextColor={colours.hint}
    {...input}
    style={[styles.field, input.multiline && styles.lines, style]}
  />
);

const styles = StyleSheet.create({
  field: {
    minHeight: isTablet() ? 0 : 164,
    paddingVertical: 20,
    paddingHorizontal: 36,
    borderWidth: 5,
    borderRadius: 36,
    borderColor: colours.line,
    backgroundColor: 'white',
    color: colours.ink,
    fontSize: 50,
  },
  lines: { textAlignVertical: 'top' },
});
