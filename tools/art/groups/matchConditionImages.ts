import {
  board,
  cat,
  inset,
  owl,
  panel,
  put,
  signButton,
  thickCard,
  titlePlate,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A card with a board at its right; the lower left stays free for a label. */
const card =
  (text: string, colour: Colour, picture: Drawing): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    return (
      thickCard(colour)({ width, height }) +
      inset({ x: width * 0.56, y: height * 0.08, width: height * 0.72, height: height * 0.72, turn: 5 }, picture) +
      put(
        { x: width * 0.07, y: height * 0.14, width: width * 0.4, height: height * 0.36 },
        words(text, { size: Math.min(height * 0.27, (width * 0.4) / text.length), shadow: tone.deep }),
      )
    );
  };
const small = (lines: number) =>
  board({
    lines,
    thick: true,
    round: 0.06,
    stones: [
      [2, 2, 1],
      [lines - 3, 2, -1],
      [lines - 4, lines - 3, 1],
      [3, lines - 4, -1],
    ],
  });

export default {
  bg: panel({ rim: 26, round: 90 }),
  banner: titlePlate({ colour: 'honey' }),
  nineBg: card('9路', 'green', small(9)),
  thirteenBg: card('13路', 'blue', small(13)),
  nineteenBg: card('19路', 'purple', small(19)),
  wechatFriendBg: card(
    '好友约战',
    'orange',
    (size) =>
      inset({ x: 0, y: 0, width: size.width * 0.55, height: size.height }, owl()) +
      inset({ x: size.width * 0.48, y: size.height * 0.1, width: size.width * 0.52, height: size.height * 0.9 }, cat()),
  ),
  close: signButton('cross', { colour: 'red' }),
} satisfies Drawings;
