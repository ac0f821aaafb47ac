/** Small pictures that many screens show: alone, on a tile, on an avatar's ground or with a name. */
import { button, sign, type Sign } from './buttons.ts';
import { brown, cream, gradient, tones, type Colour } from './colours.ts';
import { emoji } from './emoji.ts';
import { words } from './letters.ts';
import { fit, flat, inset, put, svg, type Drawing } from './paper.ts';

/** An emoji, as large as the margin allows. */
export const icon =
  (name: string, margin = 0): Drawing =>
  (size) =>
    emoji(name, fit(size, 1, margin));

/** An emoji or a drawing on a coloured tile: a task, a setting. */
export const iconTile = (picture: string | Drawing, colour: Colour): Drawing =>
  flat(
    `border-radius:28%;background:${gradient(colour)};box-shadow:inset 0 0 0 5px ${cream},inset 0 -9px 0 ${tones[colour].edge}70`,
    typeof picture === 'string' ? icon(picture, 0.15) : (size) => inset(fit(size, 1, 0.17), picture),
  );

/** The ground of an avatar: light in the middle. */
export const avatarGround = (inner: string, outer: string, who?: Drawing): Drawing =>
  flat(`background:radial-gradient(circle at 50% 40%,${inner},${outer})`, who);

/** Somebody who is not there yet. */
export const emptySeat = avatarGround('#fff6e2', '#f6d9a4', () =>
  svg(
    '0 0 100 100',
    '<circle cx="50" cy="39" r="19" fill="#d99a52"/><path d="M14 100C14 74 29 63 50 63S86 74 86 100Z" fill="#d99a52"/><path d="M37 30A16 16 0 0 1 50 23" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="4" stroke-linecap="round"/>',
  ),
);

/** A picture with a sign at its lower right. */
export const signed =
  (picture: Drawing, name: Sign, colour: string): Drawing =>
  (size) =>
    picture(size) +
    inset({ x: size.width * 0.4, y: size.height * 0.4, width: size.width * 0.66, height: size.height * 0.66 }, () =>
      sign(name, { colour, shadow: '#fff', weight: 6 }),
    );

export const crossedOut = (picture: Drawing): Drawing => signed(picture, 'cross', '#ff5a45');

/** A small shield with one word, as before the number of games won or lost. */
export const shield =
  (word: string, colour: Colour): Drawing =>
  ({ width, height }) =>
    svg(
      '0 0 54 62',
      `<path d="M27 3L50 10V34Q50 51 27 59Q4 51 4 34V10Z" fill="${tones[colour].bottom}" stroke="${cream}" stroke-width="5" stroke-linejoin="round"/>`,
    ) +
    put({ x: 0, y: 0, width, height: height * 0.92 }, words(word, { size: height * 0.42, shadow: tones[colour].deep }));

/** An entry of a menu panel: a picture and a name. */
export const menuEntry = (name: string, picture: string): Drawing =>
  button({
    colour: 'cream',
    round: 0.34,
    plain: true,
    extra: ({ width, height }) =>
      emoji(picture, { x: width * 0.05, y: height * 0.16, width: height * 0.68, height: height * 0.68 }) +
      put(
        { x: width * 0.27, y: 0, width: width * 0.7, height },
        words(name, { size: Math.min(height * 0.58, (width * 0.66) / name.length), colour: brown }),
      ),
  });

/** The words of a tab: white on the marker where it is chosen. */
export const tabLabel =
  (text: string, chosen: boolean): Drawing =>
  ({ height }) =>
    words(text, chosen ? { size: height * 0.58, shadow: tones.orange.deep } : { size: height * 0.54, colour: brown });

export const helpButton = button({
  extra: ({ height }) => words('?', { size: height * 0.72, shadow: tones.orange.deep }),
});

export const versus: Drawing = ({ height }) =>
  words('VS', { size: height * 0.8, colour: '#fff4c7', contour: '#e8502c' });
