import { clouds, growing, hills, layers, meadow } from './land.ts';
import { flat, linear, radial, svg, type Drawing } from './paper.ts';

/** The colours of a meadow's hills, from their tops down. */
export const greens = {
  far: ['#c4e9a0', '#a5dc7a'],
  middle: ['#aede6f', '#84cb4c'],
  near: ['#95d455', '#68b338'],
} as const;

/** Pale rays from behind the hills. */
const sunrise: Drawing = ({ width, height }) => {
  const [x, y, reach] = [width / 2, height * 0.56, width * 0.75];
  const light = radial(
    [
      [0, '#fff', 0.24],
      [1, '#fff', 0.02],
    ],
    `gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${reach}"`,
  );
  const spot = (angle: number) => `${x + reach * Math.cos(angle)} ${y + reach * Math.sin(angle)}`;
  const wedges = Array.from({ length: 9 }, (_, index) => {
    const angle = -Math.PI * ((index + 0.5) / 9);
    return `M${x} ${y}L${spot(angle - 0.085)}L${spot(angle + 0.085)}Z`;
  }).join('');
  return svg(`0 0 ${width} ${height}`, `<defs>${light.defs}</defs><path d="${wedges}" fill="${light.fill}"/>`);
};

/** By the colour of the titles on them. A phone crops the upper fifth, so that a sky keeps its depth further down. */
const heavens = {
  cream: '#1f59a9,#2565b3 30%,#8fd3ff 54%',
  brown: '#62b8fb,#7cc6ff 25%,#d3efff 54%',
};

interface Meadow {
  /** things on the far hill, which tell one room from another */
  far?: Parameters<typeof growing>[0];
  titles?: keyof typeof heavens;
  /** rises where children are called to play */
  sun?: boolean;
}

/** The ground of most rooms, which covers the screen. */
export const sunnyMeadow = ({ far = [], titles = 'cream', sun = false }: Meadow = {}) =>
  layers(
    flat(`background:linear-gradient(${heavens[titles]})`),
    ...(sun ? [sunrise] : []),
    clouds(
      [
        [0.03, 0.36, 0.1],
        [0.44, 0.4, 0.095],
        [0.87, 0.34, 0.11],
      ],
      0.7,
    ),
    hills([0.55, 0.5, 0.56, 0.49, 0.55, 0.5], ...greens.far),
    growing(far),
    hills([0.58, 0.63, 0.6, 0.62, 0.6, 0.58], ...greens.middle),
    hills([0.78, 0.73, 0.77, 0.8, 0.74, 0.77], ...greens.near),
    meadow({ from: 0.66, to: 0.99, count: 45, seed: 8 }),
  );

const flags = ['#ffc93c', '#f4632e', '#fff4da', '#9a6be0', '#ee5a7d', '#5cb944'];

/** Cords with little flags along the upper edge, all a little narrow: a phone stretches the picture sideways. */
export const pennants: Drawing = ({ width, height }) => {
  const cords = 3;
  const perCord = 9;
  const [span, sag, flag] = [width / cords, height * 0.058, width * 0.0265];
  const drop = (share: number) => 4 * sag * share * (1 - share) - height * 0.006;
  const cloth = linear([
    [0, '#7a3d10', 0.28],
    [0.3, '#7a3d10', 0],
  ]);
  const cord = (index: number) =>
    `<path d="M${index * span} ${drop(0)}Q${(index + 0.5) * span} ${drop(0) + 2 * sag} ${(index + 1) * span} ${drop(1)}" fill="none" stroke="#a8642a" stroke-width="5"/>`;
  const pennant = (index: number) => {
    const share = ((index % perCord) + 0.5) / perCord;
    const x = (Math.floor(index / perCord) + share) * span;
    const tilt = ((Math.atan((4 * sag * (1 - 2 * share)) / span) * 180) / Math.PI).toFixed(1);
    const shape = `M${-flag / 2} 0H${flag / 2}L4 ${flag * 1.22}Q0 ${flag * 1.34} -4 ${flag * 1.22}Z`;
    return `<g transform="translate(${x} ${drop(share)}) rotate(${tilt})"><path d="${shape}" fill="${flags[index % flags.length]}"/><path d="${shape}" fill="${cloth.fill}"/></g>`;
  };
  const each = (count: number, draw: (index: number) => string) =>
    Array.from({ length: count }, (_, i) => draw(i)).join('');
  return svg(
    `0 0 ${width} ${height}`,
    `<defs>${cloth.defs}</defs>${each(cords, cord)}${each(cords * perCord, pennant)}`,
  );
};
