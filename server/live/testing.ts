/** Lessons as tests and benchmarks hold them, with devices that speak the packets and the voice themselves. */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { FRAME_BYTES, type Lesson, SINGLE_GROUP, SPEAKER_BYTES } from '@/live';
import { CommonAck, LiveEnterRoomAck, LiveOperateReq, LiveRoomStartReq } from '@/protocol';
import { serverIdOf } from '../rooms/serverId';
import { enterRequest } from '../rooms/testing';
import type { OpenSchool } from '../school';
import type { TestDevice } from '../testing';
import { idOf, LIVE_SERVER } from './lessons';
import { sealPassword } from './password';
import type { Plan } from './tables';

/** A public lesson of 30 minutes, planned ten minutes from now; gives its number. The password is the plain one. */
export function scheduleLesson({ school, live }: OpenSchool, creator: number, plan: Partial<Plan> = {}): number {
  const usual = { cid: 0, about: '吃子技巧', fromlv: 15, tolv: SINGLE_GROUP, duration: 1800, seats: 0, price: 0 };
  const [start, password] = [school.clock.seconds() + 600, sealPassword(plan.password ?? '')];
  return idOf(school.atOnce((): Lesson => live.create({ ...usual, creator, start, ...plan, password })));
}

export const lessonRequest = (id: number, password?: string) =>
  enterRequest(serverIdOf(LIVE_SERVER, id) + (password ? `?pwd=${password}` : ''));

async function expectYes(answer: Promise<CommonAck>) {
  const { _error, _errmsg } = await answer;
  if (_error) throw new Error(`the lesson refuses: ${_errmsg || _error}`);
}

export async function attend(device: TestDevice, id: number, password?: string): Promise<LiveEnterRoomAck> {
  await expectYes(device.ask(lessonRequest(id, password), CommonAck));
  return device.push(LiveEnterRoomAck);
}

export const startLesson = (teacher: TestDevice) => expectYes(teacher.ask(new LiveRoomStartReq(true), CommonAck));

/** A value that is no text goes as JSON. */
export function operate(device: TestDevice, _op_key: string, value: unknown = '') {
  const _op_value = typeof value === 'string' ? value : JSON.stringify(value);
  device.send(new LiveOperateReq(false, { _op_key, _op_value }));
}

/** A device's voice socket, without microphone and loudspeaker. */
export class TestVoice {
  /** the frames that have come, each as its speaker and the number that was spoken into it */
  readonly heard: [speaker: number, mark: number][] = [];
  readonly closed: Promise<unknown>;

  private constructor(private readonly socket: WebSocket) {
    this.closed = new Promise((resolve) => socket.once('close', resolve));
    socket.on('message', (message: Buffer) => {
      if (message.length > SPEAKER_BYTES)
        this.heard.push([message.readUInt32BE(), message.readUInt32BE(SPEAKER_BYTES)]);
    });
  }

  /** Fails when the server hangs up instead of confirming. */
  static async join(url: string, token: string): Promise<TestVoice> {
    const socket = new WebSocket(`${url.replace('http', 'ws')}voice`);
    const voice = new TestVoice(socket);
    await once(socket, 'open');
    socket.send(token);
    await Promise.race([once(socket, 'message'), voice.closed]);
    if (socket.readyState !== socket.OPEN) throw new Error('the token is refused');
    return voice;
  }

  speak(mark = 0, bytes = FRAME_BYTES) {
    const frame = Buffer.alloc(bytes);
    frame.writeUInt32BE(mark);
    this.socket.send(frame);
  }

  /** Waits until the server has dealt with all that was spoken here, and all that it has sent before has come. */
  async settled() {
    this.socket.ping();
    await Promise.race([once(this.socket, 'pong'), this.closed]);
  }

  close() {
    this.socket.terminate();
  }
}
