import type { IncomingMessage, Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { type WebSocket, WebSocketServer } from 'ws';
import { DataObject, DataObjectTable, getBeatHeartPacket, IBufStream, numberBehind, PacketType } from '@/protocol';
import { createHttpHandler } from './http';
import type { School } from './school';
import { bytesOf, Session } from './session';

export interface RunningSchool {
  school: School;
  /** the address to open, and all of them */
  url: string;
  addresses: string[];
  stop(): Promise<void>;
}

const LARGEST_PACKET = 256 * 1024;
/** The same before the login, which with a sign-in's tokens takes a few thousand bytes. */
const LARGEST_OPEN_PACKET = 16 * 1024;
/** ms between two looks at who is still there */
const ROUND = 30_000;

/** One port for everything: the web build, the HTTP api, the packets and the voice. */
export function startSchool(school: School, http: Server, ticketOwner: (sid: string) => number): RunningSchool {
  const { settings } = school;
  http.on('request', createHttpHandler(school, ticketOwner));
  const addresses = addressesOf(settings.host, (http.address() as AddressInfo).port);
  const sockets = new WebSocketServer({
    server: http,
    maxPayload: LARGEST_PACKET,
    // Others get their turn between two packets of one connection.
    allowSynchronousEvents: false,
    // The session answers pings, and counts those answers too.
    autoPong: false,
  });
  sockets.on('connection', (socket, request) => {
    socket.on('pong', () => silent.delete(socket));
    socket.on('error', () => socket.terminate());
    const take = school.sockets.get(request.url ?? '');
    if (take) take(socket);
    else welcome(school, socket, request);
  });
  sockets.on('error', (error) => console.error('a connection failed', error));
  const rounds = setInterval(dropSilent, ROUND, sockets);

  return {
    school,
    url: addresses[0],
    addresses,
    async stop() {
      clearInterval(rounds);
      school.close();
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
      http.closeAllConnections();
      await new Promise((resolve) => http.close(resolve));
    },
  };
}

/** What can be typed into a browser. A school that listens everywhere is called by the addresses of its machine. */
export function addressesOf(host: string, port: number): string[] {
  const isEverywhere = host === '0.0.0.0' || host === '::';
  const outer = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal);
  const names = isEverywhere && outer.length ? outer.map(({ address }) => address) : [host];
  return names.map((name) => `http://${name.includes(':') ? `[${name}]` : name}:${port}/`);
}

const silent = new WeakSet<WebSocket>();

/** A lost network closes nothing, so each device is called, and is gone when it has not answered by the next round. */
function dropSilent(sockets: WebSocketServer) {
  for (const socket of sockets.clients) {
    if (silent.has(socket)) socket.terminate();
    else socket.ping();
    silent.add(socket);
  }
}

function welcome(school: School, socket: WebSocket, request: IncomingMessage) {
  if (!school.online().length && !school.seats.size) school.clock.follow();
  const session = new Session(socket, request);
  school.sessions.add(session);
  socket.on('message', (data) => {
    if (!session.uid && (data as Buffer).length > LARGEST_OPEN_PACKET) return session.drop();
    const packet = readPacket(data as Buffer, school);
    if (packet === 'heartbeat') session.send(bytesOf(getBeatHeartPacket()));
    else if (packet) void school.receive(packet, session, numberBehind(packet, data as Buffer));
    else session.close();
  });
  socket.on('close', () => school.depart(session));
}

/** Nothing for bytes that are no packet of this protocol. */
function readPacket(bytes: Buffer, school: School): DataObject | 'heartbeat' | undefined {
  if (bytes.length < 8) return undefined;
  const stream = new IBufStream(bytes);
  const head = new DataObject(stream);
  if (head.get_type() === PacketType.HEATBEAT) return 'heartbeat';
  const Packet = DataObjectTable[head.get_type()];
  if (!Packet) return undefined;
  const packet = new Packet();
  // What nobody answers isn't read either: its head is enough to refuse it.
  if (!school.answers(packet)) return Object.assign(packet, { _header: head._header });
  stream._cursor = 0;
  return packet.parseFromBuf(stream) ? packet : undefined;
}
