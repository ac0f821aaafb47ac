import {
  banner,
  bubble,
  button,
  cat,
  clouds,
  columnTitle,
  cream,
  emoji,
  field,
  fit,
  gradient,
  helpButton,
  hills,
  icon,
  inset,
  layers,
  marker,
  medal,
  menuEntry,
  owl,
  panel,
  put,
  shield,
  sign,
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

/** One step with its lid; `face` is the CSS of its front. */
function step(
  colour: Colour,
  left: number,
  top: number,
  width: number,
  lid: number,
  bottom: number,
  face: string,
  mark = '',
): Drawing {
  const lidShape = `<path d="M${left + width * 0.08} ${top}H${left + width * 0.92}L${left + width} ${top + lid}H${left}Z" fill="${tones[colour].top}" stroke="${cream}" stroke-width="7" stroke-linejoin="round"/><path d="M${left + width * 0.2} ${top + lid * 0.3}H${left + width * 0.8}L${left + width * 0.84} ${top + lid * 0.7}H${left + width * 0.16}Z" fill="#fff" fill-opacity=".45"/>`;
  return (size) =>
    svg(`0 0 ${size.width} ${size.height}`, lidShape) +
    put({ x: left, y: top + lid, width, height: bottom - top - lid, style: face }, mark);
}

const podium: Drawing = (size) =>
  steps
    .map(([x, y, w, colour], index) => {
      const { width, height } = size;
      const tone = tones[colour];
      const face = `border-radius:6px 6px 14px 14px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 0 0 7px ${cream},inset 0 -20px 0 ${tone.edge}70`;
      const number = words(['2', '1', '3'][index] ?? '', { size: height * 0.24, colour: '#fffbe6', shadow: tone.deep });
      return step(colour, width * x, height * y, width * w, height * 0.085, height * 0.98, face, number)(size);
    })
    .join('');

const medals = [
  medal({ word: '1', metal: 'yellow', ribbon: 'red' }),
  medal({ word: '2', metal: 'grey', ribbon: 'blue' }),
  medal({ word: '3', metal: 'brown', ribbon: 'green' }),
] as const;

/** Pale fronts, on which the knockout's winners stand with their names; each step carries its medal. */
const winnersPodium: Drawing = (size) =>
  (
    [
      [501, 112, 'orange', medals[0]],
      [184, 147, 'blue', medals[1]],
      [818, 170, 'green', medals[2]],
    ] as const
  )
    .map(([centre, top, colour, prize]) => {
      const face = `border-radius:6px;background:${cream};box-shadow:inset 0 0 0 9px ${tones[colour].bottom}`;
      const stand = step(colour, centre - 145, top, 290, 28, size.height + 20, face)(size);
      return stand + inset({ x: centre - 47, y: top - 94, width: 94, height: 112 }, prize);
    })
    .join('');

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
    sky({ top: '#ee6a45', bottom: '#ffe0a0' }),
    clouds(
      [
        [0.05, 0.06, 0.14],
        [0.42, 0.03, 0.1],
        [0.76, 0.08, 0.16],
      ],
      0.4,
    ),
    hills([0.5, 0.42, 0.47, 0.4, 0.48, 0.43], '#ffc98a', '#fbb26f'),
    hills([0.6, 0.64, 0.56, 0.62, 0.57, 0.61], '#f7a25a', '#ee8b42'),
    hills([0.84, 0.78, 0.82, 0.86, 0.79, 0.83], '#e8823c', '#d66a2b'),
  ),
  raceNotice: icon('megaphone'),
  startRace: round('比赛即将开始'),
  firstMedal: medals[0],
  menu: () => sign('menu', { colour: '#fffdf4', shadow: '#9b4d0b' }),
  mark: helpButton,
  podium: winnersPodium,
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
  numsBg: marker('blue'),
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
        style: `border-radius:44px 44px 0 0;background:${gradient('orange')}`,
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
