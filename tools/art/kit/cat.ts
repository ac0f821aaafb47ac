import { emojiBody } from './emoji.ts';
import { linear, radial, svg, type Drawing } from './paper.ts';

/**
 * The pet, in units of its head: a box of 32 by 32 with the neck at 28 and the floor at 45. Light falls from the upper
 * right, as on Dr. Owl. Open eyes lie within y 13.5 to 20.2, the mouth within x 12.6 to 19.4 and y 20.9 to 27.1: there
 * the moving parts of the pet's own page are cut.
 */
export interface CatLook {
  mood?: CatMood;
  /** how far the paws are lifted, in degrees */
  left?: number;
  right?: number;
  /** an emoji in the right paw */
  holds?: string;
  /** an emoji on the head */
  hat?: string;
  viewBox?: string;
}

const colours = { stripe: '#e87d2b', whisker: '#b9532c', toe: '#e0935a', line: '#3a2233', lip: '#5a2135' };

/** Fur that is brightest around a point. */
const fur = (x: number, y: number, reach: number) =>
  radial(
    [
      [0, '#ffdf7a'],
      [0.4, '#ffc247'],
      [0.75, '#fb9f33'],
      [1, '#e0603f'],
    ],
    `cx="${x}" cy="${y}" r="${reach}" gradientUnits="userSpaceOnUse"`,
  );
/** The white of muzzle, belly and paws. */
const cream = () =>
  radial(
    [
      [0, '#fffbf2'],
      [0.6, '#fff2d6'],
      [1, '#ffbd8f'],
    ],
    'cx=".62" cy=".28" r=".8"',
  );
const pink = (light: string, dark: string) =>
  linear([
    [0, light],
    [1, dark],
  ]);
/** A colour that fades out towards its edge. */
const breath = (colour: string, opacity: number) =>
  radial(
    [
      [0, colour, opacity],
      [1, colour, 0],
    ],
    'cx=".5" cy=".5" r=".5"',
  );

const stroke = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;
const oval = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;
const mirrored = (body: string) => `<g transform="translate(32 0) scale(-1 1)">${body}</g>`;
const bothSides = (body: string) => body + mirrored(body);

/** The head without eyes and mouth, for the figure that blinks. */
export function blankCatHeadBody(): string {
  const coat = fur(21, 11, 22);
  const muzzle = cream();
  const ear = pink('#ffb8a8', '#ef6478');
  const nose = pink('#ff97a0', '#e2446a');
  const blush = breath('#ff6a6a', 0.55);
  const headAndEars =
    'M16 7.3C18 7.3 19.9 7.6 21.6 8.2C22.8 6.9 24.2 5.8 25.6 5.1C27 4.4 28 4.9 28.2 6.2C28.7 8.6 28.7 10.8 28.3 13.2C29.6 15.5 30.2 18.2 30.2 20.6C30.2 26.4 23.6 29.8 16 29.8S1.8 26.4 1.8 20.6C1.8 18.2 2.4 15.5 3.7 13.2C3.3 10.8 3.3 8.6 3.8 6.2C4 4.9 5 4.4 6.4 5.1C7.8 5.8 9.2 6.9 10.4 8.2C12.1 7.6 14 7.3 16 7.3Z';
  const middleStripe = 'M16 12C15.4 12 14.9 9.8 14.9 9.1Q14.9 8.2 16 8.2T17.1 9.1C17.1 9.8 16.6 12 16 12Z';
  const sideStripe = 'M13.8 11.2C13.2 11.4 12.3 9.9 12.1 9.3Q11.9 8.6 12.7 8.4T13.8 8.9C14 9.6 14.3 11 13.8 11.2Z';
  const innerEar =
    'M5.1 11.6C4.8 10 4.9 8.6 5.2 7.4C5.4 6.8 5.9 6.7 6.5 7C7.7 7.6 8.7 8.4 9.5 9.2C7.7 9.7 6.3 10.5 5.1 11.6Z';
  const whiskers = 'M4.8 21.2Q2.8 20.3 .8 20.3M4.8 23.2Q2.9 23.3 1.2 24.2';
  const cheeks =
    'M16 20.3C17.6 19.5 22.6 20.3 22.6 24C22.6 26.6 19.4 28 16 28S9.4 26.6 9.4 24C9.4 20.3 14.4 19.5 16 20.3Z';
  const noseTip = 'M14.2 19.9C14.2 19 17.8 19 17.8 19.9C17.8 20.9 16.6 21.8 16 21.8S14.2 20.9 14.2 19.9Z';
  return [
    `<defs>${coat.defs}${muzzle.defs}${ear.defs}${nose.defs}${blush.defs}</defs>`,
    shape(headAndEars, coat.fill),
    shape(middleStripe, colours.stripe),
    bothSides(
      shape(sideStripe, colours.stripe) +
        shape(innerEar, ear.fill) +
        oval(6.2, 22, 3.2, 2.2, blush.fill) +
        stroke(whiskers, colours.whisker, 0.45),
    ),
    shape(cheeks, muzzle.fill),
    shape(noseTip, nose.fill),
  ].join('');
}

/** An eye or a brow around `x`; `out` is 1 for the right one, whose outer side is the right, and -1 for the left. */
type Feature = (x: number, out: 1 | -1) => string;

const eye = {
  open: (x) => {
    const iris = linear([
      [0, '#2b1c2b'],
      [0.5, '#40263a'],
      [1, '#85506a'],
    ]);
    const lights = `<circle cx="${x + 0.8}" cy="15.8" r="1" fill="#fff"/><circle cx="${x - 0.85}" cy="18.3" r=".48" fill="#fff" fill-opacity=".8"/>`;
    return `<defs>${iris.defs}</defs>${oval(x, 17.1, 2.65, 3.05, iris.fill)}${lights}`;
  },
  smiling: (x) => stroke(`M${x - 2.3} 18Q${x} 13.6 ${x + 2.3} 18`, colours.line, 1),
  lowered: (x) => stroke(`M${x - 2.3} 16.4Q${x} 19.8 ${x + 2.3} 16.4`, colours.line, 1),
  squeezed: (x, out) => stroke(`M${x + out * 1.9} 14.8L${x - out * 1.7} 16.7L${x + out * 1.9} 18.4`, colours.line, 1),
  heart: (x) => heart(x, 17, 1) + `<circle cx="${x + 1.2}" cy="15.5" r=".55" fill="#fff" fill-opacity=".85"/>`,
  staring: (x) =>
    oval(x, 16.9, 2.9, 3.3, '#fffaf2') +
    `<circle cx="${x}" cy="17" r="1.5" fill="${colours.line}"/><circle cx="${x + 0.5}" cy="16.4" r=".5" fill="#fff"/>`,
} satisfies Record<string, Feature>;

const brow = {
  raised: (x, out) => stroke(`M${x + out * 2} 12.4Q${x} 11 ${x - out * 1.8} 12`, colours.whisker, 0.7),
  worried: (x, out) => stroke(`M${x - out * 1.8} 11.7Q${x + out * 0.4} 11.7 ${x + out * 2} 13`, colours.whisker, 0.8),
  frowning: (x, out) => stroke(`M${x - out * 2.4} 14.6L${x + out * 2.2} 12.3`, colours.line, 1.1),
} satisfies Record<string, Feature>;

const heart = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0 3.2C-4.6 .2 -3.4 -3.2 -1.5 -3.2Q-.5 -3.2 0 -2.1Q.5 -3.2 1.5 -3.2C3.4 -3.2 4.6 .2 0 3.2Z" fill="#ee3f63"/>`;

const lips = (path: string) => stroke(path, colours.lip, 0.65);
const openMouth = (inside: string, tongue: string) => shape(inside, '#8a1f3c') + shape(tongue, '#ff7f8f');
const smile = lips('M13 22.3Q13.6 23.5 14.7 23.2Q15.8 22.9 16 21.6Q16.2 22.9 17.3 23.2Q18.4 23.5 19 22.3');
const mouth = {
  smile,
  laugh:
    openMouth(
      'M13 22.9Q14.8 23.6 16 22.4Q17.2 23.6 19 22.9C19.2 25.8 17.6 27 16 27S12.8 25.8 13 22.9Z',
      'M14.1 25.9Q16 23.9 17.9 25.9Q17.2 27 16 27T14.1 25.9Z',
    ) + smile,
  roar: openMouth(
    'M11.6 22.3Q14 23.4 16 22.3Q18 23.4 20.4 22.3C20.8 26 18.6 27.5 16 27.5S11.2 26 11.6 22.3Z',
    'M13.2 26Q16 23.6 18.8 26Q17.8 27.5 16 27.5T13.2 26Z',
  ),
  kiss: lips('M15.6 22.5Q17.4 22.6 16.2 23.7Q17.6 24.7 15.6 24.9'),
  smirk: lips('M13.6 23.5Q17 24.8 19.8 22'),
  pout: lips('M13.8 24.8Q16 22.3 18.2 24.8'),
  gasp: openMouth(
    'M16 22.5C18.4 22.5 18.4 26.9 16 26.9S13.6 22.5 16 22.5Z',
    'M14.7 25.9Q16 24.8 17.3 25.9Q16.9 26.9 16 26.9T14.7 25.9Z',
  ),
};
const tears = bothSides(shape('M6.6 18.6Q4 22.4 6.4 23Q8.8 22.6 6.6 18.6Z', '#6fc3ff'));

interface Face {
  /** one for both eyes, or the left and the right one */
  eyes: Feature | [Feature, Feature];
  brows?: Feature | [Feature, Feature];
  mouth: string;
  beside?: string;
}
const none: Feature = () => '';
const moods = {
  glad: { eyes: eye.open, mouth: mouth.smile },
  happy: { eyes: eye.smiling, mouth: mouth.laugh },
  laughing: { eyes: eye.squeezed, mouth: mouth.roar, beside: tears },
  loving: { eyes: eye.heart, mouth: mouth.laugh },
  kissing: { eyes: eye.lowered, mouth: mouth.kiss, beside: heart(22.6, 25, 0.6) },
  sly: { eyes: [eye.open, eye.smiling], brows: [brow.raised, none], mouth: mouth.smirk },
  sad: { eyes: eye.open, brows: brow.worried, mouth: mouth.pout, beside: tears },
  cross: { eyes: eye.open, brows: brow.frowning, mouth: mouth.pout },
  shocked: { eyes: eye.staring, mouth: mouth.gasp },
} satisfies Record<string, Face>;
export type CatMood = keyof typeof moods;

function pair(feature: Face['eyes']): string {
  const [left, right] = Array.isArray(feature) ? feature : [feature, feature];
  return left(10.7, -1) + right(21.3, 1);
}
export function catEyesBody(mood: CatMood): string {
  const { eyes, brows = none }: Face = moods[mood];
  return pair(eyes) + pair(brows);
}
export const catMouthBody = (mood: CatMood): string => moods[mood].mouth;

/** The pet's head, in a box of 32 by 32. */
export function catHeadBody(mood: CatMood = 'glad'): string {
  const { beside = '' }: Face = moods[mood];
  return blankCatHeadBody() + catEyesBody(mood) + catMouthBody(mood) + beside;
}

/** The tail swings about a point behind the back, at 8.9, 33.5. */
export function catTailBody(): string {
  const coat = fur(7, 36, 13);
  const rump = 'M8.9 33.5C8.9 38 11 41.8 8 42.6C4.6 43.5 1.2 42.2 1.2 39';
  return `<defs>${coat.defs}</defs>${stroke(`${rump}C1.2 36.5 3.4 36.5 2.8 33.6`, colours.stripe, 3.6)}${stroke(`${rump}Q1.2 38 1.6 37.4`, coat.fill, 3.6)}`;
}

const toes = (x: number, y: number) => stroke(`M${x - 0.8} ${y}v1.1M${x + 0.8} ${y}v1.1`, colours.toe, 0.42);

/** The pet's body below its head, in the head's units; the neck is at 16, 28. */
export function catTorsoBody({ tail = true }: { tail?: boolean } = {}): string {
  const coat = fur(20, 30, 17);
  const white = cream();
  const chinShadow = breath('#e8682c', 0.6);
  const trunk = 'M16 26C23.6 26 26.2 33.4 26.2 38.6C26.2 42.8 22 44.2 16 44.2S5.8 42.8 5.8 38.6C5.8 33.4 8.4 26 16 26Z';
  return [
    tail ? catTailBody() : '',
    `<defs>${coat.defs}${white.defs}${chinShadow.defs}</defs>`,
    shape(trunk, coat.fill),
    oval(16, 36.6, 5.8, 6.4, white.fill),
    oval(16, 29.6, 8, 2.4, chinShadow.fill),
    ...[11.2, 20.8].map((x) => oval(x, 43, 3.9, 2.25, white.fill) + toes(x, 42.7)),
  ].join('');
}

const shoulder = { x: 9.5, y: 31.5 };
/** A lifted paw moves outwards a little, so that it doesn't hide the face. */
const outwards = (lift: number) => lift * 0.022;

/** One of the pet's front paws: it rests on the belly, or is lifted beside the head and shows its pads. */
export function catPawBody(side: 'left' | 'right', lift = 0, holds = false): string {
  const coat = linear([
    [0, '#fb9a33'],
    [0.6, '#ffc24c'],
  ]);
  const white = cream();
  const arm = 'M9.4 29.2C6.2 30.2 4.4 34.2 4.9 38H10.3C10.3 35.8 11.1 33.9 12 32C12.8 30.2 11.2 28.6 9.4 29.2Z';
  const pads =
    oval(7.6, 37.5, 1.15, 0.85, '#ff9a9a') +
    [6.1, 7.5, 8.9].map((x) => oval(x, x === 7.5 ? 39.1 : 38.5, 0.46, 0.46, '#ff9a9a')).join('');
  const turn = (degrees: number) => `rotate(${degrees} ${shoulder.x} ${shoulder.y})`;
  const pose = lift ? `translate(${-outwards(lift)} 0) ${turn(lift)}` : `translate(1.4 5.6) scale(.82) ${turn(-22)}`;
  const paw = [
    `<defs>${coat.defs}${white.defs}</defs><g transform="${pose}">`,
    shape(arm, coat.fill),
    oval(7.6, 37.9, 2.9, 2.25, white.fill),
    lift && !holds ? pads : toes(7.6, 38.2),
    '</g>',
  ].join('');
  return side === 'left' ? paw : mirrored(paw);
}

/** An emoji that stands in the right paw. */
function heldBody(name: string, lift: number): string {
  const angle = (lift * Math.PI) / 180;
  const reach = 6.5;
  const x = 32 - shoulder.x + outwards(lift) + reach * Math.sin(angle);
  const y = shoulder.y + reach * Math.cos(angle);
  return `<svg x="${x - 4.8}" y="${y - 11}" width="12" height="12" viewBox="0 0 32 32">${emojiBody(name)}</svg>`;
}

/** Where a hat's rim is in its emoji, when something hangs below it or it is low. */
const rims: Record<string, number> = { 'graduation-cap': 23.5, 'billed-cap': 24 };
function hatBody(name: string): string {
  const size = 18;
  const forehead = 10;
  const y = forehead - ((rims[name] ?? 29) / 32) * size;
  return `<svg x="${16 - size / 2}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${emojiBody(name)}</svg>`;
}

/** The pet from ears to paws. */
export const cat =
  ({
    mood,
    left = 0,
    right = 0,
    holds,
    hat,
    viewBox = hat ? '-2 -6 36 52' : holds ? '-6 1.5 44 44.5' : '-1 1.5 34 44.5',
  }: CatLook = {}): Drawing =>
  () =>
    svg(
      viewBox,
      [
        catTorsoBody(),
        left ? '' : catPawBody('left'),
        right ? '' : catPawBody('right'),
        catHeadBody(mood),
        left ? catPawBody('left', left) : '',
        holds ? heldBody(holds, right) : '',
        right ? catPawBody('right', right, !!holds) : '',
        hat ? hatBody(hat) : '',
      ].join(''),
    );

/** The pet's head alone. */
export const catHead =
  (mood: CatMood = 'glad'): Drawing =>
  () =>
    svg('.4 1.9 31.2 30.8', catHeadBody(mood));
