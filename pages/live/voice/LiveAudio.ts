import { canSpeak, live_status } from '@/live';
import type { Lesson, VoiceAccess } from '@/live';
import type { VoiceEngine } from './engine';

/** One user's voice in one room: it speaks, listens and leaves as the lesson says. The room never sees its failures. */
export class LiveAudio {
  private _publisher_token = '';
  private _subscriber_token = '';
  /** undecided at first */
  private _isPublisher?: boolean;
  private _joined = false;

  constructor(
    private readonly _uid: number,
    private readonly _engine: VoiceEngine,
  ) {}

  init(): void {
    guarded('init', () => this._engine.enableAudio());
  }

  /** The role comes first, so that a join takes the token of the new one. */
  follow(lesson: Lesson, tokens: VoiceAccess): void {
    if (canSpeak(lesson, this._uid)) this.checkSetPublisher();
    else this.checkSetSubscriber();
    this.renewToken(tokens._publisher_token, tokens._subscriber_token);
    this.updateJoinChannel(lesson.info._status, lesson.is_microphone);
  }

  destroy(): void {
    this.checkLeave();
  }

  private getToken(): string {
    return this._isPublisher ? this._publisher_token : this._subscriber_token;
  }

  private renewToken(publisher: string, subscriber: string): void {
    if (publisher === this._publisher_token && subscriber === this._subscriber_token) return;
    [this._publisher_token, this._subscriber_token] = [publisher, subscriber];
    guarded('renewToken', () => this._engine.renewToken(this.getToken()));
  }

  private checkSetPublisher(): void {
    if (this._isPublisher === true) return;
    this._isPublisher = true;
    guarded('setPublisher', () => this._engine.setClientRole('broadcaster'));
  }

  private checkSetSubscriber(): void {
    if (this._isPublisher === false) return;
    this._isPublisher = false;
    guarded('setSubscriber', () => this._engine.setClientRole('audience'));
  }

  /** A teacher may speak before the start; after the end nobody does. */
  private updateJoinChannel(status: number, is_microphone: boolean): void {
    if (status === live_status.live || (status === live_status.none && is_microphone)) this.checkJoin();
    else this.checkLeave();
  }

  private checkJoin(): void {
    if (this._joined) return;
    this._joined = true;
    guarded('join', () => this._engine.joinChannel(this.getToken()));
  }

  private checkLeave(): void {
    if (!this._joined) return;
    this._joined = false;
    guarded('leave', () => this._engine.leaveChannel());
  }
}

function guarded(name: string, call: () => void): void {
  try {
    call();
  } catch (error) {
    console.warn(`${name}:`, error);
  }
}
