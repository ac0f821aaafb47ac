import { StyleSheet } from 'react-native';

const known = new Map<string, object>();

/**
 * For a style that is made while drawing, but is the same for many elements: in a browser they share its classes, which are
 * worked out once, and not for each row of a list.
 */
export function sharedStyle<Style extends object>(style: Style): Style {
  const key = JSON.stringify(style);
  if (!known.has(key)) known.set(key, StyleSheet.create({ style }).style);
  return known.get(key) as Style;
}
