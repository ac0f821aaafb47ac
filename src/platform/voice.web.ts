import { loudspeakerOf } from './loudspeaker';
import type { VoiceDevice } from './voice.types';

/** Runs on the browser's audio thread, and hands over what it hears about fifty times a second. */
const CAPTURE = `registerProcessor('capture', class extends AudioWorkletProcessor {
  heard = [];
  process([[samples = []]]) {
    this.heard.push(...samples);
    if (this.heard.length >= sampleRate / 50) this.port.postMessage(Float32Array.from(this.heard.splice(0)));
    return true;
  }
})`;

/** A browser keeps a context silent until its page is touched. */
function wakingContext(options?: AudioContextOptions): AudioContext {
  const context = new AudioContext(options);
  const wake = () => {
    if (context.state === 'closed') removeEventListener('pointerup', wake, true);
    else if (context.state !== 'running') context.resume().catch(console.warn);
  };
  addEventListener('pointerup', wake, true);
  return context;
}

export const voiceDevice: VoiceDevice = {
  cancelsEcho: true,

  async openMicrophone(onSamples) {
    const audio = { channelCount: 1, echoCancellation: true, noiseSuppression: true };
    const stream = await navigator.mediaDevices.getUserMedia({ audio });
    // At the device's own rate: not every browser takes a microphone into a context of another.
    const context = wakingContext();
    const free = () => {
      for (const track of stream.getTracks()) track.stop();
      context.close().catch(console.warn);
    };
    const code = URL.createObjectURL(new Blob([CAPTURE], { type: 'text/javascript' }));
    try {
      await context.audioWorklet.addModule(code);
      const capture = new AudioWorkletNode(context, 'capture');
      capture.port.onmessage = ({ data }) => onSamples(data, context.sampleRate);
      // It puts out silence; only what leads to the loudspeaker is sure to run.
      context.createMediaStreamSource(stream).connect(capture).connect(context.destination);
      return free;
    } catch (error) {
      free();
      throw error;
    } finally {
      URL.revokeObjectURL(code);
    }
  },

  openLoudspeaker: (sampleRate) => loudspeakerOf(wakingContext({ sampleRate })),
};
