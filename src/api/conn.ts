import {
  CommonAck,
  DataObject,
  decodePacket,
  ErrorCode,
  getBeatHeartPacket,
  IBufStream,
  PACKET_HEADER_LENGTH,
  PacketType,
  withNumber,
} from '@/protocol';
import type { LoginAck } from '@/protocol';
import { get_url_longconnect } from '@/platform/config';
import eventBus from '@/utils/event';
import { onCheckAckError, showErrorToast, showWaitLayer } from '@/utils/feedback';
import { schedule, startTimer, stopTimer, unSchedule, type ScheduleHandle, type TimerHandle } from '@/utils/timers';
import type { PacketAnswer, RequestName } from '@/wire';
import { bytesOf } from './calls';
import { forThisUser } from './session';
import { logPacket } from './traffic';
import { openSocket, type Socket } from './transport';
import { beginWish, type Wish } from './wishes';

export const socketStatus = { none: 0, connecting: 1, connected: 2, closing: 3 } as const;
export type SocketStatus = (typeof socketStatus)[keyof typeof socketStatus];

/** Whenever the connection starts to connect, is connected or starts to close. */
export const statusEvent = 'longconn.status';
/** After every successful login. */
export const loginEvent = 'user.login';

declare module '@/utils/event' {
  interface AppEvents {
    [statusEvent]: LongConnectionTs;
    [loginEvent]: LoginAck;
  }
}

/** Seconds. */
const TICK = 1;
const CONNECT_TIMEOUT = 5;
const FORCED_CLOSE = 1;
const RECONNECT_DELAY = 1;

/** Milliseconds. */
const SILENCE = 5000;
const HEARTBEAT_TIMEOUT = 3000;
const REQUEST_TIMEOUT = 15_000;

/**
 * Gets the answer to a request, or a `CommonAck` whose `_error` says why there is none. `isWanted`: false when the wait for
 * it was taken away, and the screen has moved on.
 */
export type ReplyHandler<Answer = CommonAck> = (reply: Answer | CommonAck, isWanted: boolean) => void;

interface PendingRequest {
  callback: ReplyHandler<any>;
  /** the wait layer is up for this request */
  endWait?: () => boolean;
  /** false once another child has logged in: to that one the reply is as good as lost */
  isForUser: () => boolean;
  sentAt: number;
  timeout: number;
  wish: Wish;
}

/** The packet types of one holder of pushes; without a list it holds every type. */
type HeldTypes = ReadonlySet<number> | undefined;

const heldTypes = (types?: readonly number[]): HeldTypes => (types?.length ? new Set(types) : undefined);

/** A reply made on this side, for a request that gets none from the server. */
export function get_commonAck_ts(pid: number, error: number): CommonAck {
  return new CommonAck(pid, { _error: error });
}

const timeoutReply = get_commonAck_ts(0, ErrorCode.error_connection_timeout);

/** The app's one connection to the socket server: it keeps itself alive and comes back by itself after every loss. */
export class LongConnectionTs {
  _status: SocketStatus = socketStatus.none;
  _isStart = false;
  socketTask?: Socket;

  _reqTcpListeners = new Map<number, PendingRequest>();
  _lastPacketTime = 0;
  /** When the heartbeat was sent that nobody has answered yet; 0 for none. */
  _lastSendingBeatTime = 0;

  /** The pushes that are held, in the order of their arrival. */
  _pendingPackets: DataObject[] = [];
  /** Whether `pause` is in force, and for which types; `hold` keeps its own. */
  isPaused = false;
  packet_pending: HeldTypes;
  private holds = new Set<{ types: HeldTypes }>();

  ticker_id?: ScheduleHandle;
  connect_timeout_timer?: TimerHandle;
  delay_on_connection_close?: TimerHandle;
  delay_real_connect?: TimerHandle;

  // ------------------------------------------------------------------------------------------------ the connection

  start(): boolean {
    if (this._isStart) return false;
    this._isStart = true;
    // In any other state the connect follows once the running close is complete.
    if (this._status === socketStatus.none) this.realConnect();
    this.ticker_id = schedule(TICK, this.onTick);
    return true;
  }

  /** Closes the connection, which then comes back by itself; or starts it. */
  restart(): void {
    if (this._isStart) this.realClose();
    else this.start();
  }

  close(): void {
    if (!this._isStart) return;
    this._isStart = false;
    unSchedule(this.ticker_id);
    stopTimer(this.delay_real_connect);
    if (this._status !== socketStatus.none) this.realClose();
  }

  isStart(): boolean {
    return this._isStart;
  }

  getStatus(): SocketStatus {
    return this._status;
  }

  isConnected(): boolean {
    return this._status === socketStatus.connected;
  }

  /** A network that has just come back serves a fresh attempt better than the one that began without it. */
  onNetWorkStatusChange(network: { isConnected?: boolean | null }): void {
    if (network.isConnected && this._status === socketStatus.connecting) this.onConnectionError();
  }

  private enter(status: SocketStatus): void {
    this._status = status;
    void eventBus.emit(statusEvent, this);
  }

  private stopTimers(): void {
    stopTimer(this.connect_timeout_timer);
    stopTimer(this.delay_on_connection_close);
    stopTimer(this.delay_real_connect);
  }

  private realConnect = (): void => {
    this.stopTimers();
    this.socketTask = undefined;
    try {
      const socket = openSocket(get_url_longconnect());
      socket.binaryType = 'arraybuffer';
      socket.onopen = this.onConnectionOpen;
      socket.onerror = this.onConnectionError;
      socket.onclose = this.onConnectionClose;
      socket.onmessage = this.onConnectionMsg;
      this.socketTask = socket;
    } catch (error) {
      console.warn('no socket for this address', error);
    }
    this.connect_timeout_timer = startTimer(CONNECT_TIMEOUT, () => {
      console.log('connect timeout.');
      this.realClose();
    });
    this.enter(socketStatus.connecting);
  };

  private realClose(): void {
    if (this._status === socketStatus.closing) return;
    this.stopTimers();
    // A socket may take its time to report its close, or never do so.
    this.delay_on_connection_close = startTimer(FORCED_CLOSE, this.onConnectionClose);
    this.enter(socketStatus.closing);
    this.socketTask?.close();
  }

  onConnectionOpen = (): void => {
    // Android ignores a close while it connects.
    if (this._status === socketStatus.closing) return this.socketTask?.close();
    this.stopTimers();
    this._lastSendingBeatTime = 0;
    this._lastPacketTime = performance.now();
    this.enter(socketStatus.connected);
  };

  onConnectionError = (): void => this.realClose();

  onConnectionClose = (): void => {
    this._status = socketStatus.none;
    this.stopTimers();
    const socket = this.socketTask;
    if (socket) {
      socket.onerror = socket.onclose = socket.onmessage = () => {};
      socket.onopen = () => socket.close();
    }
    this.clearListener();
    if (this._isStart) this.delay_real_connect = startTimer(RECONNECT_DELAY, this.realConnect);
  };

  private onTick = (): void => {
    if (!this.isConnected()) return;
    const now = performance.now();
    if (!this._lastSendingBeatTime) {
      if (now - this._lastPacketTime >= SILENCE) {
        this._lastSendingBeatTime = now;
        this.notify(getBeatHeartPacket());
      }
    } else if (now - this._lastSendingBeatTime >= HEARTBEAT_TIMEOUT) {
      console.log('heart beat timeout.');
      this.realClose();
      return;
    }
    this.answerRequests(timeoutReply, ({ sentAt, timeout }) => timeout !== 0 && now - sentAt >= timeout);
  };

  // ------------------------------------------------------------------------------------------- requests and replies

  /**
   * Sends a request and calls back exactly once: with the reply, or with a `CommonAck` whose `_error` isn't 0. The wait
   * layer shows a wait text until then, also an empty one. A time-out (in ms) of 0 waits for as long as the connection.
   */
  request<Name extends RequestName>(
    packet: DataObject<Name>,
    callback: ReplyHandler<PacketAnswer<Name>>,
    waitText?: string | false | null,
    timeout = REQUEST_TIMEOUT,
  ): void {
    console.assert(typeof callback === 'function', 'use notify instead!');
    const pid = packet.get_pid();
    if (!this.isConnected()) {
      startTimer(0, () => callback(get_commonAck_ts(pid, ErrorCode.error_connection_not_avaliable), true));
      return;
    }
    const endWait = typeof waitText === 'string' ? showWaitLayer(waitText) : undefined;
    const wish = beginWish(packet.__name__(), bytesOf(packet).slice(PACKET_HEADER_LENGTH));
    const request = { callback, endWait, isForUser: forThisUser(), sentAt: performance.now(), timeout, wish };
    this._reqTcpListeners.set(pid, request);
    this.notify(packet, wish.number);
  }

  /** Sends a packet that nobody answers; without a connection it is dropped. */
  notify(packet: DataObject, number?: string): void {
    if (!this.isConnected()) return;
    this.socketTask?.send(number ? withNumber(packet, number) : bytesOf(packet));
    if (packet.get_type() !== PacketType.HEATBEAT) logPacket('send a packet', packet);
  }

  private callListener(reply: DataObject): void {
    const request = this._reqTcpListeners.get(reply.get_pid());
    if (!request) return;
    // Gone before its callback runs: the callback may send the same packet once more.
    this._reqTcpListeners.delete(reply.get_pid());
    this.safeAck(request, request.isForUser() ? reply : get_commonAck_ts(0, ErrorCode.error_connection_not_avaliable));
  }

  /** The connection is lost: whoever waits for a reply hears of it, and what is still held then belongs to the past. */
  private clearListener(error: number = ErrorCode.error_connection_not_avaliable): void {
    this.answerRequests(get_commonAck_ts(0, error), () => true);
    this._pendingPackets = [];
  }

  /** Gives one reply to all chosen requests, the lowest id first. */
  private answerRequests(reply: CommonAck, isChosen: (request: PendingRequest) => boolean): void {
    const chosen = [...this._reqTcpListeners].filter(([, request]) => isChosen(request)).sort(([a], [b]) => a - b);
    for (const [pid] of chosen) this._reqTcpListeners.delete(pid);
    for (const [, request] of chosen) this.safeAck(request, reply);
  }

  private safeAck({ callback, endWait, wish }: PendingRequest, reply: DataObject): void {
    const isWanted = endWait?.() ?? true;
    // A reply that was made up on this side answers no id.
    wish.end(reply.get_pid() !== 0);
    try {
      onCheckAckError(reply);
      callback(reply, isWanted);
    } catch (error) {
      console.error('safeAck ', error);
    }
  }

  // ------------------------------------------------------------------------------------------------- pushed packets

  onConnectionMsg = ({ data }: { data: ArrayBuffer | string }): void => {
    this._lastPacketTime = performance.now();
    const decoded = decodePacket(data);
    if (!decoded) {
      console.warn('recv a unnonrecognize packet type=%d', new DataObject(new IBufStream(data)).get_type());
      return;
    }
    const { packet, whole } = decoded;
    if (!whole) {
      console.error('receive parse packet type ', packet.get_type(), ' failed');
      this.realClose();
    } else if (packet.get_type() === PacketType.HEATBEAT) {
      this._lastSendingBeatTime = 0;
    } else {
      if (packet.is_ack()) this.callListener(packet);
      else this.push(packet);
      // After the delivery: the text of a long packet takes longer than its reading.
      logPacket('received a packet ', packet);
    }
  };

  private push(packet: DataObject): void {
    const type = packet.get_type();
    if (this.isHeld(type)) {
      console.log('Current pending some package, package type is ', type);
      this._pendingPackets.push(packet);
    } else {
      void eventBus.emit(type as PacketType, packet);
    }
  }

  /** Holds the pushes of these types, or of all, until anybody calls `resume`; a second call replaces the first. */
  pause(types?: readonly number[]): void {
    this.isPaused = true;
    this.packet_pending = heldTypes(types);
  }

  /** Ends `pause` and emits what it held. */
  resume(): void {
    this.isPaused = false;
    this.packet_pending = undefined;
    this.deliverHeld();
  }

  /** Like `pause`, but ended by nobody else: the returned function releases the pushes that no other holder wants. */
  hold(types?: readonly number[]): () => void {
    const hold = { types: heldTypes(types) };
    this.holds.add(hold);
    return () => {
      if (this.holds.delete(hold)) this.deliverHeld();
    };
  }

  /** Drops what is held, and holds everything until `resume`. */
  clearPendingPacket(): void {
    this._pendingPackets = [];
    this.pause();
  }

  private isHeld(type: number): boolean {
    if (this.isPaused && (this.packet_pending?.has(type) ?? true)) return true;
    for (const { types } of this.holds) if (types?.has(type) ?? true) return true;
    return false;
  }

  private deliverHeld(): void {
    for (;;) {
      // A handler may pause or hold anew: what it wants held stays in the list.
      const next = this._pendingPackets.findIndex((packet) => !this.isHeld(packet.get_type()));
      if (next < 0) return;
      const [packet] = this._pendingPackets.splice(next, 1);
      this.push(packet);
    }
  }
}

export const conn = new LongConnectionTs();

/** A tap's request, behind the wait layer: its answer never comes once the wait was taken away. */
export const ask = <Name extends RequestName>(packet: DataObject<Name>, waitText = '') =>
  new Promise<PacketAnswer<Name> | CommonAck>((resolve) => {
    conn.request(packet, (reply, isWanted) => isWanted && resolve(reply), waitText);
  });

/**
 * Whether the server can be reached; from inside a room, whether it still counts the learner in there. If not, the learner
 * reads it: what can't be sent isn't shown as done.
 */
export function canReachServer(isInside = true): boolean {
  const isReachable = conn.isConnected() && isInside;
  if (!isReachable) showErrorToast(get_commonAck_ts(0, ErrorCode.error_connection_not_avaliable));
  return isReachable;
}
