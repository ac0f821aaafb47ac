import {
  avatarFrame,
  board,
  button,
  fit,
  gradient,
  inset,
  panel,
  put,
  signButton,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';
import boards from './boardImages.ts';

const plate =
  (colour: Colour): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    return put({
      x: 0,
      y: 0,
      width,
      height,
      style: `border-radius:60px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 0 0 8px #fff7e1,inset 0 -18px 0 ${tone.edge}60`,
    });
  };
const empty =
  (lines: 9 | 13 | 19): Drawing =>
  (size) =>
    inset(fit(size), board({ lines, thick: true, round: 0.04 }));

export default {
  bg: panel({ rim: 26, round: 90 }),
  close: signButton('cross', { colour: 'red' }),
  grid9: empty(9),
  grid13: empty(13),
  grid19: empty(19),
  leftUserBg: plate('orange'),
  rightUserBg: plate('blue'),
  conditionBg: ({ width, height }) =>
    put({ x: 0, y: 0, width, height, style: `border-radius:${height / 2}px;background:#ffe6b3` }),
  startMatch: button(),
  anonymousAvatar: boards.defaultAvatar,
  matchAvatarBg: avatarFrame(),
  ready: ({ width, height }) =>
    put(
      {
        x: 0,
        y: height * 0.18,
        width,
        height: height * 0.56,
        style: `border-radius:30px;background:${gradient('green')};box-shadow:inset 0 0 0 5px #fff7e1`,
      },
      words('已准备', { size: height * 0.29, shadow: tones.green.deep }),
    ),
} satisfies Drawings;
