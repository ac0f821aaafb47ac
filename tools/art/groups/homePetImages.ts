import {
  blankCatHeadBody,
  bubble,
  button,
  catPawBody,
  catTorsoBody,
  emoji,
  fit,
  gradient,
  linear,
  marker,
  panel,
  put,
  room,
  star,
  svg,
  tab,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** The figure's parts are drawn at 35 units for one unit of the small pet, so that they meet. */
const unit = 35;

const bar =
  (colour?: Colour): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${height / 2}px;${colour ? `background:${gradient(colour)};box-shadow:inset 0 ${height * 0.12}px 0 #ffffff66` : 'background:#f6ddb0;border:3px solid #e0b170'}`,
    });

const bigEye = (x: number) =>
  `<g transform="translate(${x} 118)"><ellipse rx="76" ry="104" fill="#3b2233"/><ellipse cy="34" rx="56" ry="58" fill="#7a4b62"/><ellipse cx="-24" cy="-44" rx="27" ry="32" fill="#fff"/><circle cx="28" cy="28" r="13" fill="#fff" fill-opacity=".85"/></g>`;
const icon =
  (name: string): Drawing =>
  (size) =>
    emoji(name, fit(size, 1, 0.02));

export default {
  bg: room({
    floor: 0.66,
    windows: [[0.36, 0.1, 0.2, 0.28]],
    things: [
      ['framed-picture', 0.14, 0.42, 0.14],
      ['yarn', 0.07, 0.95, 0.1],
    ],
    carpet: [0.38, 0.88, 0.5, 0.16],
  }),
  bubble: bubble({ at: 0.25 }),
  glasses: icon('glasses'),
  hat: icon('top-hat'),
  progressBg: bar(),
  progressBottom: bar('orange'),
  rightBg: panel({ rim: 18, round: 60 }),
  shoes: icon('running-shoe'),
  star: star(),
  tie: icon('ribbon'),
  vase: (size) => {
    const glaze = linear(
      [
        [0, '#8ccff2'],
        [0.5, '#4f9fd8'],
        [1, '#2c6da8'],
      ],
      'x1="0" y1="0" x2="1" y2=".3"',
    );
    const flower = (name: string, x: number, y: number, side: number, turn: number) =>
      emoji(name, { x: size.width * x, y: size.height * y, width: size.width * side, height: size.width * side, turn });
    return (
      flower('herb', -0.02, 0.07, 0.62, -24) +
      flower('herb', 0.42, 0.07, 0.62, 24) +
      flower('tulip', 0.18, 0.0, 0.66, -7) +
      flower('hibiscus', 0.01, 0.16, 0.46, -62) +
      flower('sunflower', 0.44, 0.13, 0.52, 12) +
      flower('cherry-blossom', 0.27, 0.235, 0.42, 0) +
      svg(
        '0 0 281 532',
        `<defs>${glaze.defs}</defs><ellipse cx="140" cy="520" rx="80" ry="10" fill="#7a3c0e" fill-opacity=".3"/><path d="M104 214H178V262Q178 290 212 330Q252 384 226 456Q210 514 178 518H104Q72 514 56 456Q30 384 70 330Q104 290 104 262Z" fill="${glaze.fill}"/><rect x="94" y="204" width="94" height="22" rx="11" fill="#bfe6ff"/><path d="M52 402Q140 442 230 402" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="10"/><path d="M82 346Q62 390 76 446" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="11" stroke-linecap="round"/>`,
      )
    );
  },
  unSelected: tab(),
  selected: tab({ chosen: true }),
  click: button(),
  using: button({ colour: 'green' }),
  unLock: marker('brown'),
  closeMouth: () =>
    svg(
      '0 0 239 100',
      '<path d="M119 8V26M119 26Q96 82 44 60M119 26Q142 82 194 60" fill="none" stroke="#5a2135" stroke-width="15" stroke-linecap="round"/>',
    ),
  openMouth: () =>
    svg(
      '0 0 239 219',
      '<path d="M30 26Q76 46 119 26Q163 46 209 26Q214 190 119 204Q25 190 30 26Z" fill="#7a1a3c"/><path d="M62 142Q119 96 177 142Q162 198 119 201Q77 198 62 142Z" fill="#ff6f86"/>',
    ),
  head: ({ width, height }) =>
    svg(`${16 - width / unit / 2} 4.500 ${width / unit} ${height / unit}`, blankCatHeadBody()),
  body: ({ width, height }) =>
    svg(
      `${16 - width / unit / 2} 28 ${width / unit} ${height / unit}`,
      catTorsoBody({ tail: false }) + catPawBody('left') + catPawBody('right'),
    ),
  tail: () =>
    svg(
      '0 0 801 462',
      '<path d="M500 62C470 250 360 372 220 366C92 360 66 262 96 196" fill="none" stroke="#ee9a1e" stroke-width="118" stroke-linecap="round"/><path d="M500 56C470 244 360 362 220 356C100 350 72 262 98 200" fill="none" stroke="#ffb92c" stroke-width="96" stroke-linecap="round"/><path d="M92 236Q90 214 98 196" fill="none" stroke="#fff3cf" stroke-width="98" stroke-linecap="round"/>',
    ),
  eyeClose: () =>
    svg(
      '0 0 661 180',
      '<path d="M74 110Q150 34 226 110M435 110Q511 34 587 110" fill="none" stroke="#3b2233" stroke-width="27" stroke-linecap="round"/>',
    ),
  eyeOpen: () => svg('0 0 621 236', bigEye(130) + bigEye(491)),
  sProgressB: bar(),
  greenProgress: bar('green'),
} satisfies Drawings;
