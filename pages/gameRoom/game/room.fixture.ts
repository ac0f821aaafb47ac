/** A learner in a game room whose server, opponent and screen the test plays. */
import { onTestFinished, vi } from 'vitest';
import { seconds } from '@/api/wire.fixture';
import { passOf, stoneAt } from '@/go';
import type { PlayResult } from '@/modals/playResultModal';
import { learner } from '@/models/learner.fixture';
import {
  type DataObject,
  desk_state,
  OprationNotify,
  OprationReq,
  PlayerInfo,
  UserInfo,
  WQEnterRoomAck,
  WQPlayItem,
  WQPlayNotify,
  WQRecordItem,
  WQResultInfo,
  WQRoundEndNotify,
} from '@/protocol';
import type { StudyInfo } from '@/school';
import { listen } from './listen';
import type { Question, RoomDialogs } from './overlays';
import { openRoom, type Room, type RoomEntry } from './room';
import { listenAtSeat, openSeat } from './seats';

/** A stone, or without a point a pass. */
type Played = readonly [x: number, y: number] | undefined;

export interface Scene {
  cfg?: string;
  /** Black first; Black is the learner, in the second seat */
  moves?: Played[];
  isWatched?: boolean;
  state?: number;
  /** where the learner stands on the path */
  study?: Partial<StudyInfo>;
}

const itemOf = (played: Played, colour: number) => new WQPlayItem(played ? stoneAt(...played, colour) : passOf(colour));

export function packetOf({ cfg = '', moves = [], isWatched, state = desk_state.desk_state_playing }: Scene) {
  const player = (_id: number, _nickname: string, _abspos: number) =>
    new PlayerInfo({ _user: new UserInfo({ _id, _nickname }), _abspos, _is_online: true });
  return new WQEnterRoomAck(false, {
    _state: state,
    _mypos: isWatched ? 255 : 1,
    _mainpos: 1,
    _players: [player(2008, '小红', 0), player(isWatched ? 2009 : 7, '小明', 1)],
    _extra: JSON.stringify({ board_size: 9, globalid: 'g1', room_url: 'weiqi@s#gs://3', ver: 1 }),
    _common_extra: JSON.stringify({ komi: 6.5, extra: cfg }),
    _record: moves.map((played, turn) => new WQRecordItem({ item: [itemOf(played, turn % 2 ? -1 : 1)] })),
  });
}

type Visit<Parts> = (packet: RoomEntry, dialogs: RoomDialogs) => Parts & { room: Room; removers: (() => void)[] };

export const inRoom = (scene: Scene = {}) => inAnyRoom(scene, currentRoom);

function currentRoom(packet: RoomEntry, dialogs: RoomDialogs) {
  const room = openRoom(packet, dialogs);
  const seats = [openSeat(room, 0), openSeat(room, 1)];
  return { room, seats, removers: [listen(room), ...seats.map((seat) => listenAtSeat(room, seat))] };
}

export function inAnyRoom<Parts>(scene: Scene, visit: Visit<Parts>) {
  const home = learner({ study: scene.study });
  /** what lies over the room, and what a tap on it does */
  const open = new Map<string, (yes: boolean) => void>();
  const results: PlayResult[] = [];
  const show = (name: string, onTap: (yes: boolean) => void = () => {}) => {
    open.set(name, onTap);
    return () => void open.delete(name);
  };
  const dialogs: RoomDialogs = {
    box: ({ content }: Question, onAnswer) => show(String(content), onAnswer),
    loader: show,
    playResult: (result) => show(`result ${results[results.push(result) - 1].type}`),
    reviewSelect: vi.fn(),
  };
  const parts = visit(packetOf(scene), dialogs);
  const { room, removers } = parts;
  onTestFinished(() => removers.forEach((remove) => remove()));

  async function receive(...packets: DataObject[]) {
    home.socket.receive(...packets);
    await seconds(0.25);
  }
  return {
    ...home,
    ...parts,
    results,
    receive,
    overlays: () => [...open.keys()],
    async tap(name: string, yes = true) {
      await seconds(0);
      const onTap = open.get(name);
      if (!onTap) throw new Error(`"${name}" isn't among ${[...open.keys()]}`);
      open.delete(name);
      onTap(yes);
      await seconds(0);
    },
    stones: () => room.state.get().record.stones.flat().filter(Boolean).length,
    operations: () => home.sent(OprationReq).map(({ _type, _command }) => `${_type} ${_command}`.trim()),
  };
}

export const moved = (colour: number, played: Played, clock: Partial<WQPlayNotify> = {}) =>
  new WQPlayNotify(false, { _play_item: itemOf(played, colour), _pos: colour > 0 ? 1 : 0, ...clock });

export const operation = (_type: number, req?: string, _data = '') =>
  new OprationNotify(false, { _type, _command: req ? JSON.stringify({ req }) : '', _data });

/** `black`: above 0 when Black has won. */
export const ended = (type: number, black: number) =>
  new WQRoundEndNotify(false, {
    _result: [-black, black].map((roundscore) => new WQResultInfo({ roundscore })),
    _extra: JSON.stringify({ type, S: 0 }),
  });
