/** Games as tests of the server play them. */
import { getCurClr, passOf, playMove, stoneAt, stoneCountOf } from '@/go';
import {
  CommonAck,
  type DataObject,
  EnterRoomReq,
  opration_type,
  OprationNotify,
  OprationReq,
  UserInfo,
  WQEnterRoomAck,
  WQPlayItem,
  WQPlayNotify,
  WQPlayReq,
  WQRoundBeginNotify,
  WQRoundEndNotify,
  WQZhanjiListAck,
  WQZhanjiListReq,
} from '@/protocol';
import type { OpenSchool } from '../school';
import type { LoggedIn, TestDevice, TestSchool } from '../testing';
import { isValidGame, seatToMove } from './gameCourse';
import { legalPoints } from './referee';
import type { Game, Opening } from './types';

export const enterRequest = (_serverid: string) => new EnterRoomReq(true, { _user: new UserInfo({ _serverid }) });

export async function comeIn(device: TestDevice, serverid: string): Promise<WQEnterRoomAck> {
  const { _error, _errmsg } = await device.ask(enterRequest(serverid), CommonAck);
  if (_error) throw new Error(`the room refuses: ${_errmsg || _error}`);
  return device.push(WQEnterRoomAck);
}

/** Two new children in a game that has begun; Black has the first seat. */
export async function sitDown(open: TestSchool, cfg = '', opening?: Opening) {
  const [black, white] = [await open.deviceOf(), await open.deviceOf()];
  const game = open.games.start(black.uid, white.uid, `postype=0|boardsize=9|${cfg}`, opening);
  for (const device of [black, white]) await comeIn(device, game.serverid);
  for (const device of [black, white]) await device.push(WQRoundBeginNotify);
  return { black, white, game };
}

/** Without a point it is a pass. */
export const moveRequest = (colour: number, point?: readonly [x: number, y: number]) =>
  new WQPlayReq(false, { _play_item: new WQPlayItem(point ? stoneAt(...point, colour) : passOf(colour)) });

/** Plays for the side to move in the device's game, and waits for the echo. */
export async function play(open: OpenSchool, device: LoggedIn, point?: readonly [x: number, y: number]) {
  const table = open.games.tableOf(device.uid)!;
  device.send(moveRequest(getCurClr(table.course.record), point));
  for (;;) {
    const move = await device.push(WQPlayNotify);
    if (move._pos === table.seatOf(device.uid)) return move;
  }
}

/** The two take turns, the first one first. */
export async function playAll(open: OpenSchool, devices: [LoggedIn, LoggedIn], points: [x: number, y: number][]) {
  for (const [turn, point] of points.entries()) await play(open, devices[turn % 2], point);
}

/** Two children, both in their room, play until the game counts. Black and White begin far apart: nothing is captured. */
export async function playUntilValid(open: OpenSchool, ...devices: [LoggedIn, LoggedIn]) {
  const table = open.games.tableOf(devices[0].uid)!;
  while (!isValidGame(table.course.record.size, stoneCountOf(table.course.record))) {
    const seat = seatToMove(table.terms, table.course);
    const { x, y } = legalPoints(table.course.record).at(-seat)!;
    const mover = devices.find(({ uid }) => table.seatOf(uid) === seat)!;
    await play(open, mover, [x, y]);
  }
}

export const operate = (device: TestDevice, _type: number, _command = '', _data = '') =>
  device.send(new OprationReq(false, { _type, _command, _data }));

export function resign(device: TestDevice): Promise<WQRoundEndNotify> {
  operate(device, opration_type.renshu);
  return device.push(WQRoundEndNotify);
}

/** The next operation that a device hears of: its type and its word. */
export async function heard(device: TestDevice): Promise<[type: number, word: string]> {
  const { _type, _command } = await device.push(OprationNotify);
  return [_type, _command && JSON.parse(_command).req];
}

/** How the device's game ends: the result's type, Black's lead, and the seats' scores. */
export async function endOf(device: TestDevice): Promise<{ type: number; S: number; scores: number[] }> {
  const { _extra, _result } = await device.push(WQRoundEndNotify);
  return { ...JSON.parse(_extra), scores: _result.map(({ roundscore }) => roundscore) };
}

/** What has come of a class once the server has dealt with all that the device has sent. */
export async function settled(device: TestDevice, type: abstract new (...args: never[]) => DataObject) {
  await device.ask(new WQZhanjiListReq(true), WQZhanjiListAck);
  return device.arrived.filter((packet) => packet instanceof type);
}

/** Ends a running game in one step, without any device: after so many stones the seat of `loser` has lost. */
export function conclude(
  { school, games }: OpenSchool,
  loser: number,
  stones = 40,
  by: 'resigned' | 'beaten' = 'resigned',
): Game {
  const table = games.tableOf(loser)!;
  school.atOnce(() => {
    if (!table.course.began) games.begin(table);
    let { record } = table.course;
    for (let played = 0; played < stones; played++) {
      const points = legalPoints(record);
      const { x, y } = points[(played * 37 + 20) % points.length];
      record = playMove(record, stoneAt(x, y, getCurClr(record)));
    }
    table.change({ record });
    games.finish(table, { seat: table.seatOf(loser), by });
  });
  return table.game;
}
