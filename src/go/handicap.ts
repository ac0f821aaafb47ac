/** The stones that stand on the board before a game's first move, as x, y, colour. */
import { BLACK, WHITE } from './rules';
import type { Stone } from './rules';

/** By a game's settings and its room's version: capture games begin with it, in version 0 only the novice war's. */
export function has_crosscut({ wintype, chicount, src }: Record<string, unknown>, ver = 0): boolean {
  const isCaptureGame = Number(wintype) === 2 && Number(chicount) > 0;
  return isCaptureGame && (ver > 0 || src === 'novicewar');
}

/**
 * Handicap stones in the order in which they are set; from 10 on, the eight of count 8.
 * A game without handicap can begin with a cross-cut instead: two stones of each colour round the centre.
 */
export function handicapStones(size: number, count: number, crosscut = false): Stone[] {
  const near = (size === 9 ? 3 : 4) - 1;
  const far = size - 1 - near;
  const centre = (size - 1) / 2;
  if (!(count >= 2)) {
    if (!crosscut) return [];
    return [
      [centre, centre, BLACK],
      [centre, centre + 1, WHITE],
      [centre - 1, centre + 1, BLACK],
      [centre - 1, centre, WHITE],
    ];
  }
  const points = [
    [near, near],
    [far, far],
  ];
  if (count >= 3) points.push([near, far]);
  if (count >= 4) points.push([far, near]);
  if (count === 5 || count === 7 || count === 9) points.push([centre, centre]);
  if (count >= 6) points.push([near, centre], [far, centre]);
  if (count >= 8) points.push([centre, near], [centre, far]);
  return points.map(([x, y]): Stone => [x, y, BLACK]);
}
