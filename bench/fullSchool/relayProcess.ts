/** The yardstick: it hands each message to the two sockets of an address, and does nothing else. */
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';

const rooms = new Map<string | undefined, WebSocket[]>();
const server = new WebSocketServer({ host: '127.0.0.1', port: 0 });
server.on('listening', () => process.send!(`ws://127.0.0.1:${(server.address() as AddressInfo).port}/`));
server.on('connection', (socket, { url }) => {
  const room = rooms.get(url) ?? [];
  rooms.set(url, room);
  room.push(socket);
  socket.on('message', (message) => room.forEach((member) => member.send(message)));
});
process.once('disconnect', () => process.exit());
