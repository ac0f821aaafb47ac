import * as Clipboard from 'expo-clipboard';

export async function copyToClipboard(value: unknown): Promise<void> {
  await Clipboard.setStringAsync(String(value));
}

/** `mayAsk` matters in browsers only, which may also show nothing at all. */
export const getFromClipboard = (_mayAsk = true): Promise<string | undefined> => Clipboard.getStringAsync();
