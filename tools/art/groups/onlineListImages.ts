import {
  bowl,
  button,
  cat,
  cream,
  fit,
  inset,
  marker,
  owlHead,
  put,
  sign,
  signButton,
  stone,
  svg,
  tickRing,
  tones,
  track,
  warmLand,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const label =
  (text: string, chosen: boolean): Drawing =>
  ({ height }) =>
    words(
      text,
      chosen ? { size: height * 0.56, shadow: tones.orange.deep } : { size: height * 0.5, colour: '#9b4d0b' },
    );

const row =
  (paper: string, line: string): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:40px;border:6px solid ${line};background:${paper}`,
    });

/** A small shield with one word, before the number of games won or lost. */
export const shield =
  (word: string, colour: Colour): Drawing =>
  ({ width, height }) =>
    svg(
      '0 0 54 62',
      `<path d="M27 3L50 10V34Q50 51 27 59Q4 51 4 34V10Z" fill="${tones[colour].bottom}" stroke="${cream}" stroke-width="5" stroke-linejoin="round"/>`,
    ) +
    put({ x: 0, y: 0, width, height: height * 0.92 }, words(word, { size: height * 0.42, shadow: tones[colour].deep }));

const icon =
  (name: 'search' | 'menu'): Drawing =>
  (size) =>
    inset(fit(size), () => sign(name, { colour: '#fffdf4', shadow: '#9b4d0b', weight: 5 }));

export default {
  mainBg: warmLand([
    ['japanese-castle', 0.12, 0.66, 0.2],
    ['deciduous-tree', 0.22, 0.67, 0.14],
    ['evergreen-tree', 0.9, 0.66, 0.16],
    ['evergreen-tree', 0.95, 0.67, 0.12],
  ]),
  backImg: signButton('back', { round: 0.36 }),
  slideBg: track,
  slideBtn: marker(),
  settingBtn: icon('menu'),
  searchBtn: icon('search'),
  vsList: label('对弈大厅', true),
  sVsList: label('对弈大厅', false),
  userList: label('棋手列表', true),
  sUserList: label('棋手列表', false),
  friends: label('好友列表', true),
  sFriends: label('好友列表', false),
  goClick: button(),
  aiPlay: (size) =>
    button({
      colour: 'blue',
      round: 0.36,
      extra: (face) =>
        inset(
          { x: face.width * 0.14, y: face.height * 0.02, width: face.width * 0.72, height: face.height * 0.72 },
          owlHead(),
        ) +
        put(
          { x: 0, y: face.height * 0.7, width: face.width, height: face.height * 0.28 },
          words('鸮博士', { size: face.height * 0.22, shadow: tones.blue.deep }),
        ),
    })(size),
  refuseCircle: tickRing(),
  refuseGou: () => sign('tick', { colour: '#46b53a', shadow: '#237a1b', weight: 6.5 }),
  refreshO: button({ colour: 'green', round: 0.36 }),
  refreshI: () => sign('refresh', { shadow: tones.green.deep, weight: 5 }),
  itemBg: row('linear-gradient(#fffdf5,#fff1d3)', '#f0be76'),
  whiteGo: stone(-1),
  blackGo: stone(1),
  vspk: ({ height }) => words('VS', { size: height * 0.82, colour: '#fff4c7', contour: '#e8502c' }),
  winBg: shield('胜', 'red'),
  failBg: shield('负', 'blue'),
  empty: ({ width, height }) =>
    put({
      x: width * 0.1,
      y: height * 0.84,
      width: width * 0.8,
      height: height * 0.13,
      style: 'border-radius:50%;background:#b8752a2e',
    }) +
    inset({ x: width * 0.14, y: 0, width: width * 0.46, height: height * 0.94 }, cat({ mood: 'glad' })) +
    inset({ x: width * 0.56, y: height * 0.48, width: width * 0.3, height: height * 0.46 }, bowl(0)),
  watch: button({ colour: 'green' }),
  challenge: button(),
  activeItemBg: row('linear-gradient(#fff0b0,#ffd877)', '#f08a2c'),
} satisfies Drawings;
