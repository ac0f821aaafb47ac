/** The app's stay in the race room, and the race's requests. */
import { conn, loginEvent } from '@/api/conn';
import { readNotice } from '@/models/handlers/notices';
import { enterGameServer, leaveLongServer } from '@/models/rooms';
import { get_clientKey, getConnectGSServer } from '@/platform/config';
import { ErrorCode, type CommonAck, type DataObject, PacketType, RaceOperateReq, UserRequest } from '@/protocol';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import type { RaceNotices } from '@/wire';

/** The reply that was expected, or a `CommonAck` in its place. */
type RaceReply = DataObject & Partial<Pick<CommonAck, '_error'>>;

const raceServer = () => `race${get_clientKey()}@0#gs://`;

const operation = (_type: string, data?: object) => ({ _type, _data: JSON.stringify(data ?? null) });

const send = (request: RaceOperateReq | UserRequest, waitText?: string) =>
  new Promise<RaceReply>((resolve) => conn.request(request, resolve, waitText));

/** Screens take the room with `addRef` and give it back with `releaseRef`; the last one to go leaves the server. */
class RaceRoomService {
  private roomId?: number;
  private readonly earlier: (number | undefined)[] = [];
  private releasePushes?: () => void;

  constructor() {
    eventBus.on(loginEvent, () => this.enter());
  }

  addRef(roomId = -1): this {
    this.earlier.push(this.roomId);
    return this.moveTo(roomId);
  }

  releaseRef(): this {
    return this.earlier.length > 0 ? this.moveTo(this.earlier.pop()) : this;
  }

  /** Holds every push until `resume`; nobody else can end that. */
  pause(): this {
    this.releasePushes ??= conn.hold();
    return this;
  }

  resume(): this {
    const release = this.releasePushes;
    this.releasePushes = undefined;
    release?.();
    return this;
  }

  /** Gives nothing after a failure, which it has shown. */
  async request(word: string, data?: object, waitText?: string): Promise<RaceReply | undefined> {
    const reply = await send(new UserRequest(true, operation(word, data)), waitText);
    return reply._error ? void showErrorToast(reply) : reply;
  }

  notify(word: string, data?: object): void {
    conn.notify(new UserRequest(false, operation(word, data)));
  }

  private moveTo(roomId: number | undefined): this {
    const previous = this.roomId;
    if (roomId === previous) return this;
    this.roomId = roomId;
    if (roomId === undefined) leaveLongServer(`${raceServer()}dislongconn`);
    else if (previous !== undefined && previous >= 0 && roomId < 0) this.notify('leavedesk');
    else this.enter();
    return this;
  }

  private enter(): void {
    const address = `${raceServer()}longconn://${this.roomId}`;
    const onRefused = (ack: CommonAck) =>
      ack._error === ErrorCode.error_connection_timeout ? this.enter() : showErrorToast(ack);
    if (this.roomId !== undefined) enterGameServer(address, false, onRefused);
  }
}

export const RaceSever = new RaceRoomService();

/** Gives the reply whatever it is, and shows nothing. */
export const getRequestAck = (word: string, data?: object, waitText?: string) =>
  send(new RaceOperateReq(true, operation(word, data)), waitText);

/** The data of the operations that lead to a game. */
export const forGoGame = () => ({ gsid: getConnectGSServer() });

export type RaceNotice = { [Type in keyof RaceNotices]: [type: Type, data: RaceNotices[Type]] }[keyof RaceNotices];

/** Hands on the notifies of one race room with their data read. Returns the remover. */
export function onRaceNotify(roomId: () => number | undefined, handler: (...notice: RaceNotice) => void) {
  return eventBus.on(PacketType.race_operate_notify, ({ _roomid, _type, _data }) => {
    const data = _roomid === roomId() ? readNotice(_data || '{}') : undefined;
    if (data) handler(...([_type, data] as RaceNotice));
  });
}
