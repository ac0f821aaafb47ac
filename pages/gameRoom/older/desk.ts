/** One visit to the older room. It is the current room's, but its board and its clocks share one queue of packets. */
import type { PacketHandlers } from '@/api/packetCtrl';
import { type DataObject, PacketType, role_state, type WQRoundEndNotify } from '@/protocol';
import { roomTitleOf } from '@/school';
import eventBus from '@/utils/event';
import { gameRequests } from '@/wire/gameRequests';
import { wordOf } from '../game/answers';
import { gameHandlers, listen } from '../game/listen';
import { keep, type RoomDialogs } from '../game/overlays';
import { change, openRoom, type Room, type RoomEntry, slotOf } from '../game/room';
import { endRound, originOf } from '../game/roundEnd';
import { runSeat, seatHandlers } from '../game/seats';
import { BoardCopy } from './BoardCopy';
import { SlotPlayer } from './SlotPlayer';

const { undo } = gameRequests;

export type RoomType = 'battleRoom' | 'restoreBattleRoom' | 'watchRoom' | 'battleHistoryRoom';

export interface Desk {
  room: Room;
  boardRef: BoardCopy;
  /** by slot */
  players: readonly SlotPlayer[];
}

/** The ms that lie at least between the sounds of two moves. */
const SOUND_GAP = 300;

export function openDesk(type: RoomType, entry: RoomEntry, dialogs: RoomDialogs): Desk {
  const opened = openRoom(entry, dialogs, SOUND_GAP);
  const room: Room = {
    ...opened,
    facts: { ...opened.facts, roomTitle: roomTitleOf(opened.facts, '-') },
    mayResign: type === 'battleRoom' || type === 'restoreBattleRoom',
  };
  hideDraw(room);
  return { room, boardRef: new BoardCopy(room), players: [0, 1].map((pos) => new SlotPlayer(room, pos)) };
}

/** This room names no result for a draw. */
const hideDraw = (room: Room) => change(room, { resultType: room.state.get().resultType || undefined });

/** Returns what ends each part of it. */
export function listenAtDesk(desk: Desk): (() => void)[] {
  const { room, players } = desk;
  const seats = players.map(({ seat }) => seatHandlers(room, seat));
  return [
    listen(room, inTurn([...seats, boardHandlers(desk)])),
    ...players.map(({ seat }) => runSeat(room, seat)),
    followOwnMoves(desk),
    eventBus.on('duiyi.offline', () => console.log('duiyi.offline')),
  ];
}

/** Each packet goes to every table that knows its type, in their order. */
function inTurn(tables: PacketHandlers[]): PacketHandlers {
  const types = tables.flatMap((table) => Object.keys(table).map(Number));
  return Object.fromEntries(
    types.map((type) => [type, (packet: DataObject) => tables.forEach((table) => table[type]?.(packet))]),
  );
}

const boardHandlers = ({ room, boardRef, players }: Desk): PacketHandlers => ({
  ...gameHandlers(room),
  [PacketType.READY_NOTIFY]: ({ _abspos }) => setRole(players[slotOf(room, _abspos)], role_state.role_state_ready),
  [PacketType.LEAVEROOM_NOTIFY]({ _uid }) {
    const leaver = players.find((player) => player.getUserInfo()?._user._id === _uid);
    setRole(leaver, role_state.role_state_leave);
  },
  // Nothing is asked or answered here; only an undo that two watched players have agreed on changes the board.
  [PacketType.opration_notify]: (notice) =>
    notice._type === undo.answers && wordOf(notice) === undo.yes && boardRef.back(),
  [PacketType.wq_roundend_notify]: (notice) => onRoundEnd(room, notice),
  [PacketType.GAMEOVER_NOTIFY]: () => {},
});

/** The clocks switch with the learner's own move, and don't wait for its echo. */
function followOwnMoves({ room, players: [own, other] }: Desk): () => void {
  let played = room.state.get().record;
  return room.state.subscribe(() => {
    const { record } = room.state.get();
    const isOwnMove = room.isLocal && !record.editBkCache && record.recordList.length > played.recordList.length;
    played = record;
    if (!isOwnMove) return;
    own.onDeactivate();
    other.onActive();
  });
}

function setRole(player: SlotPlayer | undefined, role: number): void {
  const info = player?.getUserInfo();
  if (info) info._state = role;
}

async function onRoundEnd(room: Room, notice: WQRoundEndNotify): Promise<void> {
  const type = await endRound(room, notice);
  hideDraw(room);
  if (!type) return;
  const race = room.facts.isRace ? { roomType: 'race' as const } : {};
  keep(room, room.dialogs.playResult({ ...originOf(room), ...race, type }));
}
