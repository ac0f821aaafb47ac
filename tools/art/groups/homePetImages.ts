import {
  blankCatHeadBody,
  bubble,
  button,
  catEyesBody,
  catMouthBody,
  catPawBody,
  catTailBody,
  catTorsoBody,
  emoji,
  fit,
  flat,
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

/** A part of the pet, cut out where its page lays it: `x` is its middle, `y` its upper edge, in the kit's units. */
const part =
  ({ x = 16, y, body }: { x?: number; y: number; body: () => string }): Drawing =>
  ({ width, height }) => {
    const unit = 35;
    return svg(`${x - width / unit / 2} ${y} ${width / unit} ${height / unit}`, body());
  };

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
  head: part({ y: 4.5, body: blankCatHeadBody }),
  body: part({ y: 28, body: () => catTorsoBody({ tail: false }) + catPawBody('left') + catPawBody('right') }),
  tail: part({ x: 6.014, y: 31.7, body: catTailBody }),
  eyeOpen: part({ y: 13.5, body: () => catEyesBody('glad') }),
  eyeClose: part({ y: 13.5, body: () => catEyesBody('happy') }),
  closeMouth: part({ y: 20.87, body: () => catMouthBody('glad') }),
  openMouth: part({ y: 20.87, body: () => catMouthBody('happy') }),
  sProgressB: bar(),
  // Black digits lie on it until it is full, then white ones.
  greenProgress: flat('border-radius:99px;background:#2d8529'),
} satisfies Drawings;
