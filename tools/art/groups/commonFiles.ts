import {
  button,
  cat,
  clouds,
  cream,
  field,
  flat,
  glow,
  hills,
  layers,
  meadow,
  owl,
  owlHead,
  panel,
  put,
  sign,
  signButton,
  sky,
  svg,
  titlePlate,
  tones,
  type Drawings,
} from '../kit/index.ts';

export default {
  btn_220_110: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `border-radius:${height / 2}px;background:#7a3300b3;box-shadow:inset 0 0 0 5px #ffd66b`,
    }),
  btn_348_139: button({ colour: 'honey' }),
  btn_bule_390_120: button({ colour: 'blue' }),
  btn_blue_498_160: button({ colour: 'blue' }),
  btn_gray_498_160: button({ disabled: true }),
  btn_orange_390_128: button(),
  btn_orange_498_160: button(),
  btn_red_498_160: button({ colour: 'red' }),
  cat: cat({ mood: 'happy', left: 120, right: 120 }),
  close_btn: signButton('cross', { colour: 'red' }),
  err_icon: () => sign('cross', { colour: '#ef4a35', shadow: '#a51f10', weight: 6 }),
  knock: ({ width, height }) =>
    svg(
      '0 0 76 60',
      `<path d="M4 21H16L35 6V54L16 39H4Q2 39 2 37V23Q2 21 4 21Z" fill="${tones.orange.bottom}" stroke="${tones.orange.deep}" stroke-width="3" stroke-linejoin="round"/>
       <path d="M45 20Q52 30 45 40M55 12Q67 30 55 48" fill="none" stroke="${tones.orange.bottom}" stroke-width="6" stroke-linecap="round"/>`,
      `width:${width}px;height:${height}px`,
    ),
  main_bg: layers(
    sky({ top: '#fff4d6', bottom: '#fffaf0' }),
    ({ width, height }) =>
      put({ x: width * 0.12, y: -height * 0.25, width: width * 0.76, height }, glow('#ffffff', 1)({ width, height })),
    clouds(
      [
        [0.03, 0.09, 0.15],
        [0.79, 0.06, 0.17],
        [0.14, 0.34, 0.09],
        [0.88, 0.36, 0.08],
      ],
      0.75,
    ),
    hills([0.58, 0.88, 0.6], '#ffe9b9', '#ffefcd'),
    hills([0.77, 0.95, 0.78], '#e6efab', '#d3e795'),
    hills([0.89, 0.985, 0.9], '#c3e487', '#a3d566'),
  ),
  main_bg3: layers(
    sky({ top: '#4fb3ee', bottom: '#d9f4ff' }),
    clouds(
      [
        [0.5, 0.03, 0.13],
        [0.86, 0.1, 0.12],
        [0.3, 0.2, 0.09],
      ],
      0.5,
    ),
    hills([0.64, 0.56, 0.6, 0.55, 0.6, 0.57], '#cdeeb6', '#b3e093'),
    hills([0.74, 0.78, 0.72, 0.76, 0.71, 0.75], '#b7e386', '#8fcf5e'),
    hills([0.9, 0.86, 0.89, 0.92, 0.87, 0.9], '#9bd863', '#73bd45'),
    meadow({ from: 0.86, to: 0.99, count: 30 }),
  ),
  owl: owl({ right: 140, eyes: 'happy', beak: 'open' }),
  next_btn: button({ words: '下一关', colour: 'green' }),
  up_btn: button({ words: '上一关', colour: 'blue' }),
  pannle_bg: panel(),
  pannle_bg6: panel(),
  progress_icon: owlHead({ eyes: 'happy' }),
  tick_40_40: (size) =>
    field({ round: 0.25, thick: 4, line: '#e08a2a' })(size) + sign('tick', { colour: '#f0742a', weight: 6 }),
  tick_40_40_gray: field({ round: 0.25, thick: 4, line: '#c3a27a', paper: '#fff8ea' }),
  title_bg1: titlePlate({ colour: 'red' }),
  xian: flat(`background:linear-gradient(90deg,${cream}00,#d5a468 30%,#d5a468 70%,${cream}00)`),
} satisfies Drawings;
