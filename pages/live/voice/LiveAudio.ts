import { canSpeak, live_status } from '@/lesson';
import type { Lesson, VoiceAccess } from '@/lesson';
import type { VoiceEngine } from './engine';

/** One user's voice in one room: it speaks, listens and leaves as the lesson says. The room never sees its failures. */
export class LiveAudio {
  private _isPublisher?: boolean;
  private _joined = false;
  private _tokens?: VoiceAccess;

  constructor(
    private readonly _uid: number,
    private readonly _engine: VoiceEngine,
  ) {}

  /** The role comes first, so that a join takes the token of the new one. */
  follow(lesson: Lesson, tokens: VoiceAccess): void {
    const status = lesson.info._status;
    this.setRole(canSpeak(lesson, this._uid));
    this.renewToken(tokens);
    if (status === live_status.live || (status === live_status.none && lesson.is_microphone)) this.checkJoin();
    else this.checkLeave();
  }

  destroy(): void {
    this.checkLeave();
  }

  private getToken(): string {
    return this._tokens?.[this._isPublisher ? '_publisher_token' : '_subscriber_token'] ?? '';
  }

  private setRole(isPublisher: boolean): void {
    if (isPublisher === this._isPublisher) return;
    this._isPublisher = isPublisher;
    guarded('setRole', () => this._engine.setClientRole(isPublisher ? 'broadcaster' : 'audience'));
  }

  private renewToken(tokens: VoiceAccess): void {
    if (tokens === this._tokens) return;
    this._tokens = tokens;
    this._engine.renewToken(this.getToken());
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
