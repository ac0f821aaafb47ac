import type { DataObject, PacketOf, PacketType } from '@/protocol';
import eventBus from '@/utils/event';
import { startTimer, stopTimer, type TimerHandle } from '@/utils/timers';

/** Packet-type numbers with their handlers. A handler isn't awaited. */
export type PacketHandlers = { [Type in PacketType]?: (packet: PacketOf<Type>) => unknown } & {
  [type: number]: ((packet: any) => unknown) | undefined;
};

/** Seconds until a screen that isn't ready is asked again. */
const RECHECK = 0.2;

/** A screen's own queue of pushed packets: it hands them over one by one, oldest first, while the screen allows it. */
export class PacketCtrl {
  _view: unknown;
  _fntable?: PacketHandlers;
  _canProcessFn: () => boolean;
  _packetQueue: DataObject[] = [];
  _canProcess = false;
  /** The scheduled or running pass over the queue. */
  _action?: TimerHandle;
  _eventClearHanlders: (() => void)[] = [];

  constructor(view: unknown, handlers: PacketHandlers, canProcess: () => boolean = () => true) {
    this._view = view;
    this._fntable = handlers;
    this._canProcessFn = canProcess;
  }

  get canProcess(): boolean {
    return this._canProcess;
  }

  /** From here on pushes queue up; nothing is handled before the first `resume`. */
  onLoad(): void {
    const types = Object.keys(this._fntable ?? {}) as `${PacketType}`[];
    this._eventClearHanlders.push(...types.map((type) => eventBus.on(type, this.onPush_)));
  }

  onUnload(): void {
    for (const unsubscribe of this._eventClearHanlders.splice(0)) unsubscribe();
    this._view = undefined;
    this._fntable = undefined;
    this.pause();
  }

  onPush_ = (packet: DataObject): void => {
    this._packetQueue.push(packet);
    if (this._canProcess) this.resume();
  };

  resume(): void {
    this._canProcess = true;
    this._action ??= startTimer(0, this.process);
  }

  pause(): void {
    this._canProcess = false;
    stopTimer(this._action);
    this._action = undefined;
  }

  hasPacketInQueue(type: number): boolean {
    return this._packetQueue.some((packet) => packet.get_type() === type);
  }

  /** Replaces a handler. A type that wasn't in the table at `onLoad` never reaches the queue. */
  updateBindFunc<Type extends PacketType>(type: Type, handler: PacketHandlers[Type]): void {
    if (this._fntable) this._fntable[type] = handler;
  }

  private process = (): void => {
    const pass = this._action;
    while (this._fntable && this._packetQueue.length > 0) {
      if (!this.isScreenReady()) {
        this._action = startTimer(RECHECK, this.process);
        return;
      }
      this.handle(this._packetQueue.shift()!);
      // The handler has paused the queue, and perhaps resumed it, which has started a pass of its own.
      if (this._action !== pass) return;
    }
    this._action = undefined;
  };

  private isScreenReady(): boolean {
    try {
      return this._canProcessFn();
    } catch (error) {
      // The screen may be between two states; its packets wait.
      this.logFault(this._packetQueue[0]!, error);
      return false;
    }
  }

  private handle(packet: DataObject): void {
    try {
      this._fntable?.[packet.get_type()]?.(packet);
    } catch (error) {
      this.logFault(packet, error);
    }
  }

  private logFault(packet: DataObject, error: unknown): void {
    console.error(`process packet type=${packet.get_type()} error=`, error, '!!!');
  }
}
