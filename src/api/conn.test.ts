import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  CommonAck,
  DataObject,
  DuihuanReq,
  getBeatHeartPacket,
  LoginReq,
  PacketType,
  ServerNotify,
  ErrorNotify,
} from '@/protocol';
import eventBus from '@/utils/event';
import { bytesOf } from './calls';
import { LongConnectionTs, socketStatus, statusEvent } from './conn';
import { setTrafficLog } from './traffic';
import { setTransport } from './transport';
import { fakeScreen, fakeSockets, seconds, type FakeSocket } from './wire.fixture';

let conn: LongConnectionTs;
let sockets: FakeSocket[];
let shown: string[];
let logged: string[];

const latest = () => sockets.at(-1)!;

beforeEach(() => {
  vi.useFakeTimers();
  logged = [];
  for (const output of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, output).mockImplementation((...parts) => void logged.push(parts.join('')));
  }
  sockets = fakeSockets();
  shown = fakeScreen();
  conn = new LongConnectionTs();
});

afterEach(() => {
  conn.close();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function connect() {
  conn.start();
  latest().open();
}

/** Sends a request and returns the replies that its callback gets. */
function ask(waitText?: string, timeout?: number) {
  const packet = new LoginReq(true);
  const replies: any[] = [];
  conn.request(packet, (reply) => replies.push(reply), waitText, timeout);
  return { pid: packet.get_pid(), replies };
}

describe('staying connected', () => {
  test('a silent connection is asked for a sign of life and lasts while it gives one', async () => {
    connect();
    for (let round = 0; round < 3; round++) {
      await seconds(4.9);
      expect(latest().sent).toHaveLength(round);
      await seconds(0.1);
      expect(latest().sent).toHaveLength(round + 1);
      latest().receive(getBeatHeartPacket());
    }
    expect(new Uint8Array(bytesOf(latest().sent[0]!))).toEqual(new Uint8Array([0, 0, 0, 8, 0, 0, 0, 0]));
  });

  test('pushes put the question off but do not answer it', async () => {
    connect();
    await seconds(3);
    latest().receive(new ServerNotify());
    await seconds(4);
    expect(latest().sent).toHaveLength(0);
    await seconds(1);
    expect(latest().sent).toHaveLength(1);

    latest().receive(new ServerNotify());
    await seconds(2.9);
    latest().receive(new ServerNotify());
    expect(sockets).toHaveLength(1);
    await seconds(0.1 + 1);
    expect(sockets).toHaveLength(2);
  });

  test('the tick that gives the connection up answers requests as lost, not as too late', async () => {
    connect();
    const { replies } = ask(undefined, 8000);
    await seconds(8);
    expect(replies).toMatchObject([{ _error: 2 }]);
  });

  test.each([
    ['nobody opens the door', async () => {}, 5 + 1],
    ['the attempt fails', async () => latest().onerror!({} as never), 1],
    ['the server hangs up', async () => (latest().open(), latest().lose()), 1],
    ['a packet makes no sense', async () => (latest().open(), latest().receiveBytes(tooShort())), 1],
    [
      'the socket never reports its close',
      async () => ((latest().closesAtOnce = false), latest().open(), conn.restart()),
      1 + 1,
    ],
  ])('it comes back when %s', async (_, happens, after) => {
    conn.start();
    await happens();
    await seconds(after - 0.1);
    expect(sockets).toHaveLength(1);
    await seconds(0.1);
    expect(sockets).toHaveLength(2);
    latest().open();
    expect(conn.isConnected()).toBe(true);
  });

  const tooShort = () => {
    const bytes = bytesOf(new ServerNotify(false, { jv: 'hello' }));
    new DataView(bytes).setUint32(0, 9);
    return bytes;
  };

  test.each([5.5, 6.5])('an attempt that opens after %d s is closed, and makes way for the next', async (late) => {
    conn.start();
    const [socket] = sockets;
    socket.closesAtOnce = false;
    await seconds(late);
    const close = vi.spyOn(socket, 'close');
    socket.open();
    expect([close.mock.calls.length, conn.isConnected()]).toEqual([1, false]);
    await seconds(7 - late);
    expect(sockets).toHaveLength(2);
  });

  test('an address that makes no socket is tried again', async () => {
    const restore = setTransport({
      openSocket() {
        throw new SyntaxError('bad address');
      },
    });
    conn.start();
    expect(conn.getStatus()).toBe(socketStatus.connecting);
    restore();
    await seconds(7);
    expect(sockets).toHaveLength(1);
  });

  test('it reports connecting, connected and closing', async () => {
    const states: number[] = [];
    const stop = eventBus.on(statusEvent, (connection: LongConnectionTs) => states.push(connection.getStatus()));
    connect();
    conn.restart();
    conn.restart();
    await seconds(1);
    stop();
    expect(states).toEqual([1, 2, 3, 1]);
  });

  test('it starts once, and a close is final', async () => {
    conn.restart();
    expect(conn.start()).toBe(false);
    expect(sockets).toHaveLength(1);
    latest().lose();
    await seconds(0.5);
    conn.close();
    await seconds(60);
    expect(sockets).toHaveLength(1);
    expect(vi.getTimerCount()).toBe(0);
  });
});

describe('requests', () => {
  test('each callback gets the reply of its own id, once, after the wait layer has gone', () => {
    connect();
    const first = ask('登录中');
    const second = ask();
    latest().receive(new CommonAck(second.pid, { _error: 6 }), new CommonAck(second.pid));
    expect(second.replies).toMatchObject([{ _error: 6 }]);
    expect(shown).toEqual(['wait 登录中']);

    conn.request(new LoginReq(true), () => shown.push('never'));
    latest().receive(new CommonAck(first.pid));
    expect(shown).toEqual(['wait 登录中', 'done']);
    expect(first.replies).toMatchObject([{ _error: 0 }]);
  });

  test('without a connection the answer comes on the next turn and nothing is sent', async () => {
    conn.start();
    const { pid, replies } = ask('登录中');
    expect(replies).toEqual([]);
    await seconds(0);
    expect(replies).toMatchObject([{ _error: 2, _header: { pid } }]);
    latest().open();
    expect(latest().sent).toEqual([]);
    expect(shown).toEqual([]);
  });

  test('a request without a reply ends within 16 seconds, and its late reply is dropped', async () => {
    connect();
    const beat = setInterval(() => latest().receive(getBeatHeartPacket()), 1000);
    await seconds(0.5);
    const patient = ask(undefined, 0);
    const { pid, replies } = ask('');
    await seconds(14.9);
    expect(replies).toEqual([]);
    await seconds(1);
    clearInterval(beat);
    latest().receive(new CommonAck(pid));
    expect(replies).toMatchObject([{ _error: 16, _header: { pid: 0 } }]);
    expect(patient.replies).toEqual([]);
    expect(shown).toEqual(['wait ', 'done']);
  });

  test('a lost connection tells everybody who waits, the earliest request first', () => {
    connect();
    const order: number[] = [];
    const replies = new Set<unknown>();
    const packets = [new LoginReq(true), new LoginReq(true), new LoginReq(true)];
    for (const packet of [...packets].reverse()) {
      const answer = (reply: unknown) => {
        order.push(packet.get_pid());
        replies.add(reply);
        if (order.length === 1) throw new Error('broken screen');
      };
      conn.request(packet, answer, 'wait');
    }
    shown.length = 0;
    latest().lose();
    expect(order).toEqual(packets.map((packet) => packet.get_pid()));
    expect([...replies]).toMatchObject([{ _error: 2, _header: { pid: 0 } }]);
    expect(shown).toEqual(['done', 'done', 'done']);
    expect(logged).toContain('safeAck Error: broken screen');
  });

  test('a callback may send its packet once more', () => {
    connect();
    const packet = new LoginReq(true);
    const replies: unknown[] = [];
    conn.request(packet, () => conn.request(packet, (reply) => replies.push(reply)));
    latest().receive(new CommonAck(packet.get_pid()), new CommonAck(packet.get_pid()));
    expect(replies).toHaveLength(1);
  });
});

describe('pushed packets', () => {
  let heard: string[];
  let stops: (() => void)[];

  beforeEach(() => {
    heard = [];
    stops = [
      eventBus.on(PacketType.server_notify, ({ jv }) => heard.push(jv)),
      eventBus.on(PacketType.ERROR_NOTIFY, ({ _errmsg }) => heard.push(_errmsg)),
    ];
    connect();
  });
  afterEach(() => stops.forEach((stop) => stop()));

  const notice = (jv: string) => new ServerNotify(false, { jv });
  const error = (_errmsg: string) => new ErrorNotify(false, { _errmsg });

  test('a pause holds its types, then all, and resume delivers in the order of arrival', () => {
    conn.pause([PacketType.server_notify]);
    latest().receive(notice('1'), error('2'), notice('3'));
    expect(heard).toEqual(['2']);
    conn.pause();
    latest().receive(error('4'), notice('5'));
    expect(heard).toEqual(['2']);
    conn.resume();
    latest().receive(notice('6'));
    expect(heard).toEqual(['2', '1', '3', '4', '5', '6']);
  });

  test('a hold is ended by its own release only', () => {
    const release = conn.hold([PacketType.server_notify]);
    const releaseOther = conn.hold();
    conn.pause();
    latest().receive(notice('1'), error('2'));
    conn.resume();
    expect(heard).toEqual([]);
    releaseOther();
    releaseOther();
    expect(heard).toEqual(['2']);
    conn.pause([PacketType.server_notify]);
    release();
    expect(heard).toEqual(['2']);
    conn.resume();
    expect(heard).toEqual(['2', '1']);
  });

  test('a handler that pauses during resume keeps the rest back', () => {
    conn.pause();
    latest().receive(error('enter'), notice('1'), notice('2'));
    const stop = eventBus.on(PacketType.ERROR_NOTIFY, () => conn.pause());
    conn.resume();
    stop();
    expect(heard).toEqual(['enter']);
    conn.resume();
    expect(heard).toEqual(['enter', '1', '2']);
  });

  test('a handler that fails during resume is logged, and the rest follows', () => {
    conn.pause();
    latest().receive(error('1'), notice('2'));
    const stop = eventBus.on(PacketType.ERROR_NOTIFY, () => {
      throw new Error('broken screen');
    });
    conn.resume();
    stop();
    expect(heard).toEqual(['1', '2']);
    expect(logged).toContain('error to process packet 2Error: broken screen');
  });

  test('a loss drops what is held; the next connection is still held', async () => {
    conn.pause();
    latest().receive(notice('old'));
    latest().lose();
    await seconds(1);
    latest().open();
    latest().receive(notice('new'));
    expect(heard).toEqual([]);
    conn.resume();
    expect(heard).toEqual(['new']);
  });

  test('an unknown type is dropped, and the connection stays', () => {
    const stranger = new DataObject();
    stranger.set_type(3);
    stranger._header.length = 8;
    latest().receive(stranger, notice('next'));
    expect(heard).toEqual(['next']);
    expect(conn.isConnected()).toBe(true);
  });
});

test('the log shows packets without their secrets, once they are delivered', () => {
  connect();
  setTrafficLog(true);
  const login = new LoginReq(true, { _sid: 'ticket-77', _username: 'panda' });
  conn.request(login, () => logged.push('delivered'));
  conn.notify(new DuihuanReq(false, { _location: '北京路 5' }));
  latest().receive(new CommonAck(login.get_pid()));
  setTrafficLog(false);
  expect(logged[0]).toMatch(/^send a packet.*panda/);
  expect(logged.join()).not.toMatch(/ticket-77|北京路/);
  expect(logged.at(-2)).toBe('delivered');
  expect(logged.at(-1)).toMatch(/^received a packet \{"__name__":"CommonAck"/);
});
