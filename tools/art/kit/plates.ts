/** The flat grounds that lists, cards and sliders are made of. */
import { cream, gradient, tones, type Colour } from './colours.ts';
import { panel } from './panels.ts';
import { flat, linear, put, type Drawing } from './paper.ts';

/** The paper of plates with small white words. */
export const deepBlue = 'linear-gradient(#2a74c6,#1f5fab)';

/** A plate with a line around it; `round` is a CSS radius. */
export const linedPlate = (paper: string, line: string, thick: number, round: string): Drawing =>
  flat(`box-sizing:border-box;border:${thick}px solid ${line};border-radius:${round};background:${paper}`);

/** A round plate with a cream rim, dark enough for small white words. */
export const darkPlate = (top: string, bottom: string, rim = 6): Drawing =>
  flat(`border-radius:999px;background:linear-gradient(${top},${bottom});box-shadow:inset 0 0 0 ${rim}px ${cream}`);

const rowParts = {
  left: 'border-right:0;border-radius:48px 0 0 48px',
  middle: 'border-left:0;border-right:0',
  right: 'border-left:0;border-radius:0 48px 48px 0',
};

/** A list's row in up to three pictures; the middle one is stretched. */
export const rowPart = (
  part: keyof typeof rowParts,
  { paper = '#fff9ea', line = '#efb765', thick = 6 } = {},
): Drawing => flat(`box-sizing:border-box;border:${thick}px solid ${line};${rowParts[part]};background:${paper}`);

/** A list's frame in three pictures, cut out of one panel; the middle one is stretched. */
export const framePart =
  (part: 'left' | 'middle' | 'right'): Drawing =>
  ({ width, height }) => {
    const whole = { width: 400, height };
    const x = { left: 0, middle: -150, right: width - whole.width }[part];
    return put(
      { x: 0, y: 0, width, height, style: 'overflow:hidden' },
      put({ x, y: 0, ...whole }, panel({ rim: 18, round: 62 })(whole)),
    );
  };

/** A thick card to choose. `top` and `bottom` are its face's edges, as shares of the height; below them its side shows. */
export const thickCard =
  (colour: Colour, { round = 64, rim = 11, top = 0, bottom = 0.96 } = {}): Drawing =>
  ({ width, height }) => {
    const slab = (from: number, to: number, style: string) =>
      put({ x: 0, y: height * from, width, height: height * (to - from), style: `border-radius:${round}px;${style}` });
    return (
      slab(top + 0.03, 1, `background:${tones[colour].edge}`) +
      slab(top, bottom, `background:${gradient(colour)};box-shadow:inset 0 0 0 ${rim}px ${cream}`)
    );
  };

/** The disc beneath a place in a ranking. */
export const rankDisc = linedPlate('#ffe6b3', '#e9b76b', 5, '50%');

export const divider = flat('background:#ecc48a;border-radius:2px');

export const sliderThumb = flat('border-radius:50%;background:#fff;box-shadow:inset 0 0 0 3px #e8c48d', (size) =>
  put({
    x: size.width * 0.22,
    y: size.height * 0.22,
    width: size.width * 0.56,
    height: size.height * 0.56,
    style: `border-radius:50%;background:${gradient('orange')}`,
  }),
);

/** Holds two panels or pages together, through a hole in each. */
export const ring: Drawing = () => {
  const metal = linear(
    [
      [0, '#fff3d2'],
      [0.45, '#f2b25a'],
      [1, '#b56a1e'],
    ],
    'x1="0" y1="0" x2="1" y2="0"',
  );
  return `<svg class="box fill" viewBox="0 0 47 223" preserveAspectRatio="none"><defs>${metal.defs}</defs><circle cx="23.500" cy="23" r="14" fill="#8a4d1c"/><circle cx="23.500" cy="200" r="14" fill="#8a4d1c"/><rect x="11" y="14" width="25" height="195" rx="12.500" fill="${metal.fill}" stroke="#9b5a1c" stroke-width="3"/></svg>`;
};
