import {
  board,
  button,
  cat,
  crossings,
  emptySeat,
  grid,
  inset,
  layers,
  owl,
  put,
  sign,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const card = (lines: 9 | 13 | 19): Drawing =>
  board({
    lines,
    thick: true,
    round: 0.05,
    stones: [
      [2, 2, 1],
      [lines - 3, 2, -1],
      [2, lines - 3, -1],
      [lines - 3, lines - 3, 1],
    ],
  });

/** A player's plate, with an animal at its outer end. */
const plate =
  (colour: Colour, animal: Drawing, side: 'left' | 'right'): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    return (
      put({
        x: 0,
        y: height * 0.16,
        width,
        height: height * 0.8,
        style: `border-radius:${height * 0.4}px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 0 0 8px #fff7e1,inset 0 -16px 0 ${tone.edge}60`,
      }) +
      inset(
        {
          x: side === 'left' ? width - height * 0.98 : height * 0.1,
          y: 0,
          width: height * 0.85,
          height: height * 0.95,
        },
        animal,
      )
    );
  };

export default {
  match9Bg: card(9),
  match13Bg: card(13),
  match19Bg: card(19),
  vs9bg: grid({ lines: 9, stars: [...crossings([2, 6]), [4, 4]] }),
  vs13bg: grid({ lines: 13, stars: [...crossings([3, 9]), [6, 6]] }),
  vs19bg: grid({ lines: 19, stars: crossings([3, 9, 15]) }),
  startMatchBg: button(),
  dog: plate('blue', owl(), 'left'),
  cat: plate('orange', cat(), 'right'),
  arrow: () => sign('right', { colour: '#f47b20', shadow: '#9b4d0b' }),
  defaultAvatar: layers(emptySeat, ({ width }) =>
    words('?', { size: width * 0.42, colour: '#fff7e1', contour: '#9b4d0b' }),
  ),
} satisfies Drawings;
