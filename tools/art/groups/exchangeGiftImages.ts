import {
  button,
  coin,
  columnTitle,
  cream,
  fit,
  flat,
  gradient,
  icon,
  marker,
  linear,
  panel,
  put,
  sign,
  signButton,
  svg,
  titlePlate,
  tones,
  sunnyMeadow,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A ribbon over the upper right corner, dark enough for small white words; these run down at 45 degrees. */
const ribbon =
  (colour: Colour): Drawing =>
  () => {
    const tone = tones[colour];
    return svg(
      '0 0 190 190',
      `<path d="M14 0H104L190 86V176Z" fill="${tone.edge}"/><path d="M14 0H28L190 162V176Z" fill="${tone.deep}"/><path d="M90 0H104L190 86V100Z" fill="${tone.bottom}"/>`,
    );
  };

/** A stall of the fair: a shelf under a striped awning, which reaches out at both sides. */
const stall: Drawing = ({ width, height }) => {
  const [stripes, roof, reach, top] = [11, 170, 28, 40];
  const wide = width / stripes;
  const [red, white] = [
    linear([
      [0, '#ff9a80'],
      [0.75, '#f96a4f'],
      [1, '#e04f36'],
    ]),
    linear([
      [0, '#fffdf6'],
      [0.75, '#fff3dc'],
      [1, '#ecd3b4'],
    ]),
  ];
  const cloth = (fill: (index: number) => string) =>
    Array.from({ length: stripes }, (_, index) => {
      const round = wide / 2;
      const [left, right] = [index === 0 ? 34 : 0, index === stripes - 1 ? 34 : 0];
      return `<path transform="translate(${index * wide} 0)" d="M0 ${left}Q0 0 ${left} 0H${wide - right}Q${wide} 0 ${wide} ${right}V${roof - round}A${round} ${round} 0 0 1 0 ${roof - round}Z" fill="${fill(index)}"/>`;
    }).join('');
  const shelf = { width: width - 2 * reach, height: height - top };
  return (
    put({ x: reach, y: top, ...shelf }, panel({ rim: 14, round: 60 })(shelf)) +
    svg(
      `0 0 ${width} ${height}`,
      `<defs>${red.defs}${white.defs}</defs><g transform="translate(0 12)" opacity=".22">${cloth(() => '#8a3f06')}</g>${cloth((index) => (index % 2 ? white : red).fill)}`,
    )
  );
};

/** A button for what can wait: brown words lie on it. */
const creamKey = flat(
  'box-sizing:border-box;border:solid #dd9a45;border-width:7px 7px 14px;border-radius:70px;background:linear-gradient(#fffef9,#ffefcf)',
);

export default {
  BBBBB: columnTitle('礼品图片'),
  already: button({ colour: 'green' }),
  bg: sunnyMeadow({
    far: [
      ['ferris-wheel', 0.03, 0.59, 0.26],
      ['circus-tent', 0.1, 0.6, 0.16],
      ['carousel-horse', 0.96, 0.6, 0.17],
    ],
  }),
  close: signButton('cross', { colour: 'red' }),
  coin: coin(),
  coinBg: marker('brown'),
  confirm: button(),
  exchangeHistory: columnTitle('兑换记录', cream),
  exchange: button(),
  exchangeLater: creamKey,
  exchangeStatus: columnTitle('兑换状态'),
  locked: ribbon('grey'),
  name: columnTitle('礼品名称'),
  okTick: (size) =>
    put(
      {
        x: 0,
        y: 0,
        ...size,
        style: `border-radius:50%;background:${gradient('green')};box-shadow:inset 0 0 0 6px ${cream}`,
      },
      put(fit(size, 1, 0.17), sign('tick', { weight: 6 })),
    ),
  cardBg: stall,
  title: titlePlate({ colour: 'honey' }),
  unlocked: ribbon('green'),
  updateTime: columnTitle('更新时间'),
  used: button({ disabled: true }),
  using: button({ colour: 'green' }),
  wait: icon('hourglass-not-done'),
  sent: icon('delivery-truck'),
  received: icon('wrapped-gift'),
  addressBg: panel({ rim: 24, round: 80 }),
} satisfies Drawings;
