import {
  board,
  emoji,
  inset,
  layers,
  owl,
  panel,
  put,
  stamp,
  thickCard,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const choice =
  (text: string, colour: Colour, who: Drawing): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    return (
      thickCard(colour, { round: 80, rim: 12, top: 0.08, bottom: 0.95 })({ width, height }) +
      inset({ x: width * 0.05, y: height * 0.02, width: width * 0.28, height: height * 0.9 }, who) +
      inset(
        { x: width * 0.75, y: height * 0.24, width: height * 0.56, height: height * 0.56, turn: 8 },
        board({
          lines: 9,
          margin: 0.1,
          thick: true,
          round: 0.08,
          stones: [
            [2, 2, 1],
            [5, 3, -1],
            [3, 5, 1],
            [6, 6, -1],
            [4, 4, 1],
          ],
        }),
      ) +
      put(
        { x: width * 0.31, y: height * 0.08, width: width * 0.44, height: height * 0.87 },
        words(text, { size: height * 0.3, shadow: tone.deep, spacing: 10 }),
      )
    );
  };

export default {
  modalBg: panel(),
  vipReview: choice('老师复盘', 'orange', ({ width, height }) =>
    emoji('teacher', { x: (width - height) / 2, y: height * 0.04, width: height * 0.96, height: height * 0.96 }),
  ),
  AIreview: choice('AI复盘', 'blue', owl({ right: 130, eyes: 'happy' })),
  notice: (size) => emoji('light-bulb', { x: 0, y: 0, ...size }),
  reviewItemBg: layers(panel({ rim: 12, round: 56, paper: '#fffdf5' })),
  alreayReview: stamp('已复盘', { colour: '#2f9a3c' }),
} satisfies Drawings;
