import { WQEnterRoomAck } from './families/play';
import { IBufStream, OBufStream } from './streams';

/** A finished game as the server stores it. */
export interface GameRecordFile {
  time: number;
  ver: string;
  type: string;
  /** a `duiju_result_type` */
  result_type: number;
  /** the room with its players and the whole move record; missing in files of an older layout */
  ack?: WQEnterRoomAck;
}

export function readGameRecord(bytes: ArrayBuffer | Uint8Array): GameRecordFile {
  const stream = new IBufStream(bytes);
  const [time, ver, type] = [stream.readUInt(), stream.readString(), stream.readString()];
  const result_type = stream.readInt();
  const ack = new WQEnterRoomAck();
  return { time, ver, type, result_type, ack: ack.parseFromBuf(stream) ? ack : undefined };
}

export function writeGameRecord({ time, ver, type, result_type, ack }: Required<GameRecordFile>): ArrayBuffer {
  const stream = new OBufStream();
  stream.writeUInt(time);
  stream.writeString(ver);
  stream.writeString(type);
  stream.writeInt(result_type);
  ack.serializeToBuf(stream);
  return stream.getArrayBuffer();
}
