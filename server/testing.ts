import { WebSocket } from 'ws';
import {
  CommonAck,
  type DataObject,
  decodePacket,
  LoginAck,
  LoginReq,
  TICKET_HEADER,
  UpdateUserInfoNotify,
  WISH_HEADER,
  withNumber,
} from '@/protocol';
import type { StudyInfo } from '@/school';
import type { UserNews } from '@/wire';
import type { Account } from './accounts/accounts';
import { bytesOf } from './core/session';
import type { Settings } from './core/settings';
import { openSchool, type OpenSchool } from './school';

type PacketClass<T extends DataObject> = abstract new (...args: never[]) => T;

export interface TestSchool extends OpenSchool {
  /** what the console would show, phone codes among it */
  printed: string[];
  /** the phone code sent last */
  lastCode(): string;
  /** A logged-in device whose new account is in this state. `progress` counts to 10000. */
  deviceOf(account?: Partial<Account>, place?: Partial<StudyInfo>): Promise<LoggedIn>;
}

export type LoggedIn = TestDevice & { login: LoginAck; uid: number };

/** A school in memory, on a port of its own. */
export async function openTestSchool(settings: Partial<Settings> = {}): Promise<TestSchool> {
  const printed: string[] = [];
  const open = await openSchool({ port: 0, data: ':memory:', print: (line) => printed.push(line), ...settings });
  return {
    ...open,
    printed,
    lastCode: () =>
      printed
        .map((line) => /code for .* is (\d+)/.exec(line)?.[1] ?? [])
        .flat()
        .at(-1)!,
    deviceOf(account, place) {
      const { uid } = open.accounts.create(account);
      if (place) open.learners.move(uid, { ...open.learners.get(uid), ...place });
      return TestDevice.loggedIn(open.url, open.accounts.issueTicket(uid));
    },
  };
}

/** A device as the server sees it, without the app: for tests of the server alone. */
export class TestDevice {
  readonly arrived: DataObject[] = [];
  /** the number that its calls carry, as an app's do that are made again */
  number = '';
  private readonly waiting = new Set<() => void>();

  private constructor(
    private readonly socket: WebSocket,
    private readonly url: string,
    /** the login ticket, once logged in */
    public sid = '',
  ) {
    socket.on('message', (data: Buffer) => {
      this.arrived.push(decode(data));
      for (const look of this.waiting) look();
    });
  }

  static async connect(url: string): Promise<TestDevice> {
    const socket = new WebSocket(url.replace('http', 'ws') + 'wqwss');
    const device = new TestDevice(socket, url);
    await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
    return device;
  }

  static async loggedIn(url: string, sid = ''): Promise<LoggedIn> {
    const device = await TestDevice.connect(url);
    const login = await device.logIn({ _sid: sid });
    return Object.assign(device, { login, uid: login._user_info._id });
  }

  async logIn(fields: Partial<LoginReq>): Promise<LoginAck> {
    const login = await this.ask(new LoginReq(true, fields), LoginAck);
    this.sid = login._sid;
    return login;
  }

  send(packet: DataObject) {
    this.socket.send(this.number ? withNumber(packet, this.number) : bytesOf(packet));
  }

  /** The answer to a request; fails when it is of another class. */
  async ask<T extends DataObject>(request: DataObject, reply: PacketClass<T>): Promise<T> {
    this.send(request);
    const answer = await this.until((packet) => packet.is_ack() && packet.get_pid() === request.get_pid());
    if (!(answer instanceof reply)) throw new Error(`expected ${reply.name}, got ${answer.toJsonStr()}`);
    return answer;
  }

  /** The server's refusal of a request. */
  async refusal(request: DataObject): Promise<{ code: number; text: string }> {
    const { _error, _errmsg } = await this.ask(request, CommonAck);
    if (!_error) throw new Error(`${request.__name__()} was not refused`);
    return { code: _error, text: _errmsg };
  }

  /** The next push of a class; one that has arrived already counts, once. */
  push<T extends DataObject>(type: PacketClass<T>): Promise<T> {
    return this.until((packet) => packet instanceof type && !packet.is_ack()) as Promise<T>;
  }

  /** The next change of the own data that has this key. */
  async news<K extends keyof UserNews>(key: K): Promise<UserNews[K]> {
    const hasKey = (packet: DataObject) => packet instanceof UpdateUserInfoNotify && key in JSON.parse(packet.info);
    return JSON.parse(((await this.until(hasKey)) as UpdateUserInfoNotify).info)[key];
  }

  async get(address: string): Promise<any> {
    return (await this.fetch(address)).json();
  }

  /** Any call, with the ticket in its header. */
  fetch(address: string, options: RequestInit = {}): Promise<Response> {
    const headers = { ...options.headers, [TICKET_HEADER]: this.sid, [WISH_HEADER]: this.number };
    return fetch(this.url + address, { ...options, headers });
  }

  async call(api: string, body: Record<string, unknown> = {}): Promise<any> {
    return (await this.post(api, body)).json();
  }

  /** For the apis whose answer is a packet. */
  async callForPacket<T extends DataObject>(api: string, reply: PacketClass<T>, body: object = {}): Promise<T> {
    const answer = decode(Buffer.from(await (await this.post(api, body)).arrayBuffer()));
    if (!(answer instanceof reply)) throw new Error(`expected ${reply.name}, got ${answer.toJsonStr()}`);
    return answer;
  }

  private post(api: string, body: object): Promise<Response> {
    return this.fetch(`wqhttps/${api}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json;charset=utf8' },
      body: JSON.stringify({ sid: this.sid, ...body }),
    });
  }

  close() {
    this.socket.terminate();
  }

  private until(fits: (packet: DataObject) => boolean): Promise<DataObject> {
    return new Promise((resolve, reject) => {
      const end = (settle: () => void) => {
        clearTimeout(limit);
        this.waiting.delete(look);
        settle();
      };
      const limit = setTimeout(() => end(() => reject(new Error('the packet never came'))), 12_000);
      const look = () => {
        const index = this.arrived.findIndex(fits);
        if (index >= 0) end(() => resolve(this.arrived.splice(index, 1)[0]));
      };
      this.waiting.add(look);
      look();
    });
  }
}

function decode(bytes: Buffer): DataObject {
  const decoded = decodePacket(bytes);
  if (!decoded?.whole) throw new Error('an unreadable packet');
  return decoded.packet;
}
