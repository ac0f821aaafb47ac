import { randomBytes } from 'node:crypto';
import type { WebSocket } from 'ws';
import { canSpeak, FRAME_BYTES, live_status, SPEAKER_BYTES } from '@/live';
import type { Lesson, VoiceAccess } from '@/live';
import { TokenRenewNotify } from '@/protocol';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import { idOf, type Lessons } from './lessons';

const MINUTE = 60_000;
const [TOKEN_LIFE, RENEWAL] = [30 * MINUTE, 20 * MINUTE];
/** ms in which a new socket must name its token */
const GREETING = 10_000;
/** About half a second of one voice; a listener with more unsent skips frames. */
const MOST_UNSENT = 4096;

/** One user's tokens for the lesson that the user is in, each with the moment at which it runs out. */
interface Pass {
  lesson: number;
  tokens: ReadonlyMap<string, number>;
  stopRenewal(): void;
}

/**
 * Relays the voice on a socket of its own. A token only says who listens; the lesson's state decides who is heard.
 * Nothing is stored.
 */
export class Voice {
  private readonly passes: StepMap<number, Pass>;
  private readonly sockets = new Map<number, WebSocket>();

  constructor(
    private readonly school: School,
    private readonly lessons: Lessons,
  ) {
    this.passes = new StepMap(school);
    school.sockets.set('/voice', (socket) => this.greet(socket));
    lessons.ends.add(({ users }) => users.forEach(({ _user }) => this.dismiss(_user._id)));
  }

  /** Fresh tokens for somebody who is in a lesson; earlier ones stay good for their time. */
  accessFor(lesson: Lesson, uid: number): VoiceAccess | undefined {
    if (lesson.info._status === live_status.over) return undefined;
    const [_roomid, now, former] = [idOf(lesson), this.school.clock.now(), this.passes.get(uid)];
    const [_publisher_token, _subscriber_token] = [newToken(uid), newToken(uid)];
    const tokens = new Map([...(former?.tokens ?? [])].filter(([, end]) => end > now).slice(-2));
    tokens.set(_publisher_token, now + TOKEN_LIFE).set(_subscriber_token, now + TOKEN_LIFE);
    const renew = () => this.school.push(uid, new TokenRenewNotify(false, { _roomid, ...this.accessFor(lesson, uid) }));
    former?.stopRenewal();
    this.passes.set(uid, { lesson: _roomid, tokens, stopRenewal: this.school.after(RENEWAL, renew) });
    return { _audio_channel_id: String(_roomid), _publisher_token, _subscriber_token };
  }

  /** The user is no longer in the lesson, or it is over. */
  dismiss(uid: number) {
    this.passes.get(uid)?.stopRenewal();
    this.passes.delete(uid);
    this.school.afterCommit(() => this.hangUp(uid));
  }

  private hangUp(uid: number) {
    this.sockets.get(uid)?.close();
    this.sockets.delete(uid);
  }

  private greet(socket: WebSocket) {
    const stopWaiting = this.school.clock.after(GREETING, () => socket.terminate());
    socket.once('message', (first: Buffer) => {
      stopWaiting();
      const token = first.toString();
      const uid = parseInt(token, 10);
      if ((this.passes.get(uid)?.tokens.get(token) ?? 0) <= this.school.clock.now()) return socket.close();

      const speaker = Buffer.alloc(SPEAKER_BYTES);
      speaker.writeUInt32BE(uid);
      const isCurrent = () => this.sockets.get(uid) === socket;
      this.hangUp(uid);
      this.sockets.set(uid, socket);
      socket.on('close', () => isCurrent() && this.sockets.delete(uid));
      socket.on('ping', (data) => keepsUp(socket) && socket.pong(data));
      socket.on('message', (frame: Buffer) => {
        if (isCurrent() && frame.length === FRAME_BYTES) this.relay(uid, Buffer.concat([speaker, frame]));
      });
      socket.send(speaker);
    });
  }

  private relay(uid: number, message: Buffer) {
    const lesson = this.lessons.get(this.passes.get(uid)?.lesson ?? 0);
    if (!lesson || !canSpeak(lesson, uid)) return;
    for (const { _user } of lesson.users) {
      const listener = _user._id === uid ? undefined : this.sockets.get(_user._id);
      if (listener && keepsUp(listener)) listener.send(message);
    }
  }
}

const keepsUp = (socket: WebSocket) => socket.bufferedAmount <= MOST_UNSENT;

const newToken = (uid: number) => `${uid}.${randomBytes(24).toString('hex')}`;
