import { decodeFrame, FRAME_SAMPLES, VOICE_RATE } from '@/lesson';
import type { Loudspeaker } from '@/platform/voice.types';

/** Seconds: how far ahead a speaker's queue begins, and beyond which a frame would come too late to matter. */
const [AHEAD, FURTHEST] = [0.15, 0.6];
const FRAME = FRAME_SAMPLES / VOICE_RATE;
/** A frame with a sample above this is speech; a room rings with it for a moment longer. */
const [SPEECH, RINGING] = [0.05, 0.2];

/** Lays each speaker's frames end to end. */
export function playbackOn(loudspeaker: Loudspeaker) {
  const queues = new Map<number, { end: number; audibleUntil: number }>();
  return {
    play(speaker: number, frame: Uint8Array) {
      const now = loudspeaker.now();
      if (now === undefined) return;
      const { end = 0, audibleUntil = 0 } = queues.get(speaker) ?? {};
      const at = end > now ? end : Math.round((now + AHEAD) * VOICE_RATE) / VOICE_RATE;
      if (at > now + FURTHEST) return;
      const samples = decodeFrame(frame);
      const isSpeech = samples.some((sample) => Math.abs(sample) > SPEECH);
      queues.set(speaker, { end: at + FRAME, audibleUntil: isSpeech ? at + FRAME + RINGING : audibleUntil });
      loudspeaker.play(samples, at);
    },
    isAudible: (speaker: number) => (queues.get(speaker)?.audibleUntil ?? 0) > (loudspeaker.now() ?? Infinity),
    close: () => loudspeaker.close(),
  };
}
