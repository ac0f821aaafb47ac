import type { IncomingMessage } from 'node:http';
import type { WebSocket } from 'ws';
import { type DataObject, OBufStream } from '@/protocol';

/** What a device may leave unread; whoever asks without ever reading would fill the memory, with small packets too. */
const MOST_UNREAD_BYTES = 32 * 1024 * 1024;
const MOST_UNREAD_PACKETS = 10_000;

export function bytesOf(packet: DataObject): Buffer {
  const stream = new OBufStream();
  packet.serializeToBuf(stream);
  return Buffer.from(stream.getArrayBuffer());
}

/** One connection of one device. Who acts in a request comes from here, never from an id in a message. */
export class Session {
  /** 0 until the login */
  uid = 0;
  private unsent = 0;

  constructor(
    private readonly socket: WebSocket,
    /** the request that opened the connection */
    readonly request: IncomingMessage,
  ) {
    socket.on('ping', (data) => this.hasRoom() && socket.pong(data, false, this.sent));
  }

  /** At once; from inside a step packets leave through the school. */
  send(bytes: Buffer) {
    if (this.hasRoom()) this.socket.send(bytes, this.sent);
  }

  close() {
    this.socket.close();
  }

  /** Ends without a farewell, as a lost network does. */
  drop() {
    this.socket.terminate();
  }

  private hasRoom(): boolean {
    if (++this.unsent > MOST_UNREAD_PACKETS || this.socket.bufferedAmount > MOST_UNREAD_BYTES) this.drop();
    return this.socket.readyState === this.socket.OPEN;
  }

  private readonly sent = () => void this.unsent--;
}
