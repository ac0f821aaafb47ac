import {
  button,
  field,
  fit,
  icon,
  inset,
  sign,
  svg,
  titlePlate,
  tones,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A round sign-in button: white, with a picture in its middle. */
const disc = (face: Drawing): Drawing => button({ colour: 'cream', extra: (size) => inset(fit(size, 1, 0.17), face) });

/** Another company's service: its name on a disc, never its emblem. */
const service = (name: string, colour: Colour): Drawing =>
  button({
    colour,
    extra: ({ width }) => words(name, { size: width * 0.37, shadow: tones[colour].deep }),
  });

const scanner = svg(
  '0 0 100 100',
  `<g fill="none" stroke="#f0822a" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"><path d="M8 30V14Q8 8 14 8H30M70 8H86Q92 8 92 14V30M92 70V86Q92 92 86 92H70M30 92H14Q8 92 8 86V70"/></g>
   <g fill="#9b4d0b"><rect x="24" y="24" width="20" height="20" rx="4"/><rect x="56" y="24" width="20" height="20" rx="4"/><rect x="24" y="56" width="20" height="20" rx="4"/><rect x="56" y="56" width="9" height="9" rx="2"/><rect x="67" y="67" width="9" height="9" rx="2"/></g>
   <path d="M6 50H94" stroke="#ff5a36" stroke-width="5" stroke-linecap="round"/>`,
);

export default {
  gou: () => sign('tick', { colour: '#f0742a', weight: 6 }),
  hw_icon: service('华为', 'red'),
  weixin: service('微信', 'green'),
  saoma: disc(() => scanner),
  pingguo: service('苹果', 'brown'),
  mima: icon('locked'),
  shouji: icon('mobile-phone'),
  shurukuang: field({ round: 0.5, thick: 8, line: '#f0b45c' }),
  title: titlePlate({ colour: 'honey' }),
} satisfies Drawings;
