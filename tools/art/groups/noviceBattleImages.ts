import {
  avatarFrame,
  banner,
  board,
  bowl,
  button,
  cat,
  cream,
  deepBlue,
  divider,
  flat,
  gradient,
  helpButton,
  icon,
  inset,
  lettering,
  linedPlate,
  medal,
  owl,
  panel,
  put,
  rankDisc,
  shield,
  sign,
  signButton,
  sunnyMeadow,
  svg,
  tones,
  toolButton,
  type BoardLook,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const capture: BoardLook['stones'] = [
  [3, 3, -1],
  [2, 3, 1],
  [4, 3, 1],
  [3, 2, 1],
];
const opening = (lines: number): BoardLook['stones'] => [
  [2, 2, 1],
  [lines - 3, 2, -1],
  [2, lines - 3, -1],
  [lines - 3, lines - 3, 1],
];

/**
 * A room's card: cream paper under its name and the line that the screen writes, its colour at the right under the
 * badge, and hills of that colour along the foot. The board lies where both meet.
 */
const room =
  (text: string, colour: Colour, lines: number, stones: BoardLook['stones']): Drawing =>
  ({ width, height }) => {
    const { top, bottom, edge } = tones[colour];
    const round = height * 0.17;
    const face = { x: 0, y: 0, width, height: height * 0.955 };
    const rim = 10;
    const side = height * 0.39;
    const hill = (from: number, bend: number, opacity: number) =>
      `<path d="M0 ${from}C${16 + bend} ${from - 10} ${30 + bend} ${from + 8} ${52 + bend} ${from}T100 ${from - 7}V100H0Z" fill="${bottom}" fill-opacity="${opacity}"/>`;
    return (
      put({ ...face, y: height * 0.045, style: `border-radius:${round}px;background:${edge}` }) +
      put(
        { ...face, style: `border-radius:${round}px;overflow:hidden;background:#fffdf3` },
        `<svg class="box fill" viewBox="0 0 100 100" preserveAspectRatio="none"><path d="M68 0C75 22 78 60 69 100H100V0Z" fill="${top}" fill-opacity=".8"/>${hill(88, 0, 0.28)}${hill(94, -14, 0.5)}</svg>` +
          put({
            ...face,
            style: `border-radius:${round}px;box-shadow:inset 0 0 0 ${rim}px ${cream},inset 0 0 0 ${rim + 4}px ${bottom}`,
          }),
      ) +
      inset(
        { x: width * 0.765 - side - height * 0.03, y: height * 0.085, width: side, height: side, turn: 5 },
        board({ lines, thick: true, round: 0.06, stones }),
      ) +
      `<div class="box" style="left:${width * 0.125}px;top:${height * 0.17}px">${lettering(text, { size: Math.min(height * 0.21, (width * 0.4) / text.length), colour: edge })}</div>`
    );
  };
const rooms = {
  9: room('9路吃子', 'green', 9, capture),
  '13c': room('13路吃子', 'orange', 13, capture),
  '13x': room('13路围空', 'blue', 13, opening(13)),
  '19x': room('19路围空', 'purple', 19, opening(19)),
};

/** A panel that hangs from the upper edge on two cords. */
const hanging: Drawing = ({ width, height }) =>
  [0.18, 0.82]
    .map((x) => put({ x: width * x - 7, y: 0, width: 14, height: height * 0.3, style: 'background:#b96d1f' }))
    .join('') + inset({ x: 0, y: height * 0.14, width, height: height * 0.86 }, panel({ rim: 15, round: 56 }));

const sideTab =
  (paper: string, line: string): Drawing =>
  ({ width, height }) =>
    linedPlate(paper, line, 7, '44px')({ width: width + 30, height });

/** One who waits for a game, with a bowl of stones at the feet. */
const player =
  (figure: Drawing, colour: 1 | -1): Drawing =>
  ({ width, height }) => {
    const bowlAt = {
      x: colour === 1 ? width * 0.6 : width * 0.04,
      y: height * 0.66,
      width: width * 0.36,
      height: height * 0.32,
    };
    return (
      put({
        x: width * 0.08,
        y: height * 0.9,
        width: width * 0.84,
        height: height * 0.1,
        style: 'border-radius:50%;background:#2f6a1c4d',
      }) +
      inset({ x: colour === 1 ? 0 : width * 0.2, y: 0, width: width * 0.8, height: height * 0.97 }, figure) +
      inset(bowlAt, bowl(colour))
    );
  };

const place = (word: string, metal: Colour, ribbon: Colour) => medal({ word, metal, ribbon });

export default {
  bg: sunnyMeadow({
    sun: true,
    far: [
      ['evergreen-tree', 0.025, 0.62, 0.13],
      ['evergreen-tree', 0.075, 0.635, 0.18],
      ['evergreen-tree', 0.93, 0.625, 0.17],
      ['evergreen-tree', 0.98, 0.625, 0.13],
    ],
  }),
  petPlays: player(cat({ mood: 'happy', right: 100, viewBox: '-1 1.500 40 44.500' }), 1),
  owlPlays: player(owl({ eyes: 'happy', beak: 'open', left: 60 }), -1),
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
  rankMyBg: linedPlate(deepBlue, cream, 8, '48px'),
  sideSelected: sideTab(deepBlue, cream),
  unSideSelected: sideTab(gradient('honey'), '#d99a45'),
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
