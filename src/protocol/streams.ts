/**
 * The two byte streams that every packet and record passes through. Numbers are big-endian; a text is its UTF-8 bytes
 * and a closing 0.
 */
import { decodeShort, decodeUTF8, encodeInto } from './utf8';

export { decodeUTF8, encodeUTF8, str2UTF8, stringToBytes, utf8Length } from './utf8';

const TWO_TO_32 = 2 ** 32;

/** What a stream can be built from; in a text, every character is one byte. */
export type ByteSource = ArrayBufferLike | Uint8Array | readonly number[] | string;

/** Reads a copy of the given bytes from its start. */
export class IBufStream {
  _buf: Uint8Array = new Uint8Array(0);
  _cursor = 0;
  /**
   * True once a read ran past the end, or a declared length did not hold. From there on nobody knows what the bytes
   * mean, so every message or record read from this stream fails, until `setData`.
   */
  broken = false;

  constructor(source: ByteSource) {
    this.setData(source);
  }

  setData(source: ByteSource): void {
    this._buf = copyOf(source);
    this._cursor = 0;
    this.broken = false;
  }

  /** How many bytes are left to read. */
  get left(): number {
    return Math.max(0, this._buf.length - this._cursor);
  }

  readUChar(): number {
    const at = this.advance(1);
    return at < 0 ? 0 : this._buf[at];
  }

  readChar(): number {
    return (this.readUChar() << 24) >> 24;
  }

  readBool(): boolean {
    return this.readUChar() !== 0;
  }

  readUShort(): number {
    const at = this.advance(2);
    return at < 0 ? 0 : (this._buf[at] << 8) | this._buf[at + 1];
  }

  readShort(): number {
    return (this.readUShort() << 16) >> 16;
  }

  readInt(): number {
    const at = this.advance(4);
    if (at < 0) return 0;
    const bytes = this._buf;
    return (bytes[at] << 24) | (bytes[at + 1] << 16) | (bytes[at + 2] << 8) | bytes[at + 3];
  }

  readUInt(): number {
    return this.readInt() >>> 0;
  }

  readInt32(): number {
    return this.readInt();
  }

  readUInt32(): number {
    return this.readUInt();
  }

  /** A number while it is exact, else a bigint. */
  readInt64(): number | bigint {
    const at = this.advance(8);
    if (at < 0) return 0;
    this._cursor = at;
    const high = this.readInt();
    const low = this.readUInt();
    const value = high * TWO_TO_32 + low;
    return Number.isSafeInteger(value) ? value : (BigInt(high) << 32n) | BigInt(low);
  }

  /** The text up to the next 0 byte; empty when its bytes are not valid UTF-8. */
  readString(): string {
    const bytes = this._buf;
    const start = this._cursor;
    const units: number[] = [];
    // Half of all texts are empty.
    let end = bytes[start] === 0 ? start : decodeShort(bytes, start, units);
    if (bytes[end] === 0) {
      this._cursor = end + 1;
      return units.length ? String.fromCharCode(...units) : '';
    }
    while (end < bytes.length && bytes[end] !== 0) end++;
    if (end < bytes.length) {
      this._cursor = end + 1;
    } else {
      this._cursor = Math.max(start, bytes.length);
      this.broken = true;
    }
    return decodeUTF8(bytes.subarray(start, end));
  }

  skipBytes(count: number): void {
    this._cursor += count;
    if (this._cursor > this._buf.length) this.broken = true;
  }

  /** Moves the cursor on and gives the place where it stood, or -1 when the bytes there don't suffice. */
  private advance(width: number): number {
    const at = this._cursor;
    this._cursor = at + width;
    if (this._cursor <= this._buf.length) return at;
    this.broken = true;
    return -1;
  }
}

/** Collects bytes. Each write takes the low bits of the value, so a signed and an unsigned write do the same. */
export class OBufStream {
  private bytes = new Uint8Array(256);
  /** How many bytes have been written. */
  size = 0;

  writeUChar(value: number): void {
    const at = this.grow(1);
    this.bytes[at] = value;
  }

  writeChar(value: number): void {
    this.writeUChar(value);
  }

  writeBool(value: boolean): void {
    this.writeUChar(value ? 1 : 0);
  }

  writeUShort(value: number): void {
    const at = this.grow(2);
    this.bytes[at] = value >> 8;
    this.bytes[at + 1] = value;
  }

  writeShort(value: number): void {
    this.writeUShort(value);
  }

  writeUInt(value: number): void {
    this.putUInt(this.grow(4), value);
  }

  writeInt(value: number): void {
    this.writeUInt(value);
  }

  writeInt64(value: number | bigint): void {
    if (typeof value === 'bigint') {
      this.writeUInt(Number(BigInt.asUintN(32, value >> 32n)));
      this.writeUInt(Number(BigInt.asUintN(32, value)));
    } else {
      const whole = Math.trunc(value);
      this.writeUInt(Math.floor(whole / TWO_TO_32));
      this.writeUInt(whole);
    }
  }

  writeString(text: string): void {
    const at = this.grow(text.length * 3 + 1);
    const end = encodeInto(text, this.bytes, at);
    this.bytes[end] = 0;
    this.size = end + 1;
  }

  /** Writes a 4-byte number over bytes written earlier: a length that is known only after what it measures. */
  putUInt(at: number, value: number): void {
    const bytes = this.bytes;
    bytes[at] = value >>> 24;
    bytes[at + 1] = value >>> 16;
    bytes[at + 2] = value >>> 8;
    bytes[at + 3] = value;
  }

  /** The bytes written so far, not copied: good until the next write. */
  get _buf() {
    return this.bytes.subarray(0, this.size);
  }

  /** A new buffer with exactly the bytes written so far. */
  getArrayBuffer(): ArrayBuffer {
    return this._buf.slice().buffer;
  }

  /** Makes room for `count` more bytes and gives the place of the first. */
  private grow(count: number): number {
    const at = this.size;
    this.size = at + count;
    if (this.size > this.bytes.length) {
      const larger = new Uint8Array(Math.max(this.size, this.bytes.length * 2));
      larger.set(this.bytes);
      this.bytes = larger;
    }
    return at;
  }
}

function copyOf(source: ByteSource): Uint8Array {
  if (typeof source === 'string') {
    const bytes = new Uint8Array(source.length);
    for (let i = 0; i < source.length; i++) bytes[i] = source.charCodeAt(i);
    return bytes;
  }
  // A typed array made from an array copies it; made from a buffer it would only look into it.
  return ArrayBuffer.isView(source) || Array.isArray(source)
    ? new Uint8Array(source as ArrayLike<number>)
    : new Uint8Array(source as ArrayBuffer).slice();
}
