/** What others have written, for a terminal: it can't steer that, pass for another line, or be read in another order. */
export const oneLine = (text: string): string =>
  text.replace(/\p{Cc}+/gu, ' ').replace(/[\p{Bidi_Control}\p{Zl}\p{Zp}]/gu, nameOf);

const nameOf = (mark: string) => `<U+${mark.codePointAt(0)!.toString(16).toUpperCase().padStart(4, '0')}>`;
