/** A microphone that plays a file, and an ear at the browser's loudspeaker. */
import { renameSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';

const RATE = 48_000;

/** A rising beep every `period` seconds; noise suppression would swallow a steady tone. */
function beeps(period: number): Buffer {
  const count = RATE * period;
  const wave = Buffer.alloc(44 + 2 * count);
  wave.write('RIFF----WAVEfmt ');
  wave.writeUInt32LE(wave.length - 8, 4);
  // Sixteen bytes of format: plain samples in one channel, the rate, bytes a second, two bytes of 16 bits a sample.
  [16, 0x1_0001, RATE, 2 * RATE, 0x10_0002].forEach((field, at) => wave.writeUInt32LE(field, 16 + 4 * at));
  wave.write('data', 36);
  wave.writeUInt32LE(2 * count, 40);
  for (let at = 0; at < RATE / 5; at++) {
    const time = at / RATE;
    wave.writeInt16LE(Math.round(20_000 * Math.sin(2 * Math.PI * (400 + 2000 * time) * time)), 44 + 2 * at);
  }
  return wave;
}

/** Chromium's arguments for a microphone that beeps, and which every page may use. */
export function beepingMicrophone(period = 0.5): string[] {
  const file = join(tmpdir(), `school-beeps-${period}.wav`);
  // Another worker's browser may be reading it.
  writeFileSync(`${file}.${process.pid}`, beeps(period));
  renameSync(`${file}.${process.pid}`, file);
  const devices = ['--use-fake-device-for-media-stream', `--use-file-for-fake-audio-capture=${file}`];
  return [...devices, '--use-fake-ui-for-media-stream'];
}

export interface Ear {
  /** the last second of what has left for the loudspeaker */
  output?: AnalyserNode;
  /** the same of the microphone, for whoever sets it up */
  input?: AnalyserNode;
  /** each piece of sound, from and to which moment of the loudspeaker's clock */
  pieces: [from: number, to: number][];
  microphones: MediaStream[];
}

export type Watched = typeof window & { ear: Ear };

/** To be called before the page enters a lesson. */
export const watchSound = (page: Page) =>
  page.evaluate(() => {
    const ear: Ear = ((window as Watched).ear = { pieces: [], microphones: [] });
    const { connect, start } = AudioBufferSourceNode.prototype;
    const { getUserMedia } = MediaDevices.prototype;
    Object.assign(AudioBufferSourceNode.prototype, {
      connect(this: AudioNode, target: AudioNode) {
        if (ear.output?.context !== this.context) ear.output = new AnalyserNode(this.context, { fftSize: 16_384 });
        if (target === this.context.destination) Reflect.apply(connect, this, [ear.output]);
        return Reflect.apply(connect, this, [target]);
      },
      start(this: AudioBufferSourceNode, at: number) {
        ear.pieces.push([at, at + this.buffer!.duration]);
        start.call(this, at);
      },
    });
    MediaDevices.prototype.getUserMedia = async function (wish) {
      const stream = await getUserMedia.call(this, wish);
      ear.microphones.push(stream);
      return stream;
    };
  });

/** How many voices sound at once; 0 when the last second was silent. */
export const voicesHeard = (page: Page) =>
  page.evaluate(() => {
    const { output, pieces } = (window as Watched).ear;
    if (output?.context.state !== 'running') return 0;
    const samples = new Float32Array(output.fftSize);
    output.getFloatTimeDomainData(samples);
    if (samples.every((sample) => Math.abs(sample) < 0.02)) return 0;
    const now = output.context.currentTime;
    return Math.max(1, pieces.filter(([from, to]) => from <= now && now < to).length);
  });

export const holdsMicrophone = (page: Page) =>
  page.evaluate(() => (window as Watched).ear.microphones.some(({ active }) => active));
