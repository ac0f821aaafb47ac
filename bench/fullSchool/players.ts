/** Games as load. Each is a function that makes the next move and gives the ms until its echo. */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { legalPoints } from '../../server/rooms/referee';
import { comeIn, moveRequest } from '../../server/rooms/testing';
import type { TestDevice } from '../../server/testing';
import { BLACK, getCurClr, newRecord, playMove } from '../../src/go';
import { WQPlayNotify, WQRoundBeginNotify } from '../../src/protocol';
import { LINES } from './plan';

/** Nothing where the move has to wait: the computer still thinks. */
export type NextMove = () => Promise<number | undefined>;

/** With one device it is a game against the computer. */
export async function schoolGame(room: string, [black, white]: TestDevice[]): Promise<NextMove> {
  const devices = white ? [black, white] : [black];
  for (const device of devices) await comeIn(device, room);
  await black.push(WQRoundBeginNotify);
  let record = newRecord(LINES);

  return async () => {
    for (const packet of black.arrived.splice(0)) {
      if (packet instanceof WQPlayNotify) record = playMove(record, packet._play_item);
    }
    white?.arrived.splice(0);
    const colour = getCurClr(record);
    const mover = colour === BLACK ? black : white;
    if (!mover) return;

    const points = legalPoints(record);
    const { x, y } = points[Math.floor(Math.random() * points.length)];
    const request = moveRequest(colour, [x, y]);
    const start = performance.now();
    mover.send(request);
    const echo = await mover.push(WQPlayNotify);
    const ms = performance.now() - start;
    if (mover === black) record = playMove(record, echo._play_item);
    return ms;
  };
}

/** About the size of a move's packet. */
const MOVE = Buffer.alloc(48);

export async function relayGame(url: string): Promise<NextMove> {
  const sockets = [new WebSocket(url), new WebSocket(url)];
  await Promise.all(sockets.map((socket) => once(socket, 'open')));
  return async () => {
    const [mover] = sockets.reverse();
    const start = performance.now();
    mover.send(MOVE);
    await once(mover, 'message');
    return performance.now() - start;
  };
}
