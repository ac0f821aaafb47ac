const isHighSurrogate = (code: number) => code >= 0xd800 && code <= 0xdbff;
const isLowSurrogate = (code: number) => code >= 0xdc00 && code <= 0xdfff;
const isVariationSelector = (code: number) => code >= 0xfe00 && code <= 0xfe0f;

/** Cuts a text to a display width, in which an ASCII letter counts a half and any other letter 1. */
export function getShortStr(text: string, width: number, tail = '~'): string {
  const budget = width - tail.length / 2;
  let used = 0;
  for (let at = 0; at < text.length;) {
    const start = at;
    const code = text.charCodeAt(at++);
    if (isHighSurrogate(code) && isLowSurrogate(text.charCodeAt(at))) at++;
    if (code > 127 && isVariationSelector(text.charCodeAt(at))) at++;
    used += code > 127 ? 1 : 0.5;
    if (used > budget) return text.slice(0, start) + tail;
  }
  return text;
}

/** A name cut in the same way, but for the last digits of a number behind it: they alone tell nameless children apart. */
export function getShortName(name: string, width: number): string {
  const short = getShortStr(name, width);
  const [, end] = /\D\d*?(\d{1,3})$/.exec(name) ?? [];
  return short === name || !end ? short : getShortStr(name.slice(0, -end.length), width - end.length / 2) + end;
}

export function isValidMobileNumberTs(text?: string | null): { flag: boolean; message: string } {
  if (!text) return { flag: false, message: '手机号码不能为空！' };
  if (text.length !== 11) return { flag: false, message: '请输入11位手机号码！' };
  if (!/^1\d{10}$/.test(text)) return { flag: false, message: '请输入有效的手机号码！' };
  return { flag: true, message: '' };
}

/** ASCII letters and digits only, or letters only. */
export function checkMumToLetterTs(text?: string | null, lettersOnly = false): boolean {
  return (lettersOnly ? /^[a-z]+$/i : /^[a-z\d]+$/i).test(text ?? '');
}

/** Digits only; the number 0 counts as empty. */
export const isNumTs = (text?: string | number | null): boolean => !!text && /^\d+$/.test(String(text));

export const pad2Start = (value: unknown): string => String(value).padStart(2, '0');

/** Seconds as "mm:ss"; the minutes may run past two digits. */
export const minutesText = (seconds: number) => `${pad2Start(Math.floor(seconds / 60))}:${pad2Start(seconds % 60)}`;

/** Takes the white space from both ends of every line, blank lines included. */
export const trim = (text: string): string => text.replace(/^\s+|\s+$/gm, '');

const SIZE_UNITS = ['B', 'KB', 'MB', 'GB'];

/** The next unit begins at a tenth of it: 200 bytes are 0.20KB. */
export function bytesToString(count: number): string {
  if (typeof count !== 'number' || Number.isNaN(count)) return '';
  let unit = 0;
  while (unit < SIZE_UNITS.length - 1 && count >= 1024 ** (unit + 1) / 10) unit++;
  return (count / 1024 ** unit).toFixed(2).replace('.00', '') + SIZE_UNITS[unit];
}

/** Nothing for 0, so that no badge shows. */
export function toBadgeValue(count: number): number | '99+' | undefined {
  if (!count) return undefined;
  return count > 99 ? '99+' : count;
}
