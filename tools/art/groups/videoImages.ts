import {
  button,
  cream,
  flat,
  framePart,
  gradient,
  panel,
  sign,
  signButton,
  sliderThumb,
  svg,
  titlePlate,
  tones,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const round = (body: string): Drawing => button({ extra: () => svg('0 0 100 100', body) });

export default {
  titleBar: flat(
    `background:${gradient('orange')};box-shadow:inset 0 -12px 0 ${tones.orange.edge},inset 0 -18px 0 ${cream}`,
  ),
  titlePlate: titlePlate(),
  backArrow: signButton('back', { round: 0.36 }),
  // It stands as low as the window ends: the rim below would lie under the buttons.
  frame: flat('overflow:hidden', ({ width, height }) => panel({ rim: 26, round: 70 })({ width, height: height + 120 })),
  versionOn: button({ colour: 'green' }),
  version: button({ colour: 'honey' }),
  check: () => sign('tick', { colour: '#fff', shadow: tones.green.deep, weight: 6 }),
  thumb: sliderThumb,
  play: round('<path d="M38 26L74 48L38 70Z" fill="#fff" stroke="#fff" stroke-width="10" stroke-linejoin="round"/>'),
  pause: round('<path d="M36 28V68M64 28V68" stroke="#fff" stroke-width="15" stroke-linecap="round"/>'),
  replay: round(
    '<path d="M29 60A24 24 0 1 0 33 32L25 40M25 24V40H41" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
  record: () =>
    svg(
      '0 0 78 58',
      `<rect x="3" y="5" width="72" height="50" rx="14" fill="${tones.orange.edge}"/><rect x="3" y="2" width="72" height="50" rx="14" fill="${tones.orange.bottom}" stroke="${cream}" stroke-width="4"/><path d="M32 17L50 27L32 37Z" fill="#fff" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>`,
    ),
  frameLeft: framePart('left'),
  frameCenter: framePart('middle'),
  frameRight: framePart('right'),
} satisfies Drawings;
