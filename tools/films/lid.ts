import { svg, type Place } from '../art/kit/index.ts';

/** A bowl's lid, where the stones that were taken stay. */
export const lid = () =>
  svg(
    '0 0 270 118',
    `<ellipse cx="138" cy="82" rx="130" ry="32" fill="#1d4a14" fill-opacity=".35"/><path d="M5 54C5 92 60 108 135 108S265 92 265 54Z" fill="#8a4a1a"/>
     <path d="M9 66C20 92 74 102 135 102S250 92 261 66" fill="none" stroke="#b06c30" stroke-width="5" stroke-linecap="round"/>
     <ellipse cx="135" cy="54" rx="130" ry="46" fill="#d9924a"/><ellipse cx="135" cy="52" rx="130" ry="45" fill="#efb26a"/>
     <ellipse cx="135" cy="55" rx="114" ry="37" fill="#7a3f14"/><ellipse cx="135" cy="59" rx="110" ry="33" fill="#96551f"/>`,
  );

/** The middle of a stone, in the picture. What lies further in front or higher covers the others. */
export interface Spot {
  x: number;
  y: number;
  front: number;
}

/** Where stones of a size lie in a lid, in the order in which they come: from the middle outwards, then one layer higher. */
export function heapIn({ x, y, width }: Place, stone: number): Spot[] {
  const unit = width / 270;
  const row = stone * 0.42;
  const spots: Spot[] = [];
  for (let layer = 0, reach = 112 * unit - stone * 0.4; reach > 0; layer++, reach -= stone / 2) {
    const deep = reach * 0.3;
    const spread: (Spot & { far: number })[] = [];
    const rows = Math.floor(deep / row);
    for (let i = -rows; i <= rows; i++) {
      const down = i * row;
      const fits = Math.floor((2 * reach * Math.sqrt(1 - (down / deep) ** 2)) / stone) + 1;
      // Each row lies in the gaps of its neighbours, and each layer in those of the one below.
      const count = (fits + i + layer) % 2 ? fits : fits - 1;
      for (let j = 0; j < count; j++) {
        const aside = (j - (count - 1) / 2) * stone;
        spread.push({
          x: x + 135 * unit + aside,
          y: y + 58 * unit + down - stone * (0.15 + layer * 0.58),
          front: layer * 100 + down,
          far: Math.hypot(aside, down * 2),
        });
      }
    }
    spots.push(...spread.sort((a, b) => a.far - b.far));
  }
  return spots;
}

/** The way from the board into the lid: first down beside the words, then over the rim. */
export function flightTo(lid: Place, from: { x: number; y: number }, to: Spot, flown: number) {
  const now = flown * flown * (3 - 2 * flown);
  const bend = { x: from.x, y: lid.y - 140 };
  const along = (a: number, b: number, c: number) => (1 - now) ** 2 * a + 2 * now * (1 - now) * b + now * now * c;
  return { x: along(from.x, bend.x, to.x), y: along(from.y, bend.y, to.y) };
}
