import {
  cream,
  emoji,
  fit,
  gradient,
  icon,
  inset,
  miniBoard,
  owlHead,
  put,
  sign,
  star,
  svg,
  tones,
  words,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** A bubble like a small house for an item of the course path; the middle stays free for icon and label. */
const bubbleOf =
  (rim: string, top: string, bottom: string): Drawing =>
  ({ width, height }) =>
    svg(
      `0 0 ${width} ${height}`,
      `<path d="M44 12H${width - 44}Q${width - 10} 12 ${width - 10} 46V${height - 66}Q${width - 10} ${height - 32} ${width - 44} ${height - 32}H${width / 2 + 24}L${width / 2} ${height - 6}L${width / 2 - 24} ${height - 32}H44Q10 ${height - 32} 10 ${height - 66}V46Q10 12 44 12Z" fill="url(#${rim.slice(1)})" stroke="${rim}" stroke-width="12" stroke-linejoin="round"/>
       <defs><linearGradient id="${rim.slice(1)}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>
       <path d="M48 22H${width - 48}" stroke="#fff" stroke-opacity=".8" stroke-width="6" stroke-linecap="round"/>`,
    );

const edgeTab =
  (drawing?: Drawing): Drawing =>
  (size) =>
    put({
      x: 0,
      y: 0,
      ...size,
      style: `border-radius:0 ${size.width * 0.4}px ${size.width * 0.4}px 0;background:${tones.orange.edge}`,
    }) +
    put(
      {
        x: 0,
        y: 0,
        width: size.width - 7,
        height: size.height - 9,
        style: `border-radius:0 ${size.width * 0.38}px ${size.width * 0.38}px 0;background:${gradient('orange')};box-shadow:inset -7px 0 0 ${cream},inset 0 7px 0 ${cream},inset 0 -7px 0 ${cream}`,
      },
      drawing?.(size),
    );

const play =
  (colour: 'orange' | 'green'): Drawing =>
  () =>
    svg(
      '0 0 76 67',
      `<rect x="4" y="6" width="68" height="55" rx="16" fill="${tones[colour].edge}"/><rect x="4" y="3" width="68" height="54" rx="16" fill="${tones[colour].bottom}" stroke="${cream}" stroke-width="4"/><path d="M30 18L50 30L30 42Z" fill="#fff" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>`,
    );

export default {
  bubble: bubbleOf('#f0a94b', '#fffdf4', '#ffefcb'),
  currentBubble: bubbleOf('#f47b20', '#fff3b3', '#ffd05e'),
  table: ({ width, height }) =>
    svg(
      '0 0 220 110',
      '<ellipse cx="110" cy="98" rx="96" ry="11" fill="#2c5a12" fill-opacity=".3"/><path d="M34 52V96H54V56ZM186 52V96H166V56Z" fill="#8a4d1c"/><path d="M8 34H212V50Q212 58 204 58H16Q8 58 8 50Z" fill="#a9682c"/><path d="M40 6H180L214 36H6Z" fill="#efc17a"/><path d="M52 12H168L194 32H26Z" fill="none" stroke="#7a4a1c" stroke-width="2"/><path d="M74 12L63 32M96 12L91 32M124 12L129 32M146 12L157 32M43 19H177M35 25H185" stroke="#7a4a1c" stroke-width="1.500"/>',
      `width:${width}px;height:${height}px`,
    ),
  video: ({ width, height }) =>
    svg(
      '0 0 120 104',
      `<path d="M42 6L60 22L78 6" fill="none" stroke="#9b4d0b" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/><rect x="5" y="22" width="110" height="78" rx="20" fill="${tones.blue.edge}"/><rect x="5" y="19" width="110" height="76" rx="20" fill="${tones.blue.bottom}" stroke="${cream}" stroke-width="5"/><rect x="16" y="30" width="88" height="54" rx="12" fill="#e4f5ff"/>`,
      `width:${width}px;height:${height}px`,
    ),
  practice: (size) =>
    inset(
      { x: size.width * 0.1, y: 0, width: size.width * 0.72, height: size.height * 0.84 },
      miniBoard({ round: 0.12 }),
    ) +
    emoji('pencil', {
      x: size.width * 0.5,
      y: size.height * 0.42,
      width: size.width * 0.48,
      height: size.width * 0.48,
    }),
  ai: owlHead(),
  star: star(),
  starGray: star({ colour: 'grey' }),
  tick: (size) =>
    put(
      {
        x: 0,
        y: 0,
        ...size,
        style: `border-radius:50%;background:${gradient('green')};box-shadow:inset 0 0 0 4px ${cream}`,
      },
      inset(fit(size, 1, 0.16), () => sign('tick', { weight: 6 })),
    ),
  lockedLabel: ({ width, height }) =>
    put(
      {
        x: 0,
        y: 0,
        width,
        height,
        style: `border-radius:${height * 0.45}px ${height * 0.45}px ${height * 0.45}px 6px;background:#7d4a22e0`,
      },
      words('待解锁', { size: height * 0.5, colour: cream }),
    ),
  lock: icon('locked'),
  tab: edgeTab(),
  catalogue: (size) =>
    emoji('open-book', { x: size.width * 0.2, y: 0, width: size.width * 0.6, height: size.width * 0.6 }) +
    put(
      { x: 0, y: size.height * 0.56, width: size.width, height: size.height * 0.42 },
      words('目录', { size: size.height * 0.4, shadow: tones.orange.deep }),
    ),
  arrow: () => sign('left', { shadow: tones.orange.deep, weight: 5.5 }),
  videoIcon: play('orange'),
  videoIconOn: play('green'),
} satisfies Drawings;
