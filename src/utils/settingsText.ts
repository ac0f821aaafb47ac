/** Settings strings: keys with their values, as in "freetime=60|boardsize=19". */
export { mapToString, stringToMap } from '@/school/gameSettings';

/** A piece without a value keeps its key. Further key-value separators inside a value turn into dots. */
export function strMapFromPatch(text: string, separator: string, keySeparator: string): Record<string, string> {
  const settings: Record<string, string> = {};
  for (const piece of text.split(separator)) {
    const [key, ...value] = piece.split(keySeparator);
    settings[key] = value.join('.');
  }
  return settings;
}
