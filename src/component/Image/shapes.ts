/** What is drawn where a browser can't get a picture: its plate in its colour with the words that it has, or its sign. */
import { colours, words } from './descriptions';
import { drawings } from './drawings';

/** By folder and name. */
const shapes = new Map<string, string>();

for (const [colour, names] of Object.entries(colours)) {
  const plate = `<rect width="100%" height="100%" rx="5%" fill="${colour}"/>`;
  for (const name of names.split(/\s+/)) shapes.set(name, plate);
}
for (const sign of words.trim().split(/\s+/)) {
  const [name, width, height, text] = sign.split(':');
  shapes.set(name, (shapes.get(name) ?? '') + letters(text, Number(width), Number(height)));
}

/** On a picture of that size, in one line or two, whichever makes them larger. */
function letters(text: string, width: number, height: number): string {
  const half = Math.ceil(text.length / 2);
  const isOneLine = text.length < 3 || Math.min(width / text.length, height) >= Math.min(width / half, height / 2);
  const lines = isOneLine ? [text] : [text.slice(0, half), text.slice(half)];
  const size = 0.72 * Math.min(width / lines[0].length, height / lines.length);
  const first = height / 2 + size * (0.86 - lines.length / 2);
  const spans = lines.map((line, at) => `<tspan x="${width / 2}" y="${first + at * size}">${line}</tspan>`).join('');
  const font = `font-family="sans-serif" font-weight="bold" font-size="${size}" text-anchor="middle"`;
  // The outline makes them readable on any ground.
  const colours = `fill="white" stroke="#781600" stroke-width="${size / 9}" paint-order="stroke"`;
  return `<svg viewBox="0 0 ${width} ${height}"><text ${font} ${colours}>${spans}</text></svg>`;
}

/** No picture, also as a mask: "none" would switch that off. */
export const CLEAR = 'linear-gradient(transparent, transparent)';

/** A style's picture in place of the one with this address. */
export function standInOf(uri: string): string {
  // As "common/back_btn", whatever the bundler makes of it.
  const name = /([\w-]+\/[\w-]+)\.[\w.]+/.exec(decodeURIComponent(uri))?.[1] ?? '';
  const shape = drawings.find(([names]) => names.test(name))?.[1] ?? shapes.get(name);
  return shape
    ? `url("data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg">${shape}</svg>`)}")`
    : CLEAR;
}
