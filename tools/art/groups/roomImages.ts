import {
  board,
  bubble,
  button,
  cream,
  crossedOut,
  emoji,
  emptySeat,
  fit,
  flat,
  gradient,
  inset,
  keyPictures,
  layers,
  owlHead,
  panel,
  put,
  sign,
  signButton,
  sliderThumb,
  stone,
  svg,
  titlePlate,
  tones,
  toolButton,
  wood,
  words,
  type Colour,
  type Drawing,
  type Drawings,
  type Sign,
} from '../kit/index.ts';
import boards from './boardImages.ts';
import exercises from './exerciseImages.ts';
import tips from './boardTipImages.ts';

/** The estimate: a board whose ground belongs to two players. */
const influence: Drawing = (size) =>
  board({ lines: 7, margin: 0.12, round: 0.12, thick: true })(size) +
  put({
    x: size.width * 0.08,
    y: size.height * 0.08,
    width: size.width * 0.42,
    height: size.height * 0.82,
    style: 'background:#17171db0;border-radius:6px',
  }) +
  put({
    x: size.width * 0.5,
    y: size.height * 0.08,
    width: size.width * 0.42,
    height: size.height * 0.82,
    style: 'background:#ffffffd0;border-radius:6px',
  });

const numbers: Drawing = (size) =>
  inset(
    { x: 0, y: size.height * 0.06, width: size.width * 0.58, height: size.width * 0.58 },
    layers(stone(1), (s) => words('1', { size: s.height * 0.6 })),
  ) +
  inset(
    { x: size.width * 0.42, y: size.height * 0.36, width: size.width * 0.58, height: size.width * 0.58 },
    layers(stone(-1), (s) => words('2', { size: s.height * 0.6, colour: '#26262c' })),
  );

/** A row of the menu. Its words take all the room there is: on a phone they are small enough. */
const menuItem =
  (name: string, icon: string): Drawing =>
  ({ width, height }) =>
    put({ x: 0, y: 0, width, height, style: `border-radius:${height * 0.28}px;background:#ffe9b8` }) +
    emoji(icon, { x: height * 0.13, y: height * 0.15, width: height * 0.7, height: height * 0.7 }) +
    put(
      { x: height * 0.86, y: 0, width: width - height * 0.96, height },
      words(name, { size: height * 0.6, colour: '#781600' }),
    );

const arrow = (name: Sign) => signButton(name, { round: 0.32, colour: 'blue' });
const step =
  (name: Sign): Drawing =>
  (size) =>
    inset(fit(size, 1, -0.12), () => sign(name, { colour: '#f47b20', weight: 6 }));

const plate =
  (ground: string, rim: string): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${height / 2}px;background:${ground};border:${Math.max(3, height * 0.06)}px solid ${rim}`,
    });

const stoneGround = (inner: string, outer: string, rim: string): Drawing =>
  flat(
    `box-sizing:border-box;border-radius:50%;background:radial-gradient(circle at 36% 30%,${inner},${outer});border:6px solid ${rim}`,
  );

const column = (colour: Colour): Drawing =>
  panel({ frame: colour, rim: 14, round: 64, paper: 'linear-gradient(#fff7e1,#ffe7b8)' });

export default {
  back: signButton('back', { round: 0.36 }),
  // It shows smaller than the others: without a sign there is room for its word.
  cancelLuoZi: button({ colour: 'red', round: 0.24, words: '取消' }),
  confirmLuoZi: toolButton('落子', () => sign('tick', { colour: tones.green.edge, weight: 6 }), { colour: 'green' }),
  ccBg: panel({ rim: 8, round: 56, paper: 'linear-gradient(#fff7e1,#ffe7b8)' }),
  chatIcon: toolButton('聊天', keyPictures.chat, { colour: 'pink' }),
  blackBg: stoneGround('#7b7f8a', '#17181d', '#ffe2a8'),
  black_: stone(1),
  cancel: signButton('cross', { colour: 'red' }),
  closeInfluence: toolButton('关闭形势', crossedOut(influence), { colour: 'green' }),
  closeReview: toolButton('关闭复盘', crossedOut(owlHead()), { colour: 'purple' }),
  dyjq: toolButton('对弈技巧', 'scroll', { colour: 'teal' }),
  grid13: boards.vs13bg,
  grid19: boards.vs19bg,
  grid9: boards.vs9bg,
  hqp: toolButton('换棋盘', 'artist-palette', { colour: 'teal' }),
  levelBg: plate(gradient('orange'), cream),
  menu: toolButton('菜单', () => sign('menu', { colour: tones.blue.edge }), { colour: 'blue' }),
  openInfluence: toolButton('形势', influence, { colour: 'green' }),
  oppositeAct: plate(gradient('blue'), cream),
  ownAct: plate(gradient('green'), cream),
  fpkuang: panel({ rim: 6, round: 40 }),
  qpBg: layers(wood(undefined, { round: 24 })),
  review: toolButton('复盘', owlHead(), { colour: 'purple' }),
  reviewVideo: toolButton('复盘视频', 'clapper-board', { colour: 'purple' }),
  shang: arrow('up'),
  showCount: toolButton('手数', numbers, { colour: 'orange' }),
  slideLeft: step('left'),
  slideRight: step('right'),
  surrender: toolButton('认输', keyPictures.whiteFlag, { colour: 'red' }),
  testPutNode: exercises.shixia,
  userBg: panel({ rim: 10, round: 60, paper: 'linear-gradient(#fffdf4,#ffeec8)' }),
  whiteBg: stoneGround('#ffffff', '#e2dccf', '#e0a24b'),
  white_: stone(-1),
  xia: arrow('down'),
  you: arrow('right'),
  zuo: arrow('left'),
  yuan: () =>
    svg(
      '0 0 128 128',
      '<circle cx="64" cy="64" r="54" fill="#ff8a2b" fill-opacity=".22" stroke="#ff7a1a" stroke-width="9"/>',
    ),
  vicChess: titlePlate({ colour: 'red' }),
  rightSide: ({ width, height }) =>
    put(
      {
        x: 0,
        y: 0,
        width: width + 20,
        height,
        style: `border-radius:30px;background:${gradient('orange')};box-shadow:inset 0 0 0 6px ${cream}`,
      },
      put({ x: 2, y: height * 0.36, width: width - 8, height: height * 0.28 }, sign('left')),
    ),
  cancelShiXia: exercises.cancel_shixia,
  sliderThumb,
  sliderMinBg: plate(gradient('orange'), tones.orange.edge),
  sliderMaxBg: plate('#fff3d6', '#e0b170'),
  menuBg: bubble({ tip: 'left', at: 0.9, paper: cream }),
  fxqj: menuItem('分享棋局', 'link'),
  bcqp: menuItem('保存棋谱', 'floppy-disk'),
  fqys: menuItem('放弃一手', 'hand-with-fingers-splayed'),
  sqheq: menuItem('申请和棋', 'handshake'),
  sqhuiq: menuItem('申请悔棋', 'right-arrow-curving-left'),
  sqdm: menuItem('申请点目', 'abacus'),
  qzdm: menuItem('强制点目', 'balance-scale'),
  forbid: tips.x_forbid,
  phoneButtonBg: column('orange'),
  newXKBg: plate('linear-gradient(#8a4d1ce0,#5d2f0ce8)', '#ffd58a'),
  reviewCatRecm: layers(button({ colour: 'green' })),
  reviewBack: button({ colour: 'blue' }),
  reviewFp: titlePlate({ colour: 'honey' }),
  waitUser: layers(emptySeat, (size) =>
    emoji('hourglass-not-done', {
      x: size.width * 0.55,
      y: size.height * 0.52,
      width: size.width * 0.36,
      height: size.width * 0.36,
    }),
  ),
  offline: ({ width, height }) =>
    put(
      {
        x: 0,
        y: 0,
        width,
        height,
        style: 'border-radius:18px;background:#4b4b52e6;box-shadow:inset 0 0 0 4px #fff7e1',
      },
      words('离线', { size: height * 0.56 }),
    ),
  phoneUp: step('up'),
  phoneDown: step('down'),
} satisfies Drawings;
