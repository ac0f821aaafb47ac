import { createRequire } from 'node:module';
import { readFileSync } from 'node:fs';

const fontCss = createRequire(import.meta.url).resolve('@fontsource/zcool-kuaile/index.css');

/** The typeface's style sheet, with addresses that a page anywhere can load. */
export const lettersCss = readFileSync(fontCss, 'utf8').replaceAll(
  'url(./',
  `url(file://${fontCss.replace(/index\.css$/, '')}`,
);

const ranges = [...lettersCss.matchAll(/unicode-range:\s*([^;]+);/g)].flatMap(([, list = '']) =>
  list.split(',').map((range) => {
    const [from = '', to = from] = range.trim().replace(/^U\+/i, '').split('-');
    return [parseInt(from, 16), parseInt(to, 16)] as const;
  }),
);
/** Whether the playful typeface has this character. */
const hasLetter = (letter: string) => {
  const code = letter.codePointAt(0) ?? 0;
  return ranges.some(([from, to]) => code >= from && code <= to);
};

/** How wide a line of text gets, in units of its font size. */
export const widthOf = (text: string): number =>
  [...text].reduce((sum, letter) => sum + (/[ -~]/.test(letter) ? (/[1il.:!, ]/.test(letter) ? 0.35 : 0.58) : 1), 0);

export interface Lettering {
  size: number;
  colour?: string;
  /** colour of the hard shadow below the letters */
  shadow?: string;
  /** colour of a contour around the letters, for words on a busy ground */
  contour?: string;
  spacing?: number;
  style?: string;
}

/**
 * A phone shows a unit as a quarter of a point. Below this size the playful typeface's uneven strokes run into each other
 * there, so small words are set in a clear bold one, like the screens' own texts.
 */
const PLAYFUL_FROM = 66;
const CLEAR_FACE = "font-family:'Noto Sans CJK SC';font-weight:700";

/** The playful typeface lacks 鸮: its two halves stand in, narrow, and thickened sideways to match the other letters. */
const composed: Record<string, [string, string]> = { 鸮: ['号', '鸟'] };

/** Words as they stand on buttons and plates; centred in their box by `words`. */
export function lettering(text: string, look: Lettering): string {
  if (look.size < PLAYFUL_FROM) return clear(text, look);
  for (const letter of text)
    if (letter.trim() && !composed[letter] && !hasLetter(letter))
      console.warn(`The typeface lacks "${letter}" (in "${text}")`);
  return look.contour ? outlined(text, look, look.contour) : plain(text, look);
}

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

function clear(text: string, { size, colour = '#fff', shadow, contour, spacing = 0, style = '' }: Lettering): string {
  const around = Array.from({ length: 16 }, (_, step) => {
    const angle = (step * Math.PI) / 8;
    return `${(Math.cos(angle) * size * 0.11).toFixed(1)}px ${((Math.sin(angle) * 0.11 + 0.02) * size).toFixed(1)}px 0 ${contour}`;
  });
  const shadows = contour ? around.join() : shadow ? `0 ${(size * 0.05).toFixed(1)}px 0 ${shadow}` : 'none';
  // This typeface's letters hang a little below the middle of their line.
  return `<span class="letters" style="${CLEAR_FACE};font-size:${size}px;color:${colour};text-shadow:${shadows};position:relative;top:-.04em;letter-spacing:${spacing}px;margin-right:${-spacing}px;${style}">${escaped(text)}</span>`;
}

function plain(text: string, { size, colour = '#fff', shadow, spacing = 0, style = '' }: Lettering): string {
  const letters = [...text]
    .map((letter) => {
      const halves = composed[letter];
      return halves ? `<span class="composed"><i>${halves[0]}</i><i>${halves[1]}</i></span>` : escaped(letter);
    })
    .join('');
  const depth = Math.max(1, size * 0.055).toFixed(1);
  return `<span class="letters" style="font-size:${size}px;color:${colour};-webkit-text-stroke:${(size * 0.028).toFixed(2)}px ${colour};${
    shadow ? `text-shadow:0 ${depth}px 0 ${shadow};` : ''
  }letter-spacing:${spacing}px;margin-right:${-spacing}px;${style}">${letters}</span>`;
}

/** Words with a thick round contour, as SVG: its strokes join smoothly. */
function outlined(
  text: string,
  { size, colour = '#fff', shadow, spacing = 0, style = '' }: Lettering,
  contour: string,
): string {
  const letters = [...text];
  const width = widthOf(text) * size + spacing * (letters.length - 1);
  const height = size * 1.1;
  const depth = size * 0.055;
  const rim = size * 0.19;
  const glyph = (content: string, x: string, more = '') =>
    `<text x="${x}" y="${size * 0.93}" ${more}>${escaped(content)}</text>`;
  // A composed letter needs every letter at its own place; all of these are as wide as they are high.
  const line = letters.some((letter) => composed[letter])
    ? letters
        .map((letter, index) => {
          const x = index * (size + spacing);
          const halves = composed[letter];
          return halves
            ? halves
                .flatMap((half, side) =>
                  [-1, 1].map((bold) =>
                    glyph(
                      half,
                      '0',
                      `transform="translate(${x + size * (0.015 + side * 0.47 + bold * 0.014)} ${size * 0.02}) scale(.53 .94)"`,
                    ),
                  ),
                )
                .join('')
            : glyph(letter, `${x}`);
        })
        .join('')
    : glyph(text, `${width / 2 + spacing / 2}`, `text-anchor="middle" letter-spacing="${spacing}"`);
  const layer = (fill: string, stroke: number, drop: number) =>
    `<g fill="${fill}" stroke="${fill}" stroke-width="${stroke.toFixed(2)}" stroke-linejoin="round" transform="translate(0 ${drop.toFixed(2)})">${line}</g>`;
  return `<svg class="letters" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" style="font-size:${size}px;${style}">${layer(contour, rim, depth)}${layer(contour, rim, 0)}${
    shadow ? layer(shadow, size * 0.01, depth) : ''
  }${layer(colour, size * 0.01, 0)}</svg>`;
}

/** Lettering in the middle of its box. */
export const words = (text: string, look: Lettering): string =>
  `<div class="box fill middle">${lettering(text, look)}</div>`;
