import {
  cream,
  emoji,
  gradient,
  icon,
  panel,
  put,
  svg,
  titlePlate,
  tones,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const pedestal =
  (colour: Colour): Drawing =>
  () =>
    svg(
      '0 0 260 140',
      `<ellipse cx="130" cy="118" rx="124" ry="20" fill="#1d3d0a" fill-opacity=".25"/><path d="M12 62V84A118 40 0 0 0 248 84V62Z" fill="${tones[colour].edge}"/><ellipse cx="130" cy="61" rx="118" ry="40" fill="${tones[colour].bottom}"/><ellipse cx="130" cy="56" rx="118" ry="40" fill="${tones[colour].top}"/><ellipse cx="130" cy="54" rx="92" ry="28" fill="${cream}" fill-opacity=".75"/>`,
    );

export default {
  item_bg: panel({ round: 56, rim: 14, paper: 'linear-gradient(#fffdf4,#ffe9b6)' }),
  item_bg_gray: panel({ frame: 'grey', round: 56, rim: 14, paper: 'linear-gradient(#f1eee8,#d8d4cc)' }),
  lock: icon('locked'),
  name_bg: titlePlate({ colour: 'honey' }),
  number_bg: (size) =>
    put({
      x: 0,
      y: size.height * 0.05,
      width: size.width,
      height: size.height * 0.95,
      style: `border-radius:50%;background:${tones.orange.edge}`,
    }) +
    put(
      { x: 0, y: 0, width: size.width, height: size.height * 0.95, style: `border-radius:50%;background:${cream}` },
      put({
        x: size.width * 0.075,
        y: size.width * 0.075,
        width: size.width * 0.85,
        height: size.height * 0.8,
        style: `border-radius:50%;background:${gradient('orange')};box-shadow:inset 0 6px 0 #ffffff60`,
      }),
    ),
  pedestal1: pedestal('teal'),
  pedestal2: pedestal('purple'),
  pointing: ({ width, height }) => {
    const side = width * 1.2;
    return emoji('backhand-index-pointing-down', {
      x: -side * 0.11,
      y: height - side * 0.96,
      width: side,
      height: side,
    });
  },
} satisfies Drawings;
