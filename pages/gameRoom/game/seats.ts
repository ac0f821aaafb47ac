/** The two seats' clocks and offline marks. They have queues of their own, which nothing holds up. */
import { PacketCtrl, type PacketHandlers } from '@/api/packetCtrl';
import { type LiveValue, liveValue } from '@/component/liveValue';
import { playAudio } from '@/models/sounds';
import { type OnlineInfoNotify, PacketType, type PlayerInfo } from '@/protocol';
import { r2a, readExtra } from '@/school';
import { showToast } from '@/utils/feedback';
import { activePosOf, isRunning, type Room, slotOf } from './room';
import { SeatClock } from './seatClock';

export interface Seat {
  readonly pos: number;
  readonly clock: SeatClock;
  readonly isOffline: LiveValue<boolean>;
  /** the player has left, or the learner has logged in elsewhere: no more offline marks */
  hasLeft?: boolean;
}

export function openSeat(room: Room, pos: number, clock = new SeatClock(room.facts.timeVariables.sec)): Seat {
  const seat = { pos, clock, isOffline: liveValue(false) };
  const player = room.state.get().players[pos];
  if (player) takePlayer(room, seat, player);
  return seat;
}

function takePlayer({ facts }: Room, seat: Seat, { _extra, _is_online }: PlayerInfo): void {
  seat.clock.setTimeInfo(_extra || facts.timeVariables);
  seat.isOffline.set(!_is_online && (!facts.isReply || facts.slot0IsMe));
}

/** Runs the clock of the seat to move, and stops it when the game is over. Returns what stops it for good. */
export function runSeat(room: Room, { pos, clock }: Seat): () => void {
  if (isRunning(room.state.get()) && activePosOf(room.state.get()) === pos) clock.onActive();
  const unsubscribe = room.state.subscribe(() => room.state.get().isGameOver && clock.onDeactivate());
  return () => {
    unsubscribe();
    clock.onDeactivate();
  };
}

export function listenAtSeat(room: Room, seat: Seat): () => void {
  const queue = new PacketCtrl(seat, room.facts.isReply ? {} : seatHandlers(room, seat));
  const stop = runSeat(room, seat);
  queue.onLoad();
  queue.resume();
  return () => {
    queue.onUnload();
    stop();
  };
}

export function seatHandlers(room: Room, seat: Seat): PacketHandlers {
  const { pos, clock } = seat;
  const { timeVariables, handiCap, absRoomPos } = room.facts;
  const isHere = (absPos: number) => slotOf(room, absPos) === pos;
  const start = (deadline?: number) => !room.state.get().isGameOver && clock.onActive(deadline);
  const leave = () => {
    seat.hasLeft = true;
    clock.onDeactivate();
  };
  return {
    [PacketType.ENTERROOM_NOTIFY]: ({ _info }) => isHere(_info._abspos) && takePlayer(room, seat, _info),
    [PacketType.ONLINE_INFO_NOTIFY]: (notice) => isHere(notice._pos) && updateOnlineInfo(room, seat, notice),
    [PacketType.LEAVEROOM_NOTIFY]: ({ _uid }) => _uid === room.state.get().players[pos]?._user._id && leave(),
    [PacketType.wq_roundbegin_notify]({ _mainpos, _extra }) {
      clock.onDeactivate();
      clock.setTimeInfo(timeVariables);
      const movesFirst = isHere(_mainpos) === handiCap < 2;
      if (movesFirst) start(readExtra<{ deadline: number }>(_extra).deadline);
    },
    [PacketType.wq_play_notify](notice) {
      if (!isHere(notice._pos)) return start(notice.deadline);
      clock.onDeactivate();
      clock.setTimeInfo(notice);
    },
    [PacketType.wq_roundend_notify]({ _result }) {
      clock.onDeactivate();
      clock.setTimeInfo(_result[r2a(pos, absRoomPos)]?.extra ?? {});
    },
  };
}

function updateOnlineInfo({ facts }: Room, { pos, isOffline, hasLeft }: Seat, { _is_online }: OnlineInfoNotify): void {
  if (!hasLeft) {
    const hasGone = !isOffline.get() && !_is_online;
    isOffline.set(!_is_online);
    if (hasGone && pos === 1 && facts.slot0IsMe) {
      playAudio('x_offline.mp3');
      showToast(`断线${getOfflineTimeDesc(facts.offLineTimeout)}系统将自动判负!`);
    }
  }
  playAudio(_is_online ? 'x_Audio_Player_In.mp3' : 'x_Audio_Player_Out.mp3');
}

function getOfflineTimeDesc(offLineTimeout?: number): string {
  const seconds = offLineTimeout || 180;
  return seconds % 60 === 0 ? `${seconds / 60}分钟` : `${seconds}秒`;
}
