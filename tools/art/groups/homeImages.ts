import {
  board,
  bubble,
  catHead,
  coin,
  cream,
  emoji,
  fit,
  glow,
  gradient,
  icon,
  inset,
  linear,
  put,
  sparkles,
  stone,
  svg,
  titlePlate,
  tones,
  versus,
  widthOf,
  wood,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A picture with its name below, as in the top bar and the More panel. */
const feature =
  (name: string, icon: string | Drawing): Drawing =>
  ({ width, height }) => {
    const size = Math.min(width, height * 0.72);
    const place = { x: (width - size) / 2, y: 0, width: size, height: size };
    const font = Math.min(height * 0.26, width / (widthOf(name) + 0.24));
    return (
      (typeof icon === 'string' ? emoji(icon, place) : inset(place, icon)) +
      put(
        { x: 0, y: height * 0.7, width, height: height * 0.3 },
        words(name, { size: font, colour: '#fffbe9', contour: '#7a3608' }),
      )
    );
  };

/** The same on a coloured tile, for the More panel. */
const tile =
  (name: string, colour: Colour, icon: string | Drawing): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    const side = height * 0.74;
    const inner = { x: side * 0.14, y: side * 0.1, width: side * 0.72, height: side * 0.72 };
    return (
      put(
        {
          x: (width - side) / 2,
          y: 0,
          width: side,
          height: side,
          style: `border-radius:${side * 0.28}px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 0 0 ${side * 0.045}px ${cream},inset 0 ${-side * 0.09}px 0 ${tone.edge}80`,
        },
        typeof icon === 'string' ? emoji(icon, inner) : inset(inner, icon),
      ) +
      put(
        { x: 0, y: height * 0.72, width, height: height * 0.28 },
        words(name, { size: Math.min(height * 0.27, width / widthOf(name)), colour: '#9b4d0b' }),
      )
    );
  };

/** One of the big things on the home table, with a name plate before it. */
const onTable =
  (name: string, colour: Colour, thing: Drawing): Drawing =>
  ({ width, height }) =>
    inset({ x: width * 0.08, y: 0, width: width * 0.84, height: height * 0.78 }, thing) +
    inset({ x: 0, y: height * 0.7, width, height: height * 0.3 }, titlePlate({ colour, words: name, letters: 0.6 }));

const smallBoard = board({
  lines: 7,
  margin: 0.1,
  thick: true,
  round: 0.08,
  stones: [
    [2, 2, 1],
    [3, 2, -1],
    [2, 3, -1],
    [3, 3, 1],
    [4, 3, -1],
    [3, 4, 1],
  ],
});

const particles = (seed: number): Drawing =>
  sparkles(
    Array.from(
      { length: 9 },
      (_, i) =>
        [0.06 + ((i * 0.11) % 0.92), 0.2 + ((i * 37 + seed * 17) % 60) / 100, 0.09 + ((i * 13 + seed) % 5) * 0.035] as [
          number,
          number,
          number,
        ],
    ),
    '#fff0a0',
  );

export default {
  czds: feature('吃子大赛', 'trophy'),
  wdcg: feature('无敌闯关', (size) => {
    const flag = { x: size.width * 0.42, y: -size.height * 0.06, width: size.width * 0.42, height: size.height * 0.42 };
    return emoji('triangular-flag', flag) + emoji('mountain', { x: 0, y: 0, ...size });
  }),
  zbkt: feature('直播课堂', 'television'),
  chesshouse: feature('班级', 'school'),
  winbook_icon: feature('死活常形', 'closed-book'),
  miji: feature('技巧', 'scroll'),
  shezhi: feature('设置', 'gear'),
  more: feature('更多', () =>
    svg(
      '0 0 100 100',
      (['orange', 'green', 'blue', 'pink'] as Colour[])
        .map(
          (colour, i) =>
            `<rect x="${12 + (i % 2) * 41}" y="${14 + (i >> 1) * 41}" width="35" height="35" rx="11" fill="${tones[colour].bottom}" stroke="${cream}" stroke-width="5"/>`,
        )
        .join(''),
    ),
  ),
  zhuozi: ({ width, height }) =>
    put(
      { x: width * 0.02, y: height * 0.32, width: width * 0.96, height: height * 0.68 },
      put({
        x: 0,
        y: 0,
        width: width * 0.96,
        height: height * 0.68,
        style: 'background:linear-gradient(#a2622a,#7c4417)',
      }),
    ) +
    put({ x: 0, y: 0, width, height: height * 0.42, style: 'border-radius:36px;background:#7c4417' }) +
    inset({ x: 0, y: 0, width, height: height * 0.36 }, wood(['#f2c47c', '#dd9f50'], { round: 30, seed: 4 })) +
    put({ x: 0, y: 0, width, height: height * 0.36, style: 'border-radius:30px;box-shadow:inset 0 5px 0 #ffe7b8' }),
  wyxq: onTable('我要下棋', 'orange', smallBoard),
  tkdq: onTable('题库大全', 'green', icon('books')),
  dz: ({ width, height }) =>
    svg(
      '0 0 235 60',
      '<ellipse cx="117" cy="30" rx="114" ry="28" fill="#a33a8a"/><ellipse cx="117" cy="25" rx="114" ry="25" fill="#ff9ed2"/><ellipse cx="117" cy="24" rx="98" ry="18" fill="#ffd3ec"/>',
      `height:${height * 0.5}px`,
    ) +
    inset(
      { x: 0, y: height * 0.36, width, height: height * 0.64 },
      titlePlate({ colour: 'pink', words: '新手大战', letters: 0.6 }),
    ),
  guang: ({ width, height }) => {
    const beam = linear([
      [0, '#fff2a8', 0],
      [1, '#ffe98a', 0.85],
    ]);
    return (
      svg('0 0 341 281', `<defs>${beam.defs}</defs><path d="M20 0H321L275 265Q170 295 66 265Z" fill="${beam.fill}"/>`) +
      glow('#fff6c4', 0.5)({ width, height })
    );
  },
  lizi: particles(1),
  lizi2: particles(4),
  qz: ({ width, height }) =>
    inset({ x: 0, y: height * 0.07, width: width * 0.58, height: width * 0.58 }, stone(1)) +
    inset({ x: width * 0.42, y: height * 0.07, width: width * 0.58, height: width * 0.58 }, stone(-1)),
  VS: versus,
  tx_kuang: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${height * 0.4}px;background:linear-gradient(#fffaf0e6,#ffecc4e6);border:6px solid #f0a63f`,
    }),
  dengji: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `border-radius:${height / 2}px;background:${gradient('red')};box-shadow:inset 0 0 0 3px ${cream}`,
    }),
  coin_icon: coin(),
  task_icon: feature('任务', 'clipboard'),
  moreBg: bubble({ tip: 'up', at: 0.844, paper: cream }),
  signIn: tile('签到', 'orange', 'spiral-calendar'),
  dayPractise: tile('每日练习', 'blue', 'memo'),
  pet: tile('宠物', 'pink', catHead('glad')),
  waitReview: tile('复盘', 'green', smallBoard),
  gift: tile('礼物', 'purple', 'wrapped-gift'),
  share_py: plainTile('green', 'speech-balloon'),
  share_pyq: plainTile('blue', 'camera-with-flash'),
} satisfies Drawings;

/** A tile for the sheet that shares something; the screen writes the name below it. */
function plainTile(colour: Colour, icon: string): Drawing {
  const tone = tones[colour];
  return (size) => {
    const place = fit(size, 1, 0.05);
    return put(
      {
        ...place,
        style: `border-radius:${place.width * 0.28}px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 ${-place.width * 0.05}px 0 ${tone.edge}80`,
      },
      emoji(icon, fit(place, 1, 0.16)),
    );
  };
}
