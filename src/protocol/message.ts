import { addFieldsJson, type Fields, fill, layoutOf, lengthOf, readFields, type Values, writeFields } from './fields';
import { jsonText, type JsonObject } from './json';
import { isReplyType, PacketType, type PacketTypeName, type ReplyTypeName } from './packetTypes';
import type { IBufStream, OBufStream } from './streams';

export const PACKET_HEADER_LENGTH = 8;

const REPLY_FLAG = 0x8000;

class Header {
  /** The whole packet's bytes, these 8 included. */
  length = 0;
  /** The packet type, with the reply flag in its highest bit. */
  type = 0;
  /** The request id; 0 for none. */
  pid = 0;
}

/**
 * The base of every message. By itself it is the heartbeat, and the way to look at a packet's header. Its name tells the
 * compiler one class from another with the same fields.
 */
export class DataObject<Name extends string = string> {
  _header = new Header();
  /** How many bytes the last read skipped behind the known fields. */
  _skips_bytes_ = 0;

  /** Given a stream, it reads the header from there. */
  constructor(stream?: IBufStream) {
    if (stream) this.parseFromBuf(stream);
  }

  __name__(): Name {
    return 'DataObject' as Name;
  }

  length(_reading = false): number {
    return PACKET_HEADER_LENGTH;
  }

  parseFromBuf(stream: IBufStream): boolean {
    this._header.length = stream.readUInt();
    this._header.type = stream.readUShort();
    this._header.pid = stream.readUShort();
    return !stream.broken;
  }

  serializeToBuf(stream: OBufStream): boolean {
    stream.writeUInt(this._header.length);
    stream.writeUShort(this._header.type);
    stream.writeUShort(this._header.pid);
    return true;
  }

  get_pid(): number {
    return this._header.pid;
  }

  set_type(type: number, isAck = false): void {
    this._header.type = isAck ? type | REPLY_FLAG : type;
  }

  get_type(): number {
    return this._header.type & ~REPLY_FLAG;
  }

  is_ack(): boolean {
    return (this._header.type & REPLY_FLAG) !== 0;
  }

  /** The header as it would be written now. */
  get_header(): Header & { is_ack: boolean } {
    return { length: this.length(), type: this.get_type(), pid: this.get_pid(), is_ack: this.is_ack() };
  }

  toJson(_masked = false): JsonObject {
    return { _header: { ...this.get_header() } };
  }

  toJsonStr(): string {
    return jsonText(this.toJson());
  }

  /** `toJsonStr` for a log: whoever reads it learns no secrets. */
  toLogStr(): string {
    return jsonText(this.toJson(true));
  }
}

/**
 * A reply takes the id of the request that it answers. Every other message draws a new id when its maker wants one,
 * which it needs for a request that waits for its answer.
 */
type MessageId<N extends PacketTypeName> = N extends ReplyTypeName ? number : boolean;

interface MessageClass<Name extends string, N extends PacketTypeName, F extends Fields> {
  readonly packetType: (typeof PacketType)[N];
  readonly fields: F;
  new (id?: MessageId<N>, values?: Partial<Values<F>>): DataObject<Name> & Values<F>;
}

/** The base class of a message of this packet type with these fields. */
export function message<Name extends string, N extends PacketTypeName, F extends Fields>(
  name: Name,
  typeName: N,
  fields: F,
): MessageClass<Name, N, F> {
  const layout = layoutOf(fields);
  const packetType = PacketType[typeName];
  const isReply = isReplyType(typeName);

  class Base extends DataObject<Name> {
    static readonly packetType = packetType;
    static readonly fields = fields;

    constructor(id: number | boolean = false, values?: Partial<Values<F>>) {
      super();
      this.set_type(packetType, isReply);
      this._header.pid = isReply ? Number(id) : id ? genNewPid() : 0;
      fill(this, layout, values);
    }

    override __name__(): Name {
      return name;
    }

    override length(reading = false): number {
      return PACKET_HEADER_LENGTH + lengthOf(this, layout, reading);
    }

    override parseFromBuf(stream: IBufStream): boolean {
      const start = stream._cursor;
      return super.parseFromBuf(stream) && readFields(this, layout, stream, start + this._header.length);
    }

    override serializeToBuf(stream: OBufStream): boolean {
      const start = stream.size;
      super.serializeToBuf(stream);
      writeFields(this, layout, stream);
      this._header.length = stream.size - start;
      stream.putUInt(start, this._header.length);
      return true;
    }

    override toJson(masked = false): JsonObject {
      return addFieldsJson({ __name__: name, ...super.toJson() }, this, layout, masked);
    }
  }

  return Base as unknown as MessageClass<Name, N, F>;
}

let lastPid = 0;

/** The next request id: 1 to 65534, then 1 again. */
export function genNewPid(): number {
  lastPid = lastPid === 65534 ? 1 : lastPid + 1;
  return lastPid;
}

/** The heartbeat: a bare header of type 0. */
export function getBeatHeartPacket(): DataObject {
  const packet = new DataObject();
  packet.set_type(PacketType.HEATBEAT);
  packet._header.length = PACKET_HEADER_LENGTH;
  return packet;
}
