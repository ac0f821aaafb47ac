import type { DataObject } from './schema';
import { IBufStream, OBufStream } from './streams';

/** The HTTP header with the number of a wish: a call that is made again, because its answer was lost, has the same one. */
export const WISH_HEADER = 'x-wish';

/** A packet with such a number behind its fields, where readers that know of none skip it. */
export function withNumber(packet: DataObject, number: string): ArrayBuffer {
  const stream = new OBufStream();
  packet.serializeToBuf(stream);
  stream.writeString(number);
  stream.putUInt(0, stream.size);
  return stream.getArrayBuffer();
}

/** The number that came with a packet in these bytes, empty for none. */
export const numberBehind = ({ _skips_bytes_ }: DataObject, bytes: Uint8Array): string =>
  _skips_bytes_ ? new IBufStream(bytes.subarray(-_skips_bytes_)).readString() : '';
