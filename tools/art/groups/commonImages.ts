import {
  button,
  cat,
  clouds,
  columnTitle,
  cream,
  distant,
  emoji,
  fit,
  growing,
  layers,
  meadow,
  panel,
  panorama,
  put,
  rowPart,
  sign,
  signButton,
  stone,
  svg,
  tab,
  titlePlate,
  tones,
  versus,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';
import avatars from './avatars.ts';

/** A round seal with one word: how a game ended. */
const verdict =
  (word: string, colour: Colour): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    return put(
      { x: 0, y: 0, width, height, style: `border-radius:50%;background:${tone.edge}` },
      put(
        { x: 0, y: 0, width, height: height * 0.95, style: `border-radius:50%;background:${cream}` },
        put(
          {
            x: width * 0.07,
            y: width * 0.07,
            width: width * 0.86,
            height: height * 0.81,
            style: `border-radius:50%;background:linear-gradient(${tone.top},${tone.bottom})`,
          },
          words(word, { size: width * 0.52, shadow: tone.deep }),
        ),
      ),
    );
  };

/** Stones in a ring, each smaller and paler than the one before: turns as a spinner. */
const spinner: Drawing = ({ width, height }) =>
  Array.from({ length: 8 }, (_, index) => {
    const angle = (index * Math.PI) / 4;
    const size = width * (0.24 - index * 0.012);
    return put(
      {
        x: width / 2 + Math.cos(angle) * width * 0.37 - size / 2,
        y: height / 2 + Math.sin(angle) * height * 0.37 - size / 2,
        width: size,
        height: size,
        style: `opacity:${1 - index * 0.09}`,
      },
      stone(index % 2 ? -1 : 1)({ width: size, height: size }),
    );
  }).join('');

/** A tab at a dialog's left edge. */
const sideTab =
  (chosen: boolean): Drawing =>
  ({ width, height }) => {
    const tone = chosen ? { face: cream, rim: '#e59b3b' } : { face: '#f6c987', rim: '#cf8a35' };
    return put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${height * 0.35}px 0 0 ${height * 0.35}px;background:linear-gradient(${tone.face},${chosen ? '#ffedc2' : '#eeb668'});border:7px solid ${tone.rim};border-right:0`,
    });
  };

/** The trodden path on which the tables of the course stand; it closes to a ring like the hills. */
const path =
  (index: number): Drawing =>
  ({ width, height }) => {
    const at = (x: number) => {
      const turn = (2 * Math.PI * (x + index * width)) / (4 * width);
      return (0.668 + 0.007 * Math.sin(turn * 9) + 0.004 * Math.sin(turn * 14 + 1)) * height;
    };
    const points = Array.from({ length: width / 32 + 5 }, (_, i) => `${(i - 2) * 32} ${at((i - 2) * 32).toFixed(1)}`);
    const line = (colour: string, thick: number, lower = 0) =>
      `<path d="M${points.join('L')}" transform="translate(0 ${lower})" stroke="${colour}" stroke-width="${thick}"/>`;
    return svg(
      `0 0 ${width} ${height}`,
      `<g fill="none">${line('#7fb648', 62, 5)}${line('#e3cf94', 54)}${line('#f6e7bd', 42, -3)}</g>`,
    );
  };

/** Some trees that stand together on the far hill: a tall one and its neighbours. */
const grove = (x: number, y: number, ...names: string[]): Parameters<typeof growing>[0] =>
  names.map((name, i) => [name, x + [0, -0.032, 0.034, 0.066][i]!, y + i * 0.005, [0.115, 0.085, 0.075, 0.06][i]!]);

const homeLand = (
  index: number,
  sky: [x: number, y: number, width: number][],
  ...things: Parameters<typeof growing>[0]
): Drawing =>
  layers(
    panorama({
      index,
      count: 4,
      sky: { top: '#66c3fb', bottom: '#e6f8ff' },
      heights: [0.455, 0.51, 0.62, 0.78],
      colours: [
        ['#b5e0f3', '#cdeed9'],
        ['#c9ecab', '#a9dd80'],
        ['#aee072', '#86cc4f'],
        ['#93d354', '#62b035'],
      ],
    }),
    clouds(sky),
    distant(growing(things)),
    path(index),
    meadow({ from: 0.84, to: 0.99, count: 34, seed: index + 5 }),
  );

export default {
  robotAvatar: avatars.defaultRobotAvatar,
  victory: verdict('胜', 'red'),
  defeat: verdict('负', 'blue'),
  peace: verdict('和', 'green'),
  vs: versus,
  toast: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `border-radius:${height * 0.25}px;background:linear-gradient(#7d3b10e0,#5d2707e8);box-shadow:inset 0 0 0 6px #ffd58ab8`,
    }),
  box: panel(),
  titleBg: titlePlate({ colour: 'honey' }),
  orginBtn: button(),
  smallTick: () => sign('tick', { colour: '#46b53a', shadow: '#237a1b', weight: 6 }),
  bigTick: () => sign('tick', { colour: '#46b53a', shadow: '#237a1b', weight: 6.5 }),
  dropTick: () => sign('tick', { colour: '#3fc49a', weight: 6 }),
  sysAvatarBg: panel(),
  selectedAvatarBg: tab({ chosen: true, colour: 'honey' }),
  bigBack: signButton('back', { round: 0.36 }),
  smallBack: signButton('back', { round: 0.36 }),
  bg1: homeLand(
    0,
    [
      [0.08, 0.1, 0.13],
      [0.62, 0.16, 0.1],
    ],
    ...grove(0.1, 0.55, 'deciduous-tree', 'evergreen-tree', 'deciduous-tree'),
    ['school', 0.31, 0.55, 0.135],
    ...grove(0.42, 0.56, 'deciduous-tree'),
    ...grove(0.83, 0.55, 'evergreen-tree', 'deciduous-tree', 'evergreen-tree'),
  ),
  bg2: homeLand(
    1,
    [
      [0.2, 0.06, 0.11],
      [0.74, 0.12, 0.14],
    ],
    ...grove(0.14, 0.55, 'evergreen-tree', 'evergreen-tree', 'evergreen-tree', 'evergreen-tree'),
    ['ferris-wheel', 0.53, 0.55, 0.145],
    ['circus-tent', 0.6, 0.56, 0.085],
    ...grove(0.86, 0.55, 'deciduous-tree', 'deciduous-tree'),
  ),
  bg3: homeLand(
    2,
    [
      [0.04, 0.14, 0.12],
      [0.5, 0.08, 0.15],
    ],
    ['house-with-garden', 0.17, 0.55, 0.105],
    ['house', 0.24, 0.56, 0.09],
    ...grove(0.32, 0.555, 'deciduous-tree', 'deciduous-tree'),
    ['hut', 0.6, 0.55, 0.095],
    ...grove(0.72, 0.55, 'deciduous-tree', 'evergreen-tree', 'deciduous-tree', 'evergreen-tree'),
  ),
  bg4: homeLand(
    3,
    [
      [0.14, 0.08, 0.14],
      [0.66, 0.17, 0.09],
    ],
    ...grove(0.12, 0.55, 'evergreen-tree', 'evergreen-tree', 'evergreen-tree'),
    ['japanese-castle', 0.42, 0.55, 0.13],
    ...grove(0.52, 0.56, 'evergreen-tree', 'evergreen-tree'),
    ...grove(0.86, 0.55, 'deciduous-tree', 'evergreen-tree', 'evergreen-tree'),
  ),
  askBoxBg: panel(),
  askBoxBg1: panel(),
  askConfirm: button(),
  askCancel: button({ colour: 'blue' }),
  refreshModal: panel({
    extra: (size) =>
      emoji('cloud', { ...fit(size, 1, 0.3), y: size.height * 0.08, height: size.height * 0.32, style: 'opacity:.9' }),
  }),
  refreshLoaing: spinner,
  leftSelected: sideTab(false),
  leftUnSelected: sideTab(true),
  leftSideList: rowPart('left'),
  rightSideList: rowPart('right'),
  loading: cat({ mood: 'happy', left: 115, right: 115 }),
  loadingText: columnTitle('加载中...'),
} satisfies Drawings;
