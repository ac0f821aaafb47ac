/** The voice of one lesson: its socket, the microphone while the user speaks, and the loudspeaker. */
import { openSocket } from '@/api/transport';
import type { Socket } from '@/api/transport';
import { utf8Bytes } from '@/cipher';
import { FRAME_BYTES, SPEAKER_BYTES, VOICE_RATE } from '@/live';
import { socketRoot } from '@/platform/servers';
import type { VoiceDevice } from '@/platform/voice.types';
import { startTimer, stopTimer } from '@/utils/timers';
import type { TimerHandle } from '@/utils/timers';
import { framesFrom } from './capture';
import { playbackOn } from './playback';

interface EngineOptions {
  device: VoiceDevice;
  /** Where the device would send the loudspeaker's sound back, it sends nothing while this user is audible. */
  yieldsTo: number;
  onMicrophoneRefused(): void;
}

/** Seconds before a lost socket is opened again; they double while no join is confirmed. */
const [FIRST_PAUSE, LONGEST_PAUSE] = [1, 8];

export class VoiceEngine {
  private token = '';
  private socket?: Socket;
  private retry?: TimerHandle;
  private pause = FIRST_PAUSE;
  private isConfirmed = false;
  private isBroadcaster = false;
  /** there from a join to the leave */
  private playback?: ReturnType<typeof playbackOn>;
  private freeMicrophone?: () => void;

  constructor(private readonly options: EngineOptions) {}

  enableAudio(): void {
    this.options.device.askMediaAccess?.();
  }

  joinChannel(token: string): void {
    this.token = token;
    this.playback = playbackOn(this.options.device.openLoudspeaker(VOICE_RATE));
    this.connect();
    this.setMicrophone();
  }

  /** Also of a join that is not yet confirmed. */
  leaveChannel(): void {
    this.disconnect();
    this.playback?.close();
    this.playback = undefined;
    this.setMicrophone();
  }

  /** It is for the next connection, which need not wait any longer. */
  renewToken(token: string): void {
    this.token = token;
    if (!this.isConfirmed) this.reconnect();
  }

  setClientRole(role: 'broadcaster' | 'audience'): void {
    this.isBroadcaster = role === 'broadcaster';
    this.setMicrophone();
  }

  /** A lost network closes no socket by itself. */
  reconnect(): void {
    this.pause = FIRST_PAUSE;
    if (this.playback) this.connect();
  }

  private connect(): void {
    this.disconnect();
    const socket = openSocket(`${socketRoot('webServer')}/voice`);
    this.socket = socket;
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => socket.send(utf8Bytes(this.token).slice().buffer);
    socket.onmessage = ({ data }) => typeof data !== 'string' && this.receive(data);
    socket.onclose = () => {
      this.isConfirmed = false;
      this.retry = startTimer(this.pause, () => this.connect());
      this.pause = Math.min(2 * this.pause, LONGEST_PAUSE);
    };
    // Its close follows.
    socket.onerror = () => {};
  }

  private disconnect(): void {
    stopTimer(this.retry);
    if (this.socket) Object.assign(this.socket, { onopen: null, onmessage: null, onclose: null }).close();
    this.socket = undefined;
    this.isConfirmed = false;
  }

  private receive(message: ArrayBuffer): void {
    [this.isConfirmed, this.pause] = [true, FIRST_PAUSE];
    if (message.byteLength !== SPEAKER_BYTES + FRAME_BYTES) return;
    this.playback?.play(new DataView(message).getUint32(0), new Uint8Array(message, SPEAKER_BYTES));
  }

  private send(frame: Uint8Array<ArrayBuffer>): void {
    const { device, yieldsTo } = this.options;
    if (this.isConfirmed && (device.cancelsEcho || !this.playback?.isAudible(yieldsTo)))
      this.socket?.send(frame.buffer);
  }

  /** The microphone is held only by a broadcaster in the channel. Nothing waits for the user's answer. */
  private setMicrophone(): void {
    if (!this.isBroadcaster || !this.playback) {
      this.freeMicrophone?.();
      this.freeMicrophone = undefined;
    } else if (!this.freeMicrophone) {
      let isWanted = true;
      const opening = this.options.device
        .openMicrophone(framesFrom((frame) => isWanted && this.send(frame)))
        .catch(() => void (isWanted && this.options.onMicrophoneRefused()));
      this.freeMicrophone = () => {
        isWanted = false;
        void opening.then((free) => free?.());
      };
    }
  }
}
