import { decodeFrame, FRAME_SAMPLES, VOICE_RATE } from '@/live';
import type { Loudspeaker } from '@/platform/voice.types';

/** Seconds: how far ahead a speaker's queue begins, and beyond which a frame would come too late to matter. */
const [AHEAD, FURTHEST] = [0.15, 0.6];
const FRAME = FRAME_SAMPLES / VOICE_RATE;
/** A frame with a sample above this is speech; a room rings with it for a moment longer. */
const [SPEECH, RINGING] = [0.05, 0.2];
/** A queue that a hold-up has made longer than `BEHIND` catches up by leaving out frames quieter than `SILENCE`. */
const [BEHIND, SILENCE] = [AHEAD + 2 * FRAME, 0.01];

const peakOf = (samples: Float32Array) => samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);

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
      const peak = peakOf(samples);
      if (at > now + BEHIND && peak < SILENCE && at >= audibleUntil) return;
      queues.set(speaker, { end: at + FRAME, audibleUntil: peak > SPEECH ? at + FRAME + RINGING : audibleUntil });
      loudspeaker.play(samples, at);
    },
    isAudible: (speaker: number) => (queues.get(speaker)?.audibleUntil ?? 0) > (loudspeaker.now() ?? Infinity),
    close: () => loudspeaker.close(),
  };
}
