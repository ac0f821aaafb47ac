/** What a device gives to the voice of a live lesson. Samples are mono, from -1 to 1. */
export interface VoiceDevice {
  /** whether the microphone is kept from hearing the loudspeaker */
  cancelsEcho: boolean;
  /** Asks for the microphone ahead of its use, on a device where that is the custom. */
  askMediaAccess?(): void;
  /** Asks the user where it must; fails when there is no microphone or no leave. Gives what frees it again. */
  openMicrophone(onSamples: (samples: Float32Array, rate: number) => void): Promise<() => void>;
  openLoudspeaker(rate: number): Loudspeaker;
}

export interface Loudspeaker {
  /** its own clock, in seconds; nothing while it may not sound */
  now(): number | undefined;
  play(samples: Float32Array<ArrayBuffer>, at: number): void;
  close(): void;
}
