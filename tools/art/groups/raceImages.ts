import {
  banner,
  bubble,
  button,
  cat,
  clouds,
  columnTitle,
  cream,
  deepBlue,
  emoji,
  field,
  fit,
  greens,
  helpButton,
  hills,
  icon,
  inset,
  layers,
  linear,
  linedPlate,
  medal,
  menuEntry,
  owl,
  panel,
  pennants,
  put,
  shield,
  signButton,
  skies,
  sky,
  svg,
  titlePlate,
  tones,
  versus,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const steps: [x: number, y: number, width: number, colour: Colour][] = [
  [0.06, 0.48, 0.26, 'blue'],
  [0.36, 0.36, 0.28, 'orange'],
  [0.68, 0.55, 0.26, 'green'],
];

/** One step of a podium: a lid to stand on, and a solid front. */
const step =
  (colour: Colour, lid: number): Drawing =>
  ({ width, height }) => {
    const { top, bottom, edge } = tones[colour];
    return (
      svg(
        `0 0 ${width} ${height}`,
        `<path d="M${width * 0.08} 4H${width * 0.92}L${width - 4} ${lid + 8}H4Z" fill="${top}" stroke="${cream}" stroke-width="7" stroke-linejoin="round"/><path d="M${width * 0.2} ${lid * 0.32}H${width * 0.8}L${width * 0.84} ${lid * 0.74}H${width * 0.16}Z" fill="#fff" fill-opacity=".45"/>`,
      ) +
      put({
        x: 0,
        y: lid,
        width,
        height: height - lid,
        style: `border-radius:10px 10px 26px 26px;background:linear-gradient(${top},${bottom} 70%);box-shadow:inset 0 0 0 7px ${cream},inset 0 -20px 0 ${edge}`,
      })
    );
  };

const podium: Drawing = ({ width, height }) =>
  steps
    .map(([x, y, w, colour], index) => {
      const place = { x: width * x, y: height * y, width: width * w, height: height * (0.98 - y) };
      const number = { ...place, y: place.y + height * 0.085, height: place.height - height * 0.1 };
      const figure = { size: height * 0.24, colour: '#fffbe6', shadow: tones[colour].deep };
      return inset(place, step(colour, height * 0.085)) + put(number, words(['2', '1', '3'][index] ?? '', figure));
    })
    .join('');

const medals = [
  medal({ word: '1', metal: 'yellow', ribbon: 'red' }),
  medal({ word: '2', metal: 'grey', ribbon: 'blue' }),
  medal({ word: '3', metal: 'brown', ribbon: 'green' }),
] as const;

/** The knockout's winners stand on the plates with their names; each step carries its medal. */
const winnersPodium: Drawing = ({ height }) =>
  (
    [
      [501, 112, 'orange', medals[0]],
      [184, 147, 'blue', medals[1]],
      [818, 168, 'green', medals[2]],
    ] as const
  )
    .map(([centre, top, colour, prize]) => {
      const plate = { x: centre - 127, y: top + 41, width: 254, height: 132 };
      return (
        inset({ x: centre - 145, y: top, width: 290, height: height + 40 - top }, step(colour, 28)) +
        put({ ...plate, style: `border-radius:22px;background:${cream}` }) +
        inset({ x: centre - 47, y: top - 94, width: 94, height: 112 }, prize)
      );
    })
    .join('');

/** Two branches around a star. */
const laurel: Drawing = () => {
  const leaves = Array.from({ length: 6 }, (_, index) => {
    const angle = 198 - index * 25;
    const [x, y] = [100 + 74 * Math.cos((angle * Math.PI) / 180), 94 + 74 * Math.sin((angle * Math.PI) / 180)];
    return `<ellipse cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" rx="20" ry="9.500" transform="rotate(${angle + 64} ${x.toFixed(1)} ${y.toFixed(1)})"/>`;
  }).join('');
  return svg(
    '0 0 200 180',
    `<g fill="#fffbe6" fill-opacity=".88">${leaves}<g transform="matrix(-1 0 0 1 200 0)">${leaves}</g><path d="M100 46L111.200 72.600L139.900 75L118.100 93.900L124.700 122L100 107L75.300 122L81.900 93.900L60.100 75L88.800 72.600Z" stroke="#fffbe6" stroke-width="9" stroke-linejoin="round"/></g>`,
  );
};

const crown: Drawing = () => {
  const gold = linear([
    [0, '#ffe98a'],
    [1, '#ffb51f'],
  ]);
  return svg(
    '0 0 240 170',
    `<defs>${gold.defs}</defs><path d="M34 140L14 46L72 84L120 18L168 84L226 46L206 140Q120 164 34 140Z" fill="${gold.fill}" stroke="#cf7f0a" stroke-width="8" stroke-linejoin="round"/><path d="M36 120Q120 144 204 120" fill="none" stroke="#fff6c9" stroke-width="7" stroke-linecap="round"/>
     <g stroke="#cf7f0a" stroke-width="5" fill="#ffe98a"><circle cx="16" cy="42" r="12"/><circle cx="120" cy="18" r="14"/><circle cx="224" cy="42" r="12"/></g><circle cx="120" cy="104" r="14" fill="#e8402f"/><circle cx="72" cy="106" r="10" fill="#2f86e0"/><circle cx="168" cy="106" r="10" fill="#2f86e0"/>`,
  );
};

/** A wreath of metal with a crown, laid over an avatar. */
const crowned =
  (colour: Colour): Drawing =>
  () => {
    const tone = tones[colour];
    return svg(
      '0 0 130 130',
      `<circle cx="65" cy="72" r="50" fill="none" stroke="${tone.edge}" stroke-width="11"/><circle cx="65" cy="70" r="50" fill="none" stroke="${tone.top}" stroke-width="8"/><path d="M40 30L35 5L52 15L65 1L78 15L95 5L90 30Z" fill="${tone.top}" stroke="${tone.edge}" stroke-width="4" stroke-linejoin="round"/>`,
    );
  };
const round =
  (text: string): Drawing =>
  ({ height, width }) =>
    words(text, {
      size: Math.min(height * 0.74, width / (text.length + 0.4)),
      colour: '#fffbe6',
      contour: '#c9431f',
      spacing: 3,
    });

const frame = 'linear-gradient(90deg,#f2b04d,#ffcf7d 3%,#ffcf7d 97%,#f2b04d)';

export default {
  // Stretched over any screen, so nothing stands in it that has a shape of its own.
  bg: layers(
    sky(skies.noon),
    clouds([
      [0.05, 0.2, 0.11],
      [0.78, 0.18, 0.12],
    ]),
    hills([0.52, 0.45, 0.5, 0.43, 0.49, 0.46], ...greens.far),
    hills([0.6, 0.66, 0.56, 0.62, 0.57, 0.64], ...greens.middle),
    hills([0.84, 0.78, 0.82, 0.86, 0.79, 0.83], ...greens.near),
    pennants,
  ),
  raceNotice: icon('megaphone'),
  startRace: round('比赛即将开始'),
  firstMedal: medals[0],
  menu: signButton('menu'),
  mark: helpButton,
  podium: winnersPodium,
  firstStep: step('orange', 44),
  secondStep: step('blue', 44),
  thirdStep: step('green', 44),
  laurel,
  crown,
  pointRaceBg: panel({ rim: 24, round: 80 }),
  pointRacePodium: (size) => {
    const stand = (index: number, high: number, drawing: Drawing) => {
      const [x = 0, y = 0, w = 0] = steps[index]?.slice(0, 3) as number[];
      const height = size.height * high;
      return inset(
        { x: size.width * x, y: size.height * (y + 0.055) - height, width: size.width * w, height },
        drawing,
      );
    };
    return (
      podium(size) +
      stand(0, 0.42, cat({ mood: 'happy', left: 115, right: 115 })) +
      stand(1, 0.4, owl({ eyes: 'happy', beak: 'open', left: 130, right: 130 })) +
      stand(2, 0.34, (place) => emoji('penguin', fit(place)))
    );
  },
  first: crowned('yellow'),
  second: crowned('grey'),
  secondMedal: medals[1],
  third: crowned('brown'),
  thirdMedal: medals[2],
  titleBg: titlePlate({ colour: 'honey' }),
  confirm: button(),
  bigBanner: banner({ colour: 'red' }),
  numsBg: linedPlate(deepBlue, cream, 5, '45px'),
  listRank: columnTitle('名次'),
  listAvatar: columnTitle('头像'),
  listNick: columnTitle('昵称'),
  listStatus: columnTitle('状态'),
  listPoint: columnTitle('积分'),
  menuBg: bubble({ tip: 'up', at: 0.79, paper: cream }),
  latestWeekData: menuEntry('上周数据', 'bar-chart'),
  knockOutTitlebg: titlePlate({ colour: 'honey' }),
  bgUP: ({ width, height }) =>
    put(
      { x: 0, y: 0, width, height, style: `border-radius:60px 60px 0 0;background:${frame}` },
      put({
        x: 18,
        y: 18,
        width: width - 36,
        height: height - 18,
        style: 'border-radius:44px 44px 0 0;background:linear-gradient(#ffc266,#fa943c)',
      }),
    ),
  bgMiddle: ({ width, height }) =>
    put(
      { x: 0, y: 0, width, height, style: `background:${frame}` },
      put({ x: 18, y: 0, width: width - 36, height, style: `background:${cream}` }),
    ),
  bgDown: ({ width, height }) =>
    put({ x: 0, y: 0, width, height, style: 'border-radius:0 0 60px 60px;background:#c9822f' }) +
    put(
      { x: 0, y: 0, width, height: height - 14, style: `border-radius:0 0 60px 60px;background:${frame}` },
      put({
        x: 18,
        y: 0,
        width: width - 36,
        height: height - 32,
        style: `border-radius:0 0 44px 44px;background:${cream}`,
      }),
    ),
  knockItemBg: field({ round: 0.24, thick: 5, line: '#f0be76' }),
  ruleModalBg: panel(),
  finRace: round('决赛'),
  g66: round('六组对决'),
  g44: round('7进4'),
  g56: round('五组对决'),
  g46: round('四组对决'),
  fail: shield('负', 'blue'),
  win: shield('胜', 'red'),
  in: shield('进', 'green'),
  out: shield('汰', 'grey'),
  half: round('半决赛'),
  vs: versus,
  g7: round('13进7'),
  g13: round('25进13'),
  g25: round('50进25'),
} satisfies Drawings;
