import type { DataObject } from './schema';
import { OBufStream } from './streams';

/** The HTTP header with the number of a wish: a call that is made again, because its answer was lost, has the same one. */
export const WISH_HEADER = 'x-wish';

/** Behind a packet it has a form of its own. A newer app may put any field before it, and what ends otherwise is no number. */
const FORM = /wish#([\da-z]+)\0$/;
const LONGEST = 100;

/** A packet with such a number behind its fields, where readers that know of none skip it. */
export function withNumber(packet: DataObject, number: string): ArrayBuffer {
  const stream = new OBufStream();
  packet.serializeToBuf(stream);
  stream.writeString(`wish#${number}`);
  stream.putUInt(0, stream.size);
  return stream.getArrayBuffer();
}

/** The number that came with a packet in these bytes, empty for none. */
export function numberBehind({ _skips_bytes_, _header }: DataObject, bytes: Uint8Array): string {
  const end = bytes.subarray(_header.length - Math.min(_skips_bytes_, LONGEST), _header.length);
  return FORM.exec(String.fromCharCode(...end))?.[1] ?? '';
}
