import { expect, test, vi } from 'vitest';
import { decodeUTF8, encodeUTF8, IBufStream, OBufStream, str2UTF8, stringToBytes, utf8Length } from './streams';

const bytesOf = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));
const hexOf = (write: (stream: OBufStream) => void) => {
  const stream = new OBufStream();
  write(stream);
  return Buffer.from(stream.getArrayBuffer()).toString('hex');
};

test.each([
  ['readUInt', 'ffffffff', 4294967295],
  ['readUInt32', '80000001', 2147483649],
  ['readInt', 'ffffffff', -1],
  ['readInt32', '80000000', -2147483648],
  ['readUShort', 'ffff', 65535],
  ['readShort', 'fffe', -2],
  ['readUChar', 'ff', 255],
  ['readChar', '80', -128],
  ['readBool', '02', true],
  ['readBool', '00', false],
  ['readInt64', 'fffffffffffffffe', -2],
  ['readInt64', '0000000100000000', 2 ** 32],
  ['readInt64', '001fffffffffffff', Number.MAX_SAFE_INTEGER],
  ['readInt64', '0020000000000001', 2n ** 53n + 1n],
  ['readInt64', '8000000000000000', -(2n ** 63n)],
] as const)('%s of %s gives %s', (read, hex, value) => {
  const stream = new IBufStream(bytesOf(hex));
  expect(stream[read]()).toBe(value);
  expect(stream.left).toBe(0);
  expect(stream.broken).toBe(false);
});

test.each<[string, (stream: OBufStream) => void]>([
  ['ffffffff', (to) => to.writeInt(-1)],
  ['ffffffff', (to) => to.writeUInt(4294967295)],
  ['fffe', (to) => to.writeShort(-2)],
  ['2345', (to) => to.writeUShort(0x12345)],
  ['80', (to) => to.writeChar(-128)],
  ['0100', (to) => (to.writeBool(true), to.writeBool(false))],
  ['fffffffffffffffe', (to) => to.writeInt64(-2)],
  ['fffffffe00000000', (to) => to.writeInt64(-(2 ** 33))],
  ['0020000000000001', (to) => to.writeInt64(2n ** 53n + 1n)],
  ['8000000000000000', (to) => to.writeInt64(-(2n ** 63n))],
  ['00', (to) => to.writeString('')],
  ['e4b8ad00', (to) => to.writeString('中')],
  ['414200', (to) => to.writeString('A\0B')],
  ['efbfbd4100', (to) => to.writeString('\ud83dA')],
])('writes %s', (hex, write) => expect(hexOf(write)).toBe(hex));

test.each(['', 'plain', 'é中\u{1f43c}', '\ufeffmark', '\uffff\u{10ffff}\u07ff\u0800', '中a'.repeat(9000)])(
  'a text of any kind comes back whole and measures its bytes (%#)',
  (text) => {
    const bytes = new TextEncoder().encode(text);
    expect(str2UTF8(text)).toEqual([...bytes]);
    expect(utf8Length(text)).toBe(bytes.length);
    expect(stringToBytes(text, true)).toEqual(stringToBytes(text, false));
    expect(new IBufStream(encodeUTF8(text))._buf).toEqual(bytes);
    expect([decodeUTF8(bytes), new IBufStream([...bytes, 0]).readString()]).toEqual([text, text]);
  },
);

test.each([
  ['a broken sequence', 'c328'],
  ['a form too long', 'c0af'],
  ['a form of three bytes too long', 'e08080'],
  ['a surrogate', 'eda080'],
  ['above U+10FFFF', 'f4908080'],
  ['cut off', 'e4b8'],
  ['a stray continuation', '80'],
])('bytes that are no text read as empty: %s', (_what, hex) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stream = new IBufStream(bytesOf(`${hex} 00 43 00`));
  expect([stream.readString(), stream.readString()]).toEqual(['', 'C']);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('a text without its closing 0 ends with the bytes; behind them there is nothing', () => {
  const stream = new IBufStream([0x41, 0x42]);
  expect([stream.readString(), stream._cursor]).toEqual(['AB', 2]);
  expect([stream.readString(), stream._cursor]).toEqual(['', 2]);
  expect(stream.readUInt()).toBe(0);
});

test('a stream holds a copy of whatever it is built from', () => {
  const bytes = new Uint8Array([1, 2, 3, 4]);
  const streams = [bytes, bytes.buffer, [1, 2, 3, 4], '\u0101\u0202\u0303\u0404'].map((from) => new IBufStream(from));
  const part = new IBufStream(bytes.subarray(1, 3));
  bytes.fill(9);
  for (const stream of streams) expect(stream.readUInt()).toBe(0x01020304);
  expect(part._buf).toEqual(new Uint8Array([2, 3]));
});

test('a written buffer stands by itself, and the stream can be written on', () => {
  const stream = new OBufStream();
  stream.writeUShort(1);
  const first = stream.getArrayBuffer();
  new Uint8Array(first).fill(7);
  stream.writeUChar(2);
  expect([...new Uint8Array(stream.getArrayBuffer())]).toEqual([0, 1, 2]);
});
