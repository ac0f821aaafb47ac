import { cream, flat, gradient, grid, put, sign, svg, tones, type Drawings } from '../kit/index.ts';

export default {
  x_forbid: (size) =>
    put(
      {
        x: 0,
        y: 0,
        ...size,
        style: `border-radius:50%;background:${gradient('red')};box-shadow:inset 0 0 0 6px ${cream}`,
      },
      put(
        { x: size.width * 0.18, y: size.width * 0.18, width: size.width * 0.64, height: size.width * 0.64 },
        sign('cross', { weight: 6 }),
      ),
    ),
  x_fangwudian: () =>
    svg(
      '0 0 75 86',
      `<path d="M37.500 84L22 64Q4 58 4 37A33.500 33.500 0 0 1 71 37Q71 58 53 64Z" fill="${tones.green.bottom}" stroke="${cream}" stroke-width="5" stroke-linejoin="round"/><path d="M21 37L33 49L55 25" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
  x_mark_bg_img: flat('border-radius:50%;background:radial-gradient(circle,#8a5524 58%,#8a552400 70%)'),
  x_7: grid({ lines: 7, stars: [[3, 3]] }),
} satisfies Drawings;
