/**
 * Questions on the opening. Which move is best is often a matter of taste, so each asks for the move that has a name or a
 * purpose: the other letters are then moves that people really play, and still surely wrong.
 */
import type { ProblemTheme } from '@/school';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import { pointName, readChoice } from '../../../server/problems/notation';
import type { Choice } from '../../../server/problems/notation';
import { fixed, named, pick, which } from './motifs';
import type { Motif } from './motifs';
import { plans } from './plans';

/** Stones that may stand in the upper left, upper right and lower right corner; "+" and "-" are given by chance. */
const CORNERS = [
  ['D16', 'C16', 'D17'],
  ['Q16', 'R16', 'Q17'],
  ['Q4', 'R4', 'Q3'],
];

const TWO_SPACES = [
  '黑先，边上的黑子怎样拆二？',
  '边上的黑子要拆二。黑先，应该下在哪里？',
  '一个子拆二。黑先，边上的黑子应该拆到哪里？',
];
const THREE_SPACES = [
  '边上的两个黑子站成一排。黑先，怎样立二拆三？',
  '黑先，哪一点是立二拆三？',
  '两个子站成一排，可以拆三。黑先，应该拆到哪里？',
];
const PINCER = [
  '白棋来挂角。黑先，哪一点是夹攻？',
  '白棋来挂角。黑先，从哪里夹住它？',
  '黑先，怎样夹攻，不让挂角的白子拆边？',
];
const HOME = [
  '边上的黑子还没有根据地。黑先，怎样拆边安家？',
  '边上的黑子很孤单。黑先，怎样拆二安家？',
  '黑先，边上的黑子拆到哪里，就有了根据地？',
];
const DRIVE = [
  '黑先，从哪里夹攻，才能把边上的白子赶向黑棋的厚势？',
  '黑棋有一面厚厚的墙。黑先，怎样把白子往墙上赶？',
  '厚势用来攻击。黑先，应该从哪一边夹攻白子？',
];
const INVADE = [
  '白棋在边上拆得太宽。黑先，从哪里打入？',
  '边上的白棋隔得太远。黑先，打入哪一点？',
  '黑先，打入哪一点，能把边上的白棋分成两块？',
];
const BESIDE = '白棋在守好的角旁边拆得太宽。黑先，从哪里打入？';
const JUMP_OUT = [
  '边上的黑子被夹攻了。黑先，怎样向中央跳出？',
  '两边都有白棋。黑先，边上的黑子怎样跳向中央？',
  '黑先，怎样跳一步，不让白棋封住边上的黑子？',
];
const CORNERS_FIRST = ['金角银边草肚皮。黑先，应该先占哪里？', '黑先，先占哪里，围地最省力？'];
const SIDES_NEXT = ['四个角都有棋子了。黑先，接下来先占哪里？', '金角占完了占银边。黑先，应该下在哪里？'];
const FEWEST = '三块地一样大，都差一个子。黑先，哪一块最省子？下在那里。';
const LARGER = '黑先，下在哪里，能围更大的地盘？';
const WIDEST = ['黑先，哪一点是最宽的大场？', '角都占完了。黑先，最大的大场在哪里？', '黑先，哪里最宽，最值得先占？'];
const SHOULDER = '对边上白子的肩冲';
const CAP = '对边上白子的镇头';

/** Walls that joseki leave, facing along the lower side. */
const AFTER_INVASION = '+B5 +C5 +C4 +D4 +E4 +E3 +F3 +F2 -B4 -B3 -C3 -D3 -D2 -E2';
const AFTER_PRESS = '+E3 +D5 +D6 -C4 -C5 -C7';
const AFTER_COVER = '+E4 +D6 +F3 +F4 -C4 -E3 -D3 -B6';

/** In the lower left corner and along the lower side of the large board. */
const motifs: Record<'opening' | 'invasion', Motif[]> = {
  opening: [
    ...plans,
    named('2 19 cornerPoint', (name) => `黑先，占最后一个角。哪一点是${name}？`, {
      D4: '星位',
      C4: '小目',
      C3: '三三',
      E3: '目外',
      E4: '高目',
    }),
    named('2 19 enclosure +C4', which, { E3: '小飞守角', E4: '单关守角', F3: '大飞守角' }, 'C7 J3'),
    named('2 19 enclosure +D4', which, { F3: '小飞守角', F4: '单关守角', G3: '大飞守角' }, 'D10 K3'),
    named('2 19 approach -C4', which, { E3: '小飞挂角', E4: '一间高挂', F3: '大飞挂角' }, 'D4 J3'),
    named('2 19 approach -D4', which, { F3: '小飞挂角', F4: '一间高挂', G3: '大飞挂角' }, 'C3 K3'),
    fixed('2 19 extension +F3 -D4 -C6', 'J3 H3 K3 F5 L3', ...TWO_SPACES),
    fixed('2 19 extension +E3 -C4 -D5', 'H3 G3 J3 G4 K3', ...TWO_SPACES),
    fixed('2 19 extension +F3 -C4 -D3', 'J3 H3 K3 F5 H4', ...TWO_SPACES),
    fixed('2 19 extension +J3 -C4 -L3', 'F3 G3 E3 J5 G4', ...TWO_SPACES),
    fixed('2 19 extension +K3 -D4 -H3', 'N3 M3 O3 K5 M4', ...TWO_SPACES),
    fixed('3 19 wall +F3 +F4 -D4 -E3 -D6', 'K3 H3 J3 M3 F6', ...THREE_SPACES),
    fixed('3 19 wall +E4 +F4 +F3 -C4 -E3 -D3 -C6', 'K3 H3 J3 M3 H4', ...THREE_SPACES),
    fixed('3 19 wall +E3 +E4 -C4 -D3 -D6', 'J3 G3 H3 L3 G5', ...THREE_SPACES),
    fixed('3 19 wall +K3 +K4 -C4 -L3 -M4', 'F3 H3 G3 E3 K6', ...THREE_SPACES),
    fixed('3 19 pincer +D4 -F3', 'H3 C6 D6 E3 C3', ...PINCER),
    fixed('3 19 pincer +D4 -F3', 'J4 C6 D6 E3 F4', ...PINCER),
    fixed('3 19 pincer +C4 -E3', 'H4 D5 D6 D3 C7', ...PINCER),
    fixed('3 19 pincer +C4 -E4', 'G3 E3 D6 E5 C6', ...PINCER),
    fixed('3 19 pincer +C4 -F3', 'H3 D3 D6 E4 C7', ...PINCER),
    named('3 19 pincerName +C4 -E3', which, { G3: '一间低夹', G4: '一间高夹', H4: '二间高夹', J3: '三间低夹' }, 'H3'),
    named('4 19 pincerName +D4 -F3', which, { H3: '一间低夹', H4: '一间高夹', J4: '二间高夹', K3: '三间低夹' }, 'J3'),
    fixed('2 19 base +F3 -D4 -C6 -M3', 'J3 F5 G3 C10 K16 R10', ...HOME),
    fixed('2 19 base +K3 -D4 -C6 -M3', 'G3 K5 J3 C10 K16 R10', ...HOME),
    fixed('2 19 base +E3 -C4 -D5 -L3', 'H3 F4 F3 C10 K16 R10', ...HOME),
    fixed('2 19 base +J3 -C4 -D6 -L3', 'F3 J5 H3 C10 K16 R10', ...HOME),
    fixed('2 19 base +K3 -C4 -E3 -H3', 'N3 K5 L3 C10 K16 R10', ...HOME),
    fixed(`3 19 thickness ${AFTER_INVASION} -J3`, 'L3 H3 H4 C10 G5', ...DRIVE),
    fixed(`3 19 thickness ${AFTER_PRESS} -J3`, 'L3 G3 G4 C10 F5', ...DRIVE),
    fixed(`3 19 thickness ${AFTER_COVER} -K3`, 'M3 H3 H4 C10 H5', ...DRIVE),
    fixed(`4 19 thickness ${AFTER_INVASION} -K3`, 'M3 H3 J4 C10 G5', ...DRIVE),
    fixed(`4 19 thickness ${AFTER_PRESS} -K3`, 'M3 H3 G3 C10 H4', ...DRIVE),
    fixed(`4 19 thickness ${AFTER_COVER} -L3`, 'N3 J3 H3 C10 J4', ...DRIVE),
  ],
  invasion: [
    fixed('3 19 side +D4 +M3 -F3 -K3', 'H3 H5 K4 E3 M5 C6', ...INVADE),
    fixed('3 19 side +L3 -C4 -E3 -J3', 'G3 G5 J4 L5 E5', ...INVADE),
    fixed('3 19 side +M3 -D4 -F4 -K3', 'H3 H6 K4 M5 F6', ...INVADE),
    fixed('4 19 side +C4 +E3 +D3 +C6 +M3 -E4 -F3 -F4 -K3', 'H3 H6 K4 M5 F6', ...INVADE),
    fixed('4 19 side +D4 +C6 +N3 -F3 -L3', 'J3 H5 L4 E3 N5', ...INVADE),
    fixed('4 19 side +C4 +D5 +L3 -E3 -J3', 'G3 F4 J4 D3 L5', ...INVADE),
    fixed('4 19 side -D4 -C6 -K4', 'G3 G6 K6 F6 J5', ...INVADE),
    fixed('4 19 beside +M3 -C4 -E3 -K3', 'H3 H6 K5 M5 F5', BESIDE),
    fixed('4 19 beside +N3 -C4 -E3 -K4', 'H3 H6 K6 N5 F5', BESIDE),
    fixed('4 19 beside +M3 -C4 -E4 -K3', 'H3 H6 K5 M5 F6', BESIDE),
    fixed('4 19 beside +C13 -C4 -E3 -C10', 'C7 F7 E10 E13 E5', BESIDE),
    named('3 19 reduce -D4 -K3 -C7', which, { J4: SHOULDER, K5: CAP }, 'K4 H3 M3 H4'),
    named('3 19 reduce -C4 -E4 -J3', which, { K4: SHOULDER, J5: CAP }, 'J4 G3 L3 L4'),
    named('4 19 reduce -C4 -E3 -K3', which, { L4: SHOULDER, K5: CAP }, 'K4 H3 M3 M4'),
    named('4 19 reduce -D4 -D6 -L3', which, { K4: SHOULDER, L5: CAP }, 'L4 J3 N3 J4'),
    fixed('3 19 run +H3 -F3 -K3 -D4', 'H5 J3 G3 J2 G4', ...JUMP_OUT),
    fixed('3 19 run +E3 -C4 -G3 -D6', 'E5 F3 D3 C2 F4', ...JUMP_OUT),
    fixed('3 19 run +K3 -D4 -H3 -M3', 'K5 J3 L3 L2 J4', ...JUMP_OUT),
    fixed('4 19 run +F3 -D4 -H3 -C6', 'F5 G3 E3 D2 G4', ...JUMP_OUT),
    fixed('4 19 run +G3 -C4 -E3 -J3', 'G5 F3 H3 H2 F4', ...JUMP_OUT),
    fixed('4 19 run +J3 -D4 -F3 -L4', 'J5 H3 K3 L2 G3', ...JUMP_OUT),
  ],
};

/** Fills the three other corners, so that black is the one to move as far as may be. */
function withCorners(line: string, draw: Draw): string {
  const lead = line.split(' +').length - line.split(' -').length;
  const signs = shuffled(lead > 0 ? ['-', '-', '+'] : ['+', '+', '-'], draw);
  return line.replace(' ?', ` ${CORNERS.map((points, i) => signs[i] + pick(points, draw)).join(' ')} ?`);
}

const cornerStones = (signs: string, draw: Draw) =>
  CORNERS.flatMap((points, i) => (signs[i] === ' ' ? [] : signs[i] + pick(points, draw))).join(' ');

/** Three squares of the same size in the corner, on the side and in the centre, each with a gap in its wall. */
function threeFields(draw: Draw): string {
  const length = 2 + draw(2);
  const lines = length === 2 ? 9 : 13;
  const inside = (value: number) => value >= 0 && value < lines;
  const apart = length + 3;
  const walls = [
    [0, 0],
    [apart + draw(2), 0],
    [2 + draw(2), apart],
  ].map(([left, low]) =>
    Array.from({ length }, (_, i) => [
      [left + i, low - 1],
      [left + i, low + length],
      [left - 1, low + i],
      [left + length, low + i],
    ])
      .flat()
      .filter((point) => point.every(inside))
      .map(([x, y]) => pointName({ x, y })),
  );
  const gaps = walls.map((wall) => pick(wall, draw));
  const stones = walls.flat().filter((point) => !gaps.includes(point));
  return `1 ${lines} corner ${[...new Set(stones)].map((point) => `+${point}`).join(' ')} ? ${gaps.join(' ')} | ${FEWEST}`;
}

/** Questions on the whole board. */
const wholeBoards: ((draw: Draw) => string)[] = [
  (draw) => {
    const options = `${pick(['D4', 'C4', 'D3'], draw)} K10 ${pick(['K3', 'K4'], draw)} ${pick(['R10', 'K17', 'Q10', 'K16'], draw)}`;
    return `1 19 corner ${cornerStones(pick(['-+-', '+--', ' - ', '+- ', '-+ '], draw), draw)} ? ${options} | ${pick(CORNERS_FIRST, draw)}`;
  },
  (draw) => {
    const side = pick(['K3', 'K4', 'C10', 'D10'], draw);
    const corners = pick(['+-- +', '-++ -', '--+ +'], draw);
    const centre = shuffled(['K10', 'H12', 'M12', 'M8'], draw).slice(0, 3).join(' ');
    return `1 19 corner ${corners.at(-1)}${pick(['D4', 'C4'], draw)} ${cornerStones(corners, draw)} ? ${side} ${centre} | ${pick(SIDES_NEXT, draw)}`;
  },
  threeFields,
  (draw) => {
    const sides = `+${pick(['K16', 'K17'], draw)} -${pick(['R10', 'Q10'], draw)} -${pick(['C10', 'D10'], draw)}`;
    const narrow = shuffled(['G17', 'N17', 'R7', 'C13', 'R13', 'C7'], draw).slice(0, 3).join(' ');
    return `2 19 big +D4 ${cornerStones(pick(['+--', '-+-'], draw), draw)} ${sides} ? ${pick(['K3', 'K4'], draw)} ${narrow} | ${pick(WIDEST, draw)}`;
  },
  (draw) =>
    fixed(
      `3 19 threeStars +D4 +D16 ${framed(draw)}`,
      'D10 C9 K4 K16 C10 F3',
      '黑先，下在哪里就成了三连星？',
      '黑棋占了两个星位。黑先，怎样连成三连星？',
    )(draw),
  (draw) =>
    fixed(
      `3 19 threeStars +D4 +D10 ${framed(draw)}`,
      'D16 C17 D13 K4 K16',
      '边上的星位也占了。黑先，再占哪个角，就成了三连星？',
    )(draw),
  (draw) =>
    fixed(
      `3 19 threeStars +D4 +D10 +D16 -R10 ${framed(draw)}`,
      `${pick(['K4', 'K16'], draw)} C7 C13 D7 D13`,
      `三连星占好了一边。${LARGER}`,
    )(draw),
  (draw) =>
    fixed(
      `3 19 threeStars +D4 +D10 +D16 -F3 ${framed(draw)}`,
      `${pick(['J3', 'J4'], draw)} C6 D7 E3 C3`,
      '白棋到三连星的旁边来挂角。黑先，哪一点是夹攻？',
    )(draw),
  (draw) => {
    const [small, others] = pick(
      [
        ['C4', 'C3 D4 E4'],
        ['D3', 'C3 D4 E5'],
      ],
      draw,
    );
    return fixed(
      `3 19 starAndSmall +D16 ${framed(draw)}`,
      `${small} ${others}`,
      '黑棋占了星位。黑先，再占哪一点，就成了星小目布局？',
      '星小目布局：黑先，最后一个角应该下在哪里？',
    )(draw);
  },
  (draw) =>
    named(
      `3 19 starAndSmall +D16 +C4 ${framed(draw)}`,
      (name) => `黑棋下了星小目布局。黑先，${name}？`,
      { E3: '怎样用小飞守住小目的角', E4: '怎样用单关守住小目的角', C10: '怎样占住星位和小目中间的边' },
      'F10 K4',
    )(draw),
  (draw) =>
    fixed(
      `3 19 starAndSmall +D16 +C4 +E3 ${framed(draw)}`,
      `${pick(['C10', 'D10'], draw)} F10 K5 C13 C7`,
      '星小目布局守好了角。黑先，怎样在星位和守角中间拆边？',
    )(draw),
  (draw) =>
    fixed(
      `3 19 chinese +D3 +D16 ${framed(draw)}`,
      'C9 C5 C14 K16 F17',
      '黑先，下在哪里就成了中国流？',
      '星位和小目都有了。黑先，再下哪里就是中国流？',
    )(draw),
  (draw) =>
    fixed(`3 19 chinese +D16 +C9 ${framed(draw)}`, 'D3 C3 D4 E4 E3', '中国流还差一个小目。黑先，应该下在哪里？')(draw),
  (draw) =>
    fixed(
      `3 19 chinese +D3 +C9 ${framed(draw)}`,
      'D16 C17 D17 C15 E17',
      '中国流还差一个星位。黑先，应该下在哪里？',
    )(draw),
  (draw) =>
    fixed(
      `3 19 chinese +D3 +D16 +C9 -R10 ${framed(draw)}`,
      `${pick(['K3', 'K4'], draw)} C6 C13 B12 D6`,
      `中国流摆好了。${LARGER}`,
    )(draw),
];

/** White's two corners, perhaps approached already. */
function framed(draw: Draw): string {
  const upper = pick([...CORNERS[1], 'R17', 'Q16 +O17 -R14', 'Q16 +O17 -Q14'], draw);
  return `-${upper} -${pick([...CORNERS[2], 'R3', 'Q4 +O3 -R6', 'Q4 +R6 -O3'], draw)}`;
}

const COLUMNS = 'ABCDEFGHJ';

/** On the small board: how one stone follows another. */
function shapeLine(draw: Draw): string {
  const [x, y] = [2 + draw(3), 2 + draw(3)];
  const at = (dx: number, dy: number) => `${COLUMNS[x + dx]}${y + dy + 1}`;
  const white = `-${pick(['C8', 'E8', 'G8', 'H7'], draw)}`;
  const steps = { [at(-1, 0)]: '长', [at(1, 1)]: '尖', [at(2, 0)]: '跳', [at(-1, 2)]: '飞' };
  if (draw(2) === 0)
    return named(`1 9 step +${at(0, 0)} ${white}`, (name) => `从黑子出发，哪一步是“${name}”？`, steps)(draw);
  const [bent, straight] = [at(draw(2), draw(2) * 2 - 1), pick([at(2, 0), at(-1, 0)], draw)];
  const head = `2 9 good +${at(0, 0)} +${at(1, 0)} ${white}`;
  if (draw(2) === 0)
    return `${head} ? ${bent} ${straight} ${at(2, 1)} ${at(0, 2)} | 黑棋下在哪一点，会走成愚形的空三角？`;
  return `${head} ? ${straight} ${at(0, 1)} ${at(1, -1)} ${at(0, -1)} | 黑棋下在哪一点，三个子的气最多？`;
}

/** A question of the theme, by chance. */
export function openingChoice(theme: Extract<ProblemTheme, 'shape' | 'opening' | 'invasion'>, draw: Draw): Choice {
  if (theme === 'shape') return readChoice(shapeLine(draw));
  if (theme === 'opening' && draw(4) === 0) return readChoice(pick(wholeBoards, draw)(draw));
  return readChoice(withCorners(pick(motifs[theme], draw)(draw), draw));
}
