/** How a practice is scored. `starList` holds 1 for each problem solved at the first try. */
export function getScore(starList: readonly unknown[], total: number): { right: number; total: number } {
  return { right: starList.filter((star) => star === 1).length, total };
}

/** One star up to 70 per cent, three only for a practice without a mistake. */
export function practiceStars(right: number, total: number): 1 | 2 | 3 {
  const percent = Math.floor((right * 100) / total);
  return percent >= 100 ? 3 : percent > 70 ? 2 : 1;
}

/** A daily practice with at most two mistakes earns the day's gift. */
export const earnsDailyGift = (right: number, total: number) => right >= total - 2;

/** From weakest to strongest; above 80 per cent the last two are given. */
const praise = ['还需努力', '再接再厉', '干得漂亮', '太棒了'];

export interface PracticeResult {
  type: 'kehou' | 'mryl';
  succTotal?: number;
  errTotal?: number;
  /** the stage's progress after the practice */
  newProgress: number;
  hasGift: boolean;
  wonGame: boolean;
}

/** The share of right answers; a game has none. */
export function accuracyOf({ succTotal = 0, errTotal = 0 }: Pick<PracticeResult, 'succTotal' | 'errTotal'>) {
  return succTotal / (succTotal + errTotal);
}

/** Good enough for the red title plate; the stamp asks for the accuracy alone. */
export const isGoodResult = (result: PracticeResult) => result.wonGame || accuracyOf(result) > 0.8;

/** The headline of a result; `random`, from 0 to below 1, chooses between two of equal rank. */
export function resultTitle(result: PracticeResult, random: number): string {
  if (!result.wonGame && result.type === 'mryl') {
    return result.hasGift || result.newProgress >= 0.8 ? '通关' : '未通关';
  }
  return praise[(isGoodResult(result) ? 2 : 0) + (random < 0.5 ? 0 : 1)];
}
