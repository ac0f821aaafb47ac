/**
 * Texts as UTF-8 bytes. Writing is our own, straight into a packet's buffer; reading is the platform's, which is much faster
 * for all but short ones.
 */

/**
 * Called as `unitAt.call(text, i)`: engines keep texts in many inner forms, and looking the method up on each of them
 * took three times as long as everything else in writing a text.
 */
const unitAt = String.prototype.charCodeAt;

/** The text's UTF-8 bytes. U+0000 would end the text on the wire, so it is dropped here. */
export function str2UTF8(text: string): number[] {
  const bytes: number[] = [];
  encodeInto(text, bytes, 0);
  return bytes;
}

/** The text's UTF-8 bytes as a text in which every character is one byte. */
export function encodeUTF8(text: string): string {
  return str2UTF8(text)
    .map((byte) => String.fromCharCode(byte))
    .join('');
}

/** The bytes by which a length count measures a text: the same for writing and for reading. */
export function stringToBytes(text: string, reading: boolean): ArrayLike<number> {
  return reading ? Array.from(encodeUTF8(text), (char) => char.charCodeAt(0)) : str2UTF8(text);
}

/** How many bytes `str2UTF8` would give. */
export function utf8Length(text: string): number {
  let length = text.length;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    if (unit >= 0x800) {
      // A pair of surrogates takes four bytes, two for each; everything else up here takes three.
      length += 2;
      if (isPair(unit, text.charCodeAt(i + 1))) i++;
    } else if (unit >= 0x80) {
      length++;
    } else if (unit === 0) {
      length--;
    }
  }
  return length;
}

function isPair(high: number, low: number): boolean {
  return (high & 0xfc00) === 0xd800 && (low & 0xfc00) === 0xdc00;
}

/** Writes the text's UTF-8 bytes from `at` on and gives the place after them. Half a surrogate pair becomes U+FFFD. */
export function encodeInto(text: string, bytes: { [index: number]: number }, at: number): number {
  for (let i = 0, end = text.length; i < end; i++) {
    let code = unitAt.call(text, i);
    if (code < 0x80) {
      if (code !== 0) bytes[at++] = code;
    } else if (code < 0x800) {
      bytes[at++] = 0xc0 | (code >> 6);
      bytes[at++] = 0x80 | (code & 63);
    } else {
      if ((code & 0xf800) === 0xd800) {
        const low = unitAt.call(text, i + 1);
        if (isPair(code, low)) {
          i++;
          code = 0x10000 + ((code & 0x3ff) << 10) + (low & 0x3ff);
          bytes[at++] = 0xf0 | (code >> 18);
          bytes[at++] = 0x80 | ((code >> 12) & 63);
          bytes[at++] = 0x80 | ((code >> 6) & 63);
          bytes[at++] = 0x80 | (code & 63);
          continue;
        }
        code = 0xfffd;
      }
      bytes[at++] = 0xe0 | (code >> 12);
      bytes[at++] = 0x80 | ((code >> 6) & 63);
      bytes[at++] = 0x80 | (code & 63);
    }
  }
  return at;
}

/** A leading U+FEFF is content here, not a mark of the encoding. */
const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

/** The text that the bytes encode, or the empty text when they are not valid UTF-8. */
export function decodeUTF8(bytes: Uint8Array | readonly number[]): string {
  try {
    return decoder.decode(ArrayBuffer.isView(bytes) ? bytes : new Uint8Array(bytes));
  } catch {
    console.warn(`a text of ${bytes.length} bytes is not valid UTF-8`);
    return '';
  }
}

/** With more than these, a text is read sooner by the platform, each call to which takes its time. */
const SHORT = 64;

/** The first character that takes one, two or three bytes more than ASCII. */
const FIRST = [0, 0x80, 0x800, 0x10000];

/** Adds a short text's UTF-16 units from `at` on, and gives the place behind them: where it ends, unless it is long or not valid. */
export function decodeShort(bytes: Uint8Array, at: number, units: number[]): number {
  while (units.length < SHORT) {
    const lead = bytes[at];
    const more = lead < 0x80 ? 0 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
    let code = lead;
    if (more) {
      code &= 0x7f >> more;
      let tails = 0;
      for (let i = 1; i <= more; i++) {
        const tail = bytes[at + i] ^ 0x80;
        tails |= tail;
        code = (code << 6) | tail;
      }
      // Not valid either: a form too long, an encoded surrogate, and what lies above U+10FFFF.
      if (lead < 0xc0 || tails > 63 || code < FIRST[more] || code >> 11 === 0x1b || code > 0x10ffff) break;
    }
    if (!code) break;
    if (code < 0x10000) units.push(code);
    else units.push(0xd7c0 + (code >> 10), 0xdc00 | (code & 0x3ff));
    at += 1 + more;
  }
  return at;
}
