/** A sound file of the app package, or an address. */
export type SoundSource = string | number;

export interface Sound {
  /** how far it has been played */
  position(): number;
  /** stops and releases it */
  stop(): void;
}

export interface SoundPlayer {
  /** Loads and plays; `onEnd` tells, later, whether it was played to its end. */
  play(source: SoundSource, isLooped: boolean, onEnd: (success: boolean) => void): Sound;
}
