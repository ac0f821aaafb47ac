import { debounceTs } from '@/utils/guards';
import { soundTable } from '@/utils/soundTable';
import { onStandstill } from '@/utils/standstill';
import { startTimer } from '@/utils/timers';
import { soundPlayer } from './soundPlayer';
import type { Sound, SoundSource } from './soundPlayer.types';

/** Gets no flag when nothing was to be played. */
type EndCallback = (success?: boolean) => void;

let isSoundOn = () => true;

/** The sound settings lie in the store, which hands its answer in. */
export function setSoundSwitch(isOn: () => boolean) {
  isSoundOn = isOn;
}

/** Resources and full addresses pass unchanged; anything else is looked up among the app's own sounds. */
export function getStaticFilePath(path: SoundSource): SoundSource | undefined {
  if (typeof path !== 'string' || /^(\/|https?:\/\/)/.test(path)) return path;
  const key = path.replaceAll('../', '').replaceAll('./', '').replace(/^\/+/, '');
  return (soundTable as Record<string, SoundSource>)[key];
}

const isFullPath = (path: SoundSource) => typeof path === 'string' && /^([/\\]|.:|file:\/\/|https?:\/\/)/.test(path);

/** Seconds after which a sound that neither comes nor goes on has failed: its request hangs, say, or a phone call holds it. */
const PATIENCE = 4;

/** Plays any sound, once or without end. The returned function stops it and counts as a good end. */
export function playAudioParent(path: SoundSource, onEnd?: EndCallback, isLooped = false): () => void {
  let sound: Sound | undefined;
  let forget: (() => void) | undefined;
  let hasEnded = false;
  const end = (success: boolean) => {
    if (hasEnded) return;
    hasEnded = true;
    forget?.();
    sound?.stop();
    onEnd?.(success);
  };

  const source = isFullPath(path) ? path : getStaticFilePath(path);
  if (source === undefined) startTimer(0, () => end(false));
  else sound = soundPlayer.play(source, isLooped, end);
  // Nobody waits for the end of what is looped: music may come late, and after a call.
  if (sound && !isLooped) forget = onStandstill(PATIENCE, sound.position, () => end(false));
  return () => end(true);
}

/** How long a sound that is switched off takes, so that a sequence keeps its pace. */
const SILENCE = 1.5;

/** Plays one of the app's sounds by its file name, while the user has sound on. */
export function playAudioUtil(name: string, onEnd?: EndCallback, isWholePath = false): (() => void) | undefined {
  if (isSoundOn()) return playAudioParent(isWholePath ? name : `../../assets/x_sound/${name}`, onEnd);
  if (onEnd) startTimer(SILENCE, () => onEnd());
}

export const playAudioDebounce = debounceTs(playAudioUtil);
