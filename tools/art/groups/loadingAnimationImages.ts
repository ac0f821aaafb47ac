import {
  button,
  clouds,
  glow,
  growing,
  hills,
  layers,
  lettering,
  meadow,
  owlBody,
  sky,
  star,
  svg,
  wing,
  words,
  type Drawings,
} from '../kit/index.ts';

/** Dr. Owl in three pieces that the screen puts together; all at one scale. */
const unit = 25.7;

export default {
  bg: layers(
    sky({ top: '#5cc0fb', bottom: '#fff3cf' }),
    clouds(
      [
        [0.05, 0.07, 0.15],
        [0.4, 0.03, 0.11],
        [0.7, 0.1, 0.17],
        [0.58, 0.3, 0.08],
      ],
      0.9,
    ),
    ({ width, height }) =>
      `<div class="box" style="left:${width * 0.76}px;top:${-height * 0.22}px;width:${height * 0.8}px;height:${height * 0.8}px">${glow('#fff6b8', 0.85)({ width, height })}</div>`,
    hills([0.6, 0.52, 0.57, 0.5, 0.55, 0.48], '#cdeeb4', '#a9dc80'),
    growing([
      ['deciduous-tree', 0.08, 0.66, 0.17],
      ['evergreen-tree', 0.14, 0.67, 0.13],
      ['house-with-garden', 0.3, 0.655, 0.12],
      ['evergreen-tree', 0.93, 0.63, 0.15],
      ['deciduous-tree', 0.99, 0.66, 0.2],
    ]),
    hills([0.66, 0.7, 0.63, 0.68, 0.62, 0.66], '#b1e072', '#85cb4d'),
    hills([0.84, 0.77, 0.8, 0.85, 0.8, 0.78], '#97d657', '#64b135'),
    meadow({ from: 0.7, to: 0.98, count: 70 }),
  ),
  dabiaoti: ({ height }) =>
    words('青檀学弈', { size: height * 0.78, colour: '#ffffff', contour: '#e8700c', spacing: 16 }),
  xiaobiaoti: ({ height, width }) => {
    const line = lettering('和鸮博士一起学围棋', {
      size: height * 0.45,
      colour: '#fff7e1',
      contour: '#9b4d0b',
      spacing: 8,
    });
    return `<div class="box fill middle" style="width:${width}px">${line}</div>`;
  },
  tou: () => svg(`4.150 -7.300 ${614 / unit} ${591 / unit}`, owlBody({ parts: ['head'], eyes: 'open', beak: 'open' })),
  yifu: () => svg('3.200 15.200 25.800 15', owlBody({ parts: ['feet', 'body'] })),
  shou: () => svg('-2.400 5.300 10.700 12.680', wing('left', 140)),
  start: button({ words: '开始', colour: 'orange', letters: 0.3 }),
  guang2: glow('#ffffff', 0.95),
  ...Object.fromEntries(
    (
      [
        ['xing1', 'yellow'],
        ['xing2', 'orange'],
        ['xing3', 'yellow'],
        ['xing4', 'pink'],
        ['xing5', 'orange'],
        ['xing6', 'yellow'],
        ['xing7', 'blue'],
      ] as const
    ).map(([key, colour]) => [key, star({ colour })]),
  ),
} satisfies Drawings;
