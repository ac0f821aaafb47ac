import { BLACK, WHITE } from '@/go';
import { duiju_result_type as result } from '@/protocol';

type Outcome = 'win' | 'fail' | 'peace';

/** A result names one colour and what became of it; every other value is a draw. */
const NAMED: Record<number, { colour: number; hasWon: boolean } | undefined> = {
  [result.hei_timeout]: { colour: BLACK, hasWon: false },
  [result.bai_timeout]: { colour: WHITE, hasWon: false },
  [result.hei_zpsucc]: { colour: BLACK, hasWon: true },
  [result.bai_zpsucc]: { colour: WHITE, hasWon: true },
  [result.hei_renshu]: { colour: BLACK, hasWon: false },
  [result.bai_renshu]: { colour: WHITE, hasWon: false },
};

export const namesLoser = (resultType: number) => NAMED[resultType]?.hasWon === false;

interface Viewed {
  slot: number;
  colour: number;
  slot0IsMe: boolean;
}

/** How a panel is marked. A player sees only the own one marked, a watcher only that of the named colour. */
export function outcomeOf(resultType: number | undefined, { slot, colour, slot0IsMe }: Viewed): Outcome | undefined {
  if (resultType === undefined) return undefined;
  const named = NAMED[resultType];
  if (!named) return 'peace';
  const isNamed = named.colour === colour;
  if (slot0IsMe ? slot !== 0 : !isNamed) return undefined;
  return named.hasWon === isNamed ? 'win' : 'fail';
}
