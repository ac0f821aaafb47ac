import type { ErrorRecord } from '@/models/errorBook';
import { accuracyOf, type PracticeResult } from '@/school';

/** What the screen is opened with, by a finished practice or a won game. */
export interface ResultParams {
  type: PracticeResult['type'];
  how_star: number;
  succTotal?: number;
  errTotal?: number;
  /** the stage's progress, from 0 to 1 */
  show_progress: { newProgress: number; oldProgress: number };
  /** the gift that came with it */
  pet_decorator?: { giftid?: number; number?: number } | null;
  /** the problems that were answered wrong */
  errorBook?: ErrorRecord[];
  /** the stage, as in "12_1" */
  index?: string;
  /** "video" when the practice was opened from a lesson's film */
  clickSource?: string;
  /** a course game against the computer was won */
  from_xiaqi?: boolean;
}

interface Gift {
  id: number;
  count: number;
}

export interface Result extends PracticeResult {
  stars: number;
  succTotal: number;
  errTotal: number;
  gift?: Gift;
  /** the stage had been passed before this practice */
  wasPassed: boolean;
}

export function readResult({ type, show_progress, pet_decorator, ...params }: ResultParams): Result {
  const { newProgress, oldProgress } = show_progress;
  const gift = pet_decorator?.giftid ? { id: pet_decorator.giftid, count: pet_decorator.number ?? 0 } : undefined;
  return {
    type,
    stars: params.how_star,
    succTotal: params.succTotal ?? 0,
    errTotal: params.errTotal ?? 0,
    newProgress,
    wasPassed: type === 'kehou' && oldProgress >= 1,
    wonGame: params.from_xiaqi === true,
    hasGift: gift !== undefined,
    gift,
  };
}

/** A game has no accuracy, so it earns none. */
export const earnsStamp = (result: Result) => result.hasGift && accuracyOf(result) > 0.8;
