import {
  avatarFrame,
  banner,
  board,
  button,
  cream,
  divider,
  flat,
  gradient,
  growing,
  helpButton,
  hills,
  icon,
  inset,
  layers,
  lettering,
  medal,
  panel,
  put,
  rankDisc,
  rimmedPlate,
  shield,
  sign,
  signButton,
  sky,
  sparkles,
  svg,
  tones,
  toolButton,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A room's card: its name at the upper left, the board at the right under the badge's place. */
const room =
  (text: string, colour: Colour, lines: number, capture: boolean): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    const side = height * 0.4;
    const stones: [number, number, 1 | -1][] = capture
      ? [
          [3, 3, -1],
          [2, 3, 1],
          [4, 3, 1],
          [3, 2, 1],
        ]
      : [
          [2, 2, 1],
          [lines - 3, 2, -1],
          [2, lines - 3, -1],
          [lines - 3, lines - 3, 1],
        ];
    return (
      put({
        x: 0,
        y: height * 0.03,
        width,
        height: height * 0.97,
        style: `border-radius:64px;background:${tone.edge}`,
      }) +
      put({
        x: 0,
        y: 0,
        width,
        height: height * 0.965,
        style: `border-radius:64px;background:linear-gradient(110deg,#fffdf3 42%,${tone.top} 82%);box-shadow:inset 0 0 0 10px ${cream},inset 0 0 0 15px ${tone.bottom}`,
      }) +
      inset(
        { x: width * 0.765 - side - height * 0.05, y: height * 0.1, width: side, height: side, turn: 5 },
        board({ lines, thick: true, round: 0.06, stones }),
      ) +
      `<div class="box" style="left:${width * 0.125}px;top:${height * 0.17}px">${lettering(text, { size: Math.min(height * 0.21, (width * 0.4) / text.length), colour: tone.edge })}</div>`
    );
  };
const rooms = {
  9: room('9路吃子', 'green', 9, true),
  '13c': room('13路吃子', 'orange', 13, true),
  '13x': room('13路围空', 'blue', 13, false),
  '19x': room('19路围空', 'purple', 19, false),
};

/** A panel that hangs from the upper edge on two cords. */
const hanging: Drawing = ({ width, height }) =>
  [0.18, 0.82]
    .map((x) => put({ x: width * x - 7, y: 0, width: 14, height: height * 0.3, style: 'background:#b96d1f' }))
    .join('') + inset({ x: 0, y: height * 0.14, width, height: height * 0.86 }, panel({ rim: 15, round: 56 }));

const sideTab =
  (colour: Colour): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width: width + 30,
      height,
      style: `box-sizing:border-box;border-radius:44px;background:${gradient(colour)};border:7px solid ${colour === 'orange' ? cream : '#d99a45'}`,
    });

const place = (word: string, metal: Colour, ribbon: Colour) => medal({ word, metal, ribbon });

export default {
  bg: layers(
    sky({ top: '#4b4aa8', bottom: '#ffb77d' }),
    sparkles(
      [
        [0.07, 0.09, 0.008],
        [0.2, 0.2, 0.006],
        [0.33, 0.07, 0.007],
        [0.58, 0.13, 0.006],
        [0.72, 0.05, 0.008],
        [0.88, 0.18, 0.007],
        [0.95, 0.07, 0.005],
      ],
      '#fff3c9',
    ),
    hills([0.55, 0.47, 0.52, 0.45, 0.53, 0.48], '#c9799a', '#b3668f'),
    growing([
      ['japanese-castle', 0.5, 0.6, 0.26],
      ['red-paper-lantern', 0.12, 0.5, 0.1],
      ['red-paper-lantern', 0.88, 0.5, 0.1],
      ['evergreen-tree', 0.06, 0.72, 0.16],
      ['evergreen-tree', 0.95, 0.72, 0.17],
    ]),
    hills([0.66, 0.7, 0.62, 0.68, 0.64, 0.67], '#8e5aa0', '#734a8f'),
    hills([0.86, 0.8, 0.84, 0.88, 0.81, 0.85], '#5f4389', '#473371'),
  ),
  floatAvatarBg: hanging,
  phoneFloatAvatarBg: hanging,
  pad9: rooms[9],
  pad13c: rooms['13c'],
  pad13x: rooms['13x'],
  pad19x: rooms['19x'],
  phone9: rooms[9],
  phone13c: rooms['13c'],
  phone13x: rooms['13x'],
  phone19x: rooms['19x'],
  back: signButton('back', { round: 0.36 }),
  fail: shield('负', 'blue'),
  win: shield('胜', 'red'),
  mark: helpButton,
  rule: icon('scroll'),
  ruleBg: panel(),
  ruleClose: signButton('cross', { colour: 'red' }),
  avatarBg: avatarFrame(),
  level: shield('级', 'orange'),
  rank: toolButton('排行榜', 'trophy', { colour: 'orange' }),
  startMatch: button(),
  phoneStartMatch: button(),
  rankBg: panel({ rim: 26, round: 90 }),
  rankBanner: banner({ colour: 'red' }),
  rankClose: signButton('cross', { colour: 'red' }),
  rank1: place('1', 'yellow', 'red'),
  rank2: place('2', 'grey', 'blue'),
  rank3: place('3', 'brown', 'green'),
  rankMyBg: rimmedPlate('orange', 8, '48px'),
  sideSelected: sideTab('orange'),
  unSideSelected: sideTab('honey'),
  rankMySep: flat('background:#fff7e199'),
  rankSep: divider,
  rankAvatarBg: avatarFrame(),
  rankNumBg: rankDisc,
  blinkAvatar: () =>
    svg(
      '0 0 190 190',
      '<path d="M34 84A66 66 0 0 1 92 31" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="13" stroke-linecap="round"/><circle cx="116" cy="33" r="7" fill="#fff" fill-opacity=".7"/>',
    ),
  enter: () => sign('right', { shadow: '#00000040', weight: 5.5 }),
  lock: icon('locked'),
} satisfies Drawings;
