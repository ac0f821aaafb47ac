import type { Gtp } from '../../../server/engine/gtp';
import type { Setting } from '../../../server/problems/notation';

/** Lays a position out on GNU Go's board, with black to move. */
export function setUpChoice(gnuGo: Gtp, { black, white }: Pick<Setting, 'black' | 'white'>, size: number) {
  const setup = [
    ...black.map((point) => ({ ...point, colour: 1 as const })),
    ...white.map((point) => ({ ...point, colour: -1 as const })),
  ];
  return gnuGo.load({ size, komi: 7.5, setup, moves: [], toPlay: 1, target: 0 });
}
