/**
 * Writes src/component/Image/descriptions.ts, from which a browser draws what stands in for a picture that it can't get: the
 * colours of plates and keys, and the words on them. `npm run draw` ends with it.
 */
import { writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { type Picture, readGroups, root } from './list.ts';

/** What a plate is called when it has nearly this colour. White words stand on the strong ones, so these come out deeper. */
const strong = {
  '#b8600f': [249, 150, 51],
  '#3a75bd': [84, 165, 239],
  '#25609f': [37, 106, 185],
  '#3f8526': [101, 191, 71],
  '#c2452d': [243, 99, 76],
  '#7a3a10': [130, 65, 20],
  '#2c6249': [44, 98, 73],
};
const pale = ['#fff7e1', '#ffe9bd', '#ffdf8e', '#e8b870', '#d6d2ca', '#c3e093', '#dfd5f7', '#c8edda'];
const parts = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16));
const palette = [...Object.entries(strong), ...pale.map((hex) => [hex, parts(hex)] as const)];

const distance = (a: readonly number[], b: readonly number[]) => Math.hypot(...[0, 1, 2].map((i) => a[i]! - b[i]!));
const isSolid = (pixel: readonly number[]) => pixel[3]! > 200;

const KEY = '#b8600f';
const SIDE = 40;

/** Of a plate, whose middle has one colour, or of a key with words; none for any other picture. */
async function colourOf({ file, width, height, words }: Picture): Promise<string | undefined> {
  const small = sharp(root + file)
    .ensureAlpha()
    .resize(SIDE, SIDE, { fit: 'fill' });
  const bytes = await small.raw().toBuffer();
  const pixels = Array.from({ length: SIDE * SIDE }, (_, i) => [...bytes.subarray(4 * i, 4 * i + 4)]);
  const isInside = (at: number, margin: number) => at >= margin && at < SIDE - margin;
  const middle = pixels.filter((_, i) => isInside(i % SIDE, 6) && isInside(Math.floor(i / SIDE), 8));
  const median = [0, 1, 2].map((part) => middle.map((pixel) => pixel[part]!).sort((a, b) => a - b)[middle.length / 2]!);
  const plain = middle.filter((pixel) => isSolid(pixel) && distance(pixel, median) < 60);
  const coverage = pixels.filter(isSolid).length / pixels.length;
  // Words without a ground are longer.
  const isKey = words && (coverage > 0.9 || width < 1.8 * height);
  if (coverage < 0.7 || plain.length < 0.75 * middle.length) return isKey ? KEY : undefined;
  return palette.reduce((best, entry) => (distance(entry[1], median) < distance(best[1], median) ? entry : best))[0];
}

/** "home/more": enough to tell it from the others. */
const nameOf = (file: string) => file.split('/').slice(-2).join('/').split('.')[0]!;

const signs: string[] = [];
const plates = new Map(palette.map(([colour]) => [colour, new Set<string>()]));
for (const { home, pictures } of readGroups()) {
  // The server's own pictures, and portraits.
  if (/^assets\/(app|cdn|x_headimg)\//.test(home)) continue;
  for (const picture of pictures.filter(({ sameAs }) => !sameAs)) {
    const { file, width, height, words } = picture;
    if (words) signs.push(`${nameOf(file)}:${width}:${height}:${words}`);
    // Rooms have colours of their own.
    const colour = height < 1500 && (await colourOf(picture));
    if (colour) plates.get(colour)!.add(nameOf(file));
  }
}

const textOf = (names: Iterable<string>, indent: string) =>
  `\`\n${[...new Set(names)]
    .sort()
    .join(' ')
    .replace(/(.{1,110})( |$)/g, `${indent}  $1\n`)}${indent}\``;

writeFileSync(
  `${root}src/component/Image/descriptions.ts`,
  `// Written by tools/art/descriptions.ts from the pictures and their list.

/** Plates and keys by their colour, each with its folder. */
export const colours: Readonly<Record<string, string>> = {
${[...plates].map(([colour, names]) => `  '${colour}': ${textOf(names, '  ')},\n`).join('')}};

/** Pictures with words: their size, and what they say. */
export const words = ${textOf(signs, '')};
`,
);
