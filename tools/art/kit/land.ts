import { emoji } from './emoji.ts';
import { dice, linear, put, svg, type Drawing, type Size } from './paper.ts';

export interface Sky {
  top: string;
  bottom: string;
}
export const skies = {
  day: { top: '#78ceff', bottom: '#e3f7ff' },
  /** under brown words */
  noon: { top: '#4fb0f0', bottom: '#d5f1ff' },
  morning: { top: '#8fd0ff', bottom: '#ffeccb' },
  evening: { top: '#6c7fe0', bottom: '#ffc79a' },
  night: { top: '#1f2a6b', bottom: '#6a6fc9' },
  warm: { top: '#ffe3a3', bottom: '#fff6dd' },
} satisfies Record<string, Sky>;

export const sky =
  ({ top, bottom }: Sky = skies.day): Drawing =>
  ({ width, height }) =>
    put({ x: 0, y: 0, width, height, style: `background:linear-gradient(${top},${bottom})` });

/** Flat clouds that don't draw the eye. */
export const clouds =
  (spots: [x: number, y: number, width: number][], opacity = 0.85): Drawing =>
  ({ width, height }) => {
    const fill = linear([
      [0, '#ffffff'],
      [1, '#e9f4ff'],
    ]);
    return svg(
      `0 0 ${width} ${height}`,
      `<defs>${fill.defs}</defs>${spots
        .map(
          ([x, y, wide]) =>
            `<path transform="translate(${x * width} ${y * height}) scale(${(wide * width) / 100})" opacity="${opacity}" d="M12 40C0 40 -1 25 11 23C12 12 27 8 35 15C42 2 63 3 68 17C80 13 92 22 88 31C98 32 98 40 88 40Z" fill="${fill.fill}"/>`,
        )
        .join('')}`,
    );
  };

/** Rolling ground from a height down to the picture's lower edge; heights are shares of the picture's. */
export const hills =
  (heights: number[], top: string, bottom: string): Drawing =>
  ({ width, height }) => {
    const fill = linear([
      [0, top],
      [1, bottom],
    ]);
    const step = width / (heights.length - 1);
    const points = heights.map((share, index) => [index * step, share * height] as const);
    const path = points
      .slice(1)
      .map(([x, y], index) => {
        const [px, py] = points[index] ?? [0, 0];
        return `C${px + step / 2} ${py} ${x - step / 2} ${y} ${x} ${y}`;
      })
      .join('');
    return svg(
      `0 0 ${width} ${height}`,
      `<defs>${fill.defs}</defs><path d="M0 ${points[0]?.[1] ?? 0}${path}V${height}H0Z" fill="${fill.fill}"/>`,
    );
  };

/** Emoji set into the land: trees, flowers, houses. `x` is their middle and `y` where they stand, as shares. */
export const growing =
  (things: [name: string, x: number, y: number, size: number, flip?: boolean][]): Drawing =>
  ({ width, height }) =>
    things
      .map(([name, x, y, size, flip]) =>
        emoji(name, {
          x: x * width - (size * height) / 2,
          y: y * height - size * height * 0.94,
          width: size * height,
          height: size * height,
          flip,
        }),
      )
      .join('');

/** Things far away: paler, so that what lies before them stands out. */
export const distant =
  (drawing: Drawing): Drawing =>
  (size) =>
    put({ x: 0, y: 0, ...size, style: 'filter:saturate(.7) brightness(1.1) opacity(.62)' }, drawing(size));

/** Tufts of grass and small flowers between two heights. */
export const meadow =
  ({ from, to, count = 40, seed = 3 }: { from: number; to: number; count?: number; seed?: number }): Drawing =>
  ({ width, height }) => {
    const roll = dice(seed);
    const colours = ['#fff6c9', '#ffd1e0', '#ffffff', '#ffe26e'];
    return svg(
      `0 0 ${width} ${height}`,
      Array.from({ length: count }, (_, index) => {
        const depth = roll();
        const [x, y, size] = [
          (0.015 + roll() * 0.97) * width,
          (from + (to - from) * depth) * height,
          height * (0.006 + 0.01 * depth),
        ];
        return index % 3
          ? `<path d="M${x - size} ${y}Q${x - size * 0.7} ${y - size} ${x - size * 1.2} ${y - size * 1.7}M${x} ${y}V${y - size * 2.1}M${x + size} ${y}Q${x + size * 0.7} ${y - size} ${x + size * 1.2} ${y - size * 1.7}" stroke="#4f9a2e" stroke-opacity=".45" stroke-width="${size * 0.42}" stroke-linecap="round" fill="none"/>`
          : `<g fill="${colours[Math.floor(roll() * colours.length)]}" fill-opacity=".9">${[0, 72, 144, 216, 288].map((a) => `<circle cx="${x + size * 0.75 * Math.cos((a * Math.PI) / 180)}" cy="${y + size * 0.75 * Math.sin((a * Math.PI) / 180)}" r="${size * 0.55}"/>`).join('')}<circle cx="${x}" cy="${y}" r="${size * 0.45}" fill="#ffb52e"/></g>`;
      }).join(''),
    );
  };

/** Several drawings on top of each other, the first at the back. */
export const layers =
  (...drawings: Drawing[]): Drawing =>
  (size: Size) =>
    drawings.map((drawing) => drawing(size)).join('');

/** The school's meadow under a blue sky: the ground of most screens. */
export const meadowLand = (sky_: Sky = skies.day): Drawing =>
  layers(
    sky(sky_),
    clouds([
      [0.06, 0.08, 0.13],
      [0.34, 0.15, 0.09],
      [0.72, 0.06, 0.14],
      [0.9, 0.2, 0.08],
    ]),
    hills([0.52, 0.45, 0.5, 0.43, 0.49, 0.46], '#c4e9a0', '#a5dc7a'),
    hills([0.6, 0.66, 0.56, 0.62, 0.57, 0.64], '#aede6f', '#84cb4c'),
    hills([0.8, 0.72, 0.78, 0.82, 0.74, 0.78], '#95d455', '#68b338'),
    meadow({ from: 0.68, to: 0.99, count: 60 }),
  );

/**
 * One picture out of a landscape that goes on over several and closes to a ring: hills are waves whose lengths divide the
 * whole width, so that every edge meets the next picture's.
 */
export const panorama =
  ({
    index,
    count,
    tile = 2176,
    heights = [0.5, 0.62, 0.78],
    colours = [
      ['#c9ecab', '#a9dd80'],
      ['#aee072', '#86cc4f'],
      ['#93d354', '#62b035'],
    ],
    sky: colour = skies.day,
  }: {
    index: number;
    count: number;
    tile?: number;
    heights?: number[];
    colours?: [string, string][];
    sky?: Sky;
  }): Drawing =>
  ({ width, height }) => {
    const ring = tile * count;
    const ridge = (layer: number, x: number) => {
      const turn = (2 * Math.PI * (x + index * tile)) / ring;
      const [a, b, c] = [
        [3, 7, 11],
        [4, 9, 13],
        [5, 8, 14],
      ][layer % 3] as [number, number, number];
      return (
        (Math.sin(turn * a + layer) * 0.55 + Math.sin(turn * b + layer * 2) * 0.3 + Math.sin(turn * c) * 0.15) * 0.05
      );
    };
    const ridges = heights.map((base, layer) => {
      const [top, bottom] = colours[layer] ?? ['#93d354', '#62b035'];
      const fill = linear(
        [
          [0, top],
          [1, bottom],
        ],
        `gradientUnits="userSpaceOnUse" x1="0" y1="${base * height}" x2="0" y2="${height}"`,
      );
      const points = Array.from(
        { length: Math.ceil(width / 16) + 1 },
        (_, i) => `${i * 16} ${((base + ridge(layer, i * 16)) * height).toFixed(1)}`,
      );
      return `<defs>${fill.defs}</defs><path d="M${points.join('L')}V${height}H0Z" fill="${fill.fill}"/>`;
    });
    return sky(colour)({ width, height }) + svg(`0 0 ${width} ${height}`, ridges.join(''));
  };
