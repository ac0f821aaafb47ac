/** Sound effects and the background music, under the learner's switches. */
import { playAudioParent, playAudioUtil, setSoundSwitch } from '@/platform/sound';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { getRand } from '@/utils/data';
import { dispatch, getState } from './state';

const settings = () => getState().userPersistModelState;

setSoundSwitch(() => settings().isSoundOn && settings().isActive);

/** Plays one of the app's sounds by its file name; `absolute`: the path stands as it is. Returns what stops it. */
export const playAudio = playAudioUtil;
export const playClick = () => playAudio('x_click.mp3');

const CAPTURE_SOUNDS = 5;
let lastCapture = -1;

/** Never the same sound twice in a row. */
export function playCapture(): void {
  const next = lastCapture < 0 ? getRand(0, CAPTURE_SOUNDS) : lastCapture + getRand(1, CAPTURE_SOUNDS);
  lastCapture = next % CAPTURE_SOUNDS;
  playAudio(`capture${lastCapture}.mp3`);
}

let stopRunning: (() => void) | undefined;
/** How many screens want silence. */
let holds = 0;

export function startMusic(): void {
  stopMusic();
  if (settings().isMusicOn && !holds) stopRunning = playAudioParent('assets/x_sound/x_bgm.mp3', undefined, true);
}

export function stopMusic(): void {
  stopRunning?.();
  stopRunning = undefined;
}

/** Silence until the returned function is called; the last one to call it lets the music play again, unless told not to. */
export function holdMusic(): (playsAgain?: boolean) => void {
  let isHeld = true;
  holds += 1;
  stopMusic();
  return (playsAgain = true) => {
    if (!isHeld) return;
    isHeld = false;
    holds -= 1;
    if (playsAgain) startMusic();
  };
}

/** Answers as the server's switches do. */
export async function setMusicOn(isMusicOn: boolean): Promise<{ errcode: 0; errmsg: '' }> {
  dispatch(updatePersistUserModelState({ isMusicOn }));
  if (isMusicOn) startMusic();
  else stopMusic();
  return { errcode: 0, errmsg: '' };
}
