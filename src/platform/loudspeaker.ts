import type { Loudspeaker } from './voice.types';

/** What a browser's audio context and the phones' library have in common. */
type Context = Pick<AudioContext, 'state' | 'currentTime' | 'sampleRate' | 'destination'> &
  Pick<AudioContext, 'createBuffer' | 'createBufferSource' | 'close'>;

export const loudspeakerOf = (context: Context, onClose?: () => void): Loudspeaker => ({
  now: () => (context.state === 'running' ? context.currentTime : undefined),
  play(samples, at) {
    const buffer = context.createBuffer(1, samples.length, context.sampleRate);
    buffer.copyToChannel(samples, 0);
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(context.destination);
    source.start(at);
  },
  close() {
    onClose?.();
    context.close().catch(console.warn);
  },
});
