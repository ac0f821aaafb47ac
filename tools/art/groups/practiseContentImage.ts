import {
  emoji,
  gradient,
  inset,
  miniBoard,
  owl,
  put,
  stone,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const card =
  (text: string, colour: Colour, picture: Drawing): Drawing =>
  ({ width, height }) =>
    put(
      {
        x: 0,
        y: 0,
        width,
        height,
        style: `border-radius:52px;background:${gradient(colour)};box-shadow:inset 0 0 0 9px #fff7e1,inset 0 -24px 0 ${tones[colour].edge}70`,
      },
      inset({ x: width * 0.28, y: height * 0.08, width: width * 0.44, height: height * 0.56 }, picture) +
        put(
          { x: 0, y: height * 0.64, width, height: height * 0.28 },
          words(text, { size: height * 0.18, shadow: tones[colour].deep }),
        ),
    );

export default {
  item1: card('在线对弈', 'orange', miniBoard({ margin: 0.1 })),
  item2: card('人机对弈', 'blue', owl()),
  item3: card(
    '新手大战',
    'pink',
    ({ width, height }) =>
      inset({ x: width * 0.08, y: height * 0.12, width: width * 0.5, height: width * 0.5 }, stone(1)) +
      inset({ x: width * 0.44, y: height * 0.12, width: width * 0.5, height: width * 0.5 }, stone(-1)),
  ),
  item4: card('对局记录', 'green', ({ width, height }) =>
    emoji('spiral-notepad', { x: (width - height) / 2, y: 0, width: height, height }),
  ),
} satisfies Drawings;
