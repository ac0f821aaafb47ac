import {
  button,
  clouds,
  columnTitle,
  darkPlate,
  hills,
  layers,
  linear,
  panel,
  put,
  rowPart,
  skies,
  sky,
  star,
  stone,
  svg,
  tab,
  tones,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const chosen = darkPlate('#2268b8', '#1b56a0');

/** The stones of a bowl in which both colours are kept, from the bottom up: middle and colour, in hundredths of the bowl. */
const heap: [x: number, y: number, colour: 1 | -1][] = [
  [34, 58, 1],
  [66, 58, -1],
  [50, 56, 1],
  [24, 50, -1],
  [76, 50, 1],
  [41, 47, -1],
  [60, 46, 1],
  [32, 38, 1],
  [68, 37, -1],
  [50, 33, -1],
  [41, 25, 1],
  [59, 24, -1],
];

/** How full a subject's bowl is: with so many stones, and a star once all is solved. */
const bowl =
  (stones: number): Drawing =>
  ({ width, height }) => {
    const wood = linear([
      [0, '#e0954a'],
      [1, '#9a5420'],
    ]);
    const inHundredths = (x: number, y: number, side: number, drawing: Drawing) => {
      const place = { width: (side / 100) * width, height: (side / 100) * height };
      return put({ x: ((x - side / 2) / 100) * width, y: ((y - side / 2) / 100) * height, ...place }, drawing(place));
    };
    const inside =
      '<ellipse cx="50" cy="94" rx="32" ry="4.5" fill="#7a4a1a" fill-opacity=".25"/><ellipse cx="50" cy="51" rx="43" ry="15" fill="#7a3f14"/><ellipse cx="50" cy="54" rx="37" ry="11" fill="#552a0c"/>';
    const wall = 'M7 51C7 78 24 94 50 94C76 94 93 78 93 51C90 61 72 67 50 67C28 67 10 61 7 51Z';
    return [
      svg('0 0 100 100', inside),
      ...heap.slice(0, stones).map(([x, y, colour]) => inHundredths(x, y, 24, stone(colour))),
      svg(
        '0 0 100 100',
        `<defs>${wood.defs}</defs><path d="${wall}" fill="${wood.fill}" stroke="#7a3f14" stroke-width="2.5" stroke-linejoin="round"/><path d="M17 69Q25 84 40 88" fill="none" stroke="#ffd9a0" stroke-opacity=".7" stroke-width="4" stroke-linecap="round"/>`,
      ),
      stones === heap.length ? inHundredths(73, 75, 52, star()) : '',
    ].join('');
  };

export default {
  // No grass or flowers: they would peep out between the rows.
  bg: layers(
    sky(skies.noon),
    clouds([
      [0.3, 0.05, 0.11],
      [0.68, 0.08, 0.13],
    ]),
    hills([0.6, 0.52, 0.58, 0.5, 0.56, 0.53], '#c4e9a0', '#a5dc7a'),
    hills([0.74, 0.78, 0.7, 0.76, 0.71, 0.77], '#aede6f', '#84cb4c'),
    hills([0.92, 0.88, 0.92, 0.95, 0.89, 0.91], '#95d455', '#68b338'),
  ),
  categoryOn: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width: width + 60,
      height,
      style: `border-radius:52px;background:linear-gradient(#fffaf0,#ffe1a0);box-shadow:inset 0 0 0 7px #f4a63c`,
    }),
  categoryStar: star(),
  grade: tab({ round: 0.5 }),
  gradeOn: chosen,
  rowLeft: rowPart('left'),
  rowCenter: rowPart('middle'),
  tile: panel({ rim: 16, round: 60 }),
  lastBadge: darkPlate('#c43420', '#a3200f', 5),
  explain: darkPlate(tones.green.edge, tones.green.deep),
  practise: button({ colour: 'yellow' }),
  bowl0: bowl(0),
  bowl1: bowl(3),
  bowl2: bowl(7),
  bowl3: bowl(10),
  bowl4: bowl(12),
  columnNumber: columnTitle('序号'),
  columnProblem: columnTitle('题目'),
  columnCourse: columnTitle('课程'),
  columnTime: columnTitle('时间'),
  tab: tab(),
  tabOn: chosen,
} satisfies Drawings;
