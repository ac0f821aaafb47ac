import { FRAME_SAMPLES, frameEncoder, VOICE_RATE } from '@/live';

/** Takes a microphone's samples, at any rate and in any portions, and gives the voice's frames. */
export function framesFrom(onFrame: (frame: Uint8Array<ArrayBuffer>) => void) {
  const encode = frameEncoder();
  const frame = new Float32Array(FRAME_SAMPLES);
  let [filled, sum, count, owed] = [0, 0, 0, 0];
  return (samples: Float32Array, rate: number) => {
    for (const sample of samples) {
      [sum, count, owed] = [sum + sample, count + 1, owed + VOICE_RATE];
      if (owed < rate) continue;
      // The mean of what falls into one sample keeps out most of the tones that are too high for it.
      for (; owed >= rate; owed -= rate) {
        frame[filled] = sum / count;
        filled = (filled + 1) % FRAME_SAMPLES;
        if (filled === 0) onFrame(encode(frame));
      }
      [sum, count] = [0, 0];
    }
  };
}
