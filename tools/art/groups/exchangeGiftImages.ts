import {
  button,
  coin,
  columnTitle,
  cream,
  fit,
  gradient,
  icon,
  marker,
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

/** A ribbon over the upper right corner; its text runs down at 45 degrees. */
const ribbon =
  (colour: Colour): Drawing =>
  () => {
    const tone = tones[colour];
    return svg(
      '0 0 190 190',
      `<path d="M14 0H104L190 86V176Z" fill="${tone.bottom}"/><path d="M14 0H28L190 162V176Z" fill="${tone.edge}"/><path d="M90 0H104L190 86V100Z" fill="${tone.top}"/>`,
    );
  };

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
  cardBg: panel({ rim: 16, round: 60 }),
  title: titlePlate({ colour: 'honey' }),
  unlocked: ribbon('green'),
  updateTime: columnTitle('更新时间'),
  used: button({ disabled: true }),
  using: button({ colour: 'green' }),
  wait: icon('hourglass-not-done'),
  addressBg: panel({ rim: 24, round: 80 }),
} satisfies Drawings;
