/** The voice as it travels: 16 kHz mono in frames of 40 ms, four bits a sample (IMA ADPCM), each frame decodable alone. */

export const VOICE_RATE = 16_000;
export const FRAME_SAMPLES = 640;
/** The predicted sample (two bytes), the step's index, and a spare byte. */
const HEAD = 4;
export const FRAME_BYTES = HEAD + FRAME_SAMPLES / 2;
/** The server puts the speaker's id before each frame; the listener's own id alone confirms a join. */
export const SPEAKER_BYTES = 4;

/** 89 steps, each a tenth larger than the one before, from 7 to the loudest sample. */
const STEPS = Array.from({ length: 89 }, (_, index) => Math.round(7 * (32767 / 7) ** (index / 88)));
const INDEX_CHANGES = [-1, -1, -1, -1, 2, 4, 6, 8];
const NEGATIVE = 8;

const within = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value));

interface Prediction {
  sample: number;
  index: number;
}

/** Both ends follow each code in this same way, so their predictions never part. */
function follow(prediction: Prediction, code: number): void {
  const change = (STEPS[prediction.index] * (2 * (code & 7) + 1)) >> 3;
  prediction.sample = within(prediction.sample + (code & NEGATIVE ? -change : change), -32768, 32767);
  prediction.index = within(prediction.index + INDEX_CHANGES[code & 7], 0, STEPS.length - 1);
}

/** For one speaker's frames in their order; each takes `FRAME_SAMPLES` samples from -1 to 1. */
export function frameEncoder(): (samples: Float32Array) => Uint8Array<ArrayBuffer> {
  const prediction = { sample: 0, index: 0 };
  return (samples) => {
    const frame = new Uint8Array(FRAME_BYTES);
    new DataView(frame.buffer).setInt16(0, prediction.sample);
    frame[2] = prediction.index;
    for (let at = 0; at < FRAME_SAMPLES; at++) {
      const error = samples[at] * 32767 - prediction.sample;
      const size = Math.min(7, Math.floor((4 * Math.abs(error)) / STEPS[prediction.index]));
      const code = size | (error < 0 ? NEGATIVE : 0);
      frame[HEAD + (at >> 1)] |= code << (4 * (at & 1));
      follow(prediction, code);
    }
    return frame;
  };
}

export function decodeFrame(frame: Uint8Array): Float32Array<ArrayBuffer> {
  const sample = new DataView(frame.buffer, frame.byteOffset).getInt16(0);
  const prediction = { sample, index: Math.min(frame[2], STEPS.length - 1) };
  const samples = new Float32Array(FRAME_SAMPLES);
  for (let at = 0; at < FRAME_SAMPLES; at++) {
    follow(prediction, (frame[HEAD + (at >> 1)] >> (4 * (at & 1))) & 15);
    samples[at] = prediction.sample / 32768;
  }
  return samples;
}
