import { playAudio } from '@/models/sounds';
import { startTimer } from '@/utils/timers';
import { earnsStamp, type Result } from './practiceResult';

/** What the screen shows so far. */
export interface Shown {
  /** how many stars have come, the last one maybe still on its way */
  stars: number;
  /** every star has landed */
  progress: boolean;
  gift: boolean;
  stamp: boolean;
  showFireworksGif: boolean;
}

export const nothingShown: Shown = { stars: 0, progress: false, gift: false, stamp: false, showFireworksGif: false };

/** How long a star and the stamp fall, in seconds. */
export const STAR_FALL = 0.7;
export const STAMP_FALL = 0.5;
const GIFT_RESTS = 0.7;
const FIREWORKS = 1.4;

/** One reward after the other: the stars, then the gift, then the stamp with fireworks. Returned is what ends it early. */
export function celebrate(result: Result, show: (shown: Partial<Shown>) => void): () => void {
  let isOver = false;
  const until = (start: (next: () => void) => void) => new Promise<void>((next) => start(() => isOver || next()));
  const wait = (seconds: number) => until((next) => startTimer(seconds, next));

  const run = async () => {
    for (let stars = 1; stars <= result.stars; stars++) {
      show({ stars });
      await wait(STAR_FALL);
      playAudio('x_star_1.mp3');
    }
    show({ progress: true, gift: result.hasGift });
    if (!result.hasGift) return;

    await wait(GIFT_RESTS);
    playAudio('x_gift.mp3');
    if (!earnsStamp(result)) return;

    show({ stamp: true });
    await wait(STAMP_FALL);
    await until((next) => playAudio('x_gz.mp3', next));
    show({ showFireworksGif: true });
    await wait(FIREWORKS);
    show({ showFireworksGif: false });
  };
  void run();
  return () => {
    isOver = true;
  };
}
