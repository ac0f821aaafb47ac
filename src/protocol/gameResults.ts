/** Who has won: a `duiju_result_type` read for one of the players. */
import { duiju_result_type as result } from './enums';

/** How a player has lost: the result's type when it held Black, and when White. */
export const defeats: Record<'timeout' | 'beaten' | 'resigned', [black: number, white: number]> = {
  timeout: [result.hei_timeout, result.bai_timeout],
  beaten: [result.bai_zpsucc, result.hei_zpsucc],
  resigned: [result.hei_renshu, result.bai_renshu],
};

export const outcomeWords = { victory: '胜', peace: '和', defeat: '负' };

/** What is no result at all counts as White's defeat. */
export function outcomeFor(type: unknown, isBlack: boolean): keyof typeof outcomeWords {
  if (type === result.none) return 'peace';
  const hasBlackLost = Object.values(defeats).some(([black]) => black === type);
  return hasBlackLost === isBlack ? 'defeat' : 'victory';
}
