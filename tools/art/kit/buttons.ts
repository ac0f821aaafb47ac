import { tones, type Colour } from './colours.ts';
import { emoji } from './emoji.ts';
import { lettering, widthOf } from './letters.ts';
import { put, type Drawing, type Size } from './paper.ts';

export interface ButtonLook {
  colour?: Colour;
  words?: string;
  /** name of an emoji before the words, or alone */
  icon?: string;
  /** corner radius as a share of the height: .5 is a pill */
  round?: number;
  /** lies flat and dull: can't be pressed */
  disabled?: boolean;
  /** share of the height that the words take */
  letters?: number;
  /** without the cream rim, for small buttons inside a panel */
  plain?: boolean;
  /** more drawing on the button's face */
  extra?: (face: Size) => string;
}

/** A glossy button with a cream rim; the whole picture is the button. */
export const button =
  ({
    colour = 'orange',
    words = '',
    icon,
    round = 0.5,
    disabled = false,
    letters = 0.42,
    plain = false,
    extra,
  }: ButtonLook = {}): Drawing =>
  ({ width, height }) => {
    const tone = tones[disabled ? 'grey' : colour];
    const light = (colour === 'cream' || colour === 'honey') && !disabled;
    const depth = disabled ? height * 0.025 : height * 0.065;
    const rim = plain ? height * 0.02 : height * 0.06;
    const body = height - depth;
    const face = { width: width - 2 * rim, height: body - 2 * rim };
    const radius = Math.min(width, body) * round;
    const inner = Math.max(0, radius - rim);
    // What is nearly as wide as high becomes a disc: a pill so short would have flat spots.
    const disc = round === 0.5 && Math.abs(width - body) < body * 0.15;
    const corner = (length: number) => (disc ? '50%' : `${length}px`);
    const iconSize = icon ? Math.min(face.height * 0.66, face.width * (words ? 0.3 : 0.8)) : 0;
    const room = face.width - Math.min(inner, face.height / 2) * 1.1 - (words ? iconSize * 1.15 : 0);
    const size = words ? Math.min(height * letters, room / widthOf(words)) : 0;
    const label = words
      ? lettering(words, {
          size,
          colour: disabled ? '#f7f5f1' : light ? tone.deep : '#fff',
          shadow: light ? '#fff' : disabled ? undefined : tone.deep,
          spacing: size * 0.04,
        })
      : '';
    const picture = icon
      ? `<span style="position:relative;width:${iconSize}px;height:${iconSize}px;margin-right:${words ? iconSize * 0.15 : 0}px">${emoji(icon, { x: 0, y: 0, width: iconSize, height: iconSize }, disabled)}</span>`
      : '';
    const gloss = disabled
      ? ''
      : put({
          x: inner * 0.45,
          y: face.height * 0.05,
          width: face.width - inner * 0.9,
          height: face.height * 0.36,
          style: `border-radius:${face.height}px;background:linear-gradient(#ffffff8c,#ffffff14)`,
        });
    return (
      put({
        x: 0,
        y: depth,
        width,
        height: body,
        style: `border-radius:${corner(radius)};background:${plain ? tone.deep : tone.edge}`,
      }) +
      put(
        {
          x: 0,
          y: 0,
          width,
          height: body,
          style: `border-radius:${corner(radius)};background:${plain ? tone.edge : 'linear-gradient(#fffdf4,#fff0cc)'}`,
        },
        put(
          {
            x: rim,
            y: rim,
            ...face,
            style: `border-radius:${corner(inner)};overflow:hidden;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 ${-height * 0.035}px 0 ${tone.edge}66,inset 0 ${height * 0.02}px 0 #ffffff80`,
          },
          `${gloss}${extra?.(face) ?? ''}<div class="box fill middle" style="top:${-height * 0.01}px">${picture}${label}</div>`,
        ),
      )
    );
  };

/** A cream button with a thin edge, for all that can be pressed but isn't what most will press next. */
export const quietButton: Drawing = ({ width, height }) => {
  const [rim, depth] = [height * 0.045, height * 0.07];
  const body = height - depth;
  return (
    put({ x: 0, y: depth, width, height: body, style: 'border-radius:999px;background:#cf8a35' }) +
    put(
      { x: 0, y: 0, width, height: body, style: 'border-radius:999px;background:#f0b45c' },
      put({
        x: rim,
        y: rim,
        width: width - 2 * rim,
        height: body - 2 * rim,
        style: `border-radius:999px;background:linear-gradient(#fffefa 30%,#ffecc6);box-shadow:inset 0 ${-height * 0.03}px 0 #f6d291`,
      }),
    )
  );
};

const strokes = {
  cross: 'M8 8L24 24M24 8L8 24',
  back: 'M19 7L9.5 16L19 25M10 16H26',
  left: 'M20 6L10 16L20 26',
  right: 'M12 6L22 16L12 26',
  up: 'M6 20L16 10L26 20',
  down: 'M6 12L16 22L26 12',
  tick: 'M7 17L13.5 23.5L25.5 9.5',
  plus: 'M16 7V25M7 16H25',
  minus: 'M7 16H25',
  menu: 'M7 9.5H25M7 16H25M7 22.5H25',
  refresh: 'M23.6 10.4A9.4 9.4 0 1 0 25.2 18.500M24.6 3.800V10.800H17.600',
  search: 'M14 6.5a7.5 7.5 0 1 0 .01 0M19.5 19.5L26 26',
  fastLeft: 'M16 7L8 16L16 25M25 7L17 16L25 25',
  fastRight: 'M7 7L15 16L7 25M16 7L24 16L16 25',
  toStart: 'M8 7V25M24 7L14 16L24 25',
  toEnd: 'M24 7V25M8 7L18 16L8 25',
} as const;
export type Sign = keyof typeof strokes;

/** A thick rounded sign (cross, arrow, tick …) in a box of 32 by 32, with a hard shadow. */
export const sign = (name: Sign, { colour = '#fff', shadow = '', weight = 5 } = {}): string =>
  `<svg class="box fill" viewBox="0 0 32 32" fill="none" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round">${
    shadow ? `<path d="${strokes[name]}" stroke="${shadow}" transform="translate(0 1.6)"/>` : ''
  }<path d="${strokes[name]}" stroke="${colour}"/></svg>`;

/** A round or square button that shows only a sign. */
export const signButton = (name: Sign, look: ButtonLook = {}): Drawing => {
  const tone = tones[look.disabled ? 'grey' : (look.colour ?? 'orange')];
  return button({
    ...look,
    extra: ({ width, height }) => {
      const size = Math.min(width, height) * 0.72;
      return put(
        { x: (width - size) / 2, y: (height - size) / 2 - height * 0.01, width: size, height: size },
        sign(name, look.colour === 'cream' || look.colour === 'honey' ? { colour: tone.deep } : { shadow: tone.deep }),
      );
    },
  });
};

/** The share of a key's face on which its name stands. */
const FOOT = 0.37;

/** A key of a button panel: a picture on light ground above its name on a dark foot. */
export const toolButton =
  (
    name: string,
    picture: string | Drawing,
    { colour = 'orange', disabled = false }: { colour?: Colour; disabled?: boolean } = {},
  ): Drawing =>
  (size) =>
    button({
      colour,
      disabled,
      round: 0.24,
      extra: ({ width, height }) => {
        const tone = tones[disabled ? 'grey' : colour];
        const dark = `color-mix(in srgb,${tone.edge} ${disabled ? 50 : 80}%,${tone.deep})`;
        const tint = (share: number) => `color-mix(in srgb,${tone.top} ${share}%,#fff)`;
        const foot = { x: 0, y: height * (1 - FOOT), width, height: height * FOOT };
        const side = Math.min(width * 0.7, height * 0.56);
        const place = { x: (width - side) / 2, y: height * 0.04, width: side, height: side };
        // As high as a short name: on a phone a smaller one can't be read.
        const font = height * 0.32;
        const narrow = Math.min(1, (width * 0.92) / (font * widthOf(name)));
        const label = lettering(name, {
          size: font,
          style: narrow < 1 ? `transform:scaleX(${narrow.toFixed(3)})` : '',
        });
        return (
          put({ x: 0, y: 0, width, height, style: `background:linear-gradient(${tint(25)},${tint(75)})` }) +
          (typeof picture === 'string'
            ? emoji(picture, place, disabled)
            : put({ ...place, style: disabled ? 'filter:grayscale(1) opacity(.5)' : '' }, picture(place))) +
          put({ ...foot, style: `display:flex;align-items:center;justify-content:center;background:${dark}` }, label)
        );
      },
    })(size);
