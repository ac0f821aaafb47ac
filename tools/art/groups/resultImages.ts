import { dice, glow, icon, panel, rays, star, svg, titlePlate, type Drawing, type Drawings } from '../kit/index.ts';

/** Placed so that no spark leaves the picture. */
const bursts = [
  { x: 250, y: 250, start: -1, reach: 210, colours: ['#f4432f', '#ffb400'] },
  { x: 745, y: 225, start: 3, reach: 185, colours: ['#1f7ae0', '#4cc3ff'] },
  { x: 490, y: 410, start: 6, reach: 240, colours: ['#ff4f9a', '#ffc21f'] },
  { x: 805, y: 505, start: 8, reach: 160, colours: ['#35a83a', '#9be03c'] },
  { x: 195, y: 505, start: 9, reach: 160, colours: ['#8a4de8', '#ff86d2'] },
];

/** One moment of the fireworks: a flash, sparks that fly outwards, slow down, fall a little, twinkle and fade. */
const moment =
  (frame: number): Drawing =>
  () => {
    const roll = dice(31);
    const shapes = bursts.flatMap(({ x, y, start, reach, colours }) => {
      const t = (frame - start) / 9;
      const flash =
        t > 0 && t < 0.45
          ? `<circle cx="${x}" cy="${y}" r="${(reach * (0.25 + t)).toFixed(0)}" fill="${colours[1]}" fill-opacity="${(0.34 * (1 - t / 0.45)).toFixed(2)}"/>`
          : '';
      const sparks = Array.from({ length: 42 }, (_, i) => {
        const angle = ((i + roll() * 0.5) / 14) * 2 * Math.PI;
        const far = reach * [1, 0.7, 0.4][Math.floor(i / 14)]! * (0.88 + roll() * 0.24);
        const twinkle = roll();
        if (t <= 0 || t >= 1 || (t > 0.6 && (twinkle + frame * 0.37) % 1 < 0.3)) return '';
        const way = 1 - (1 - t) ** 3;
        const tail = Math.max(0, way - 0.3 * (1 - t));
        const at = (share: number) => [
          x + Math.cos(angle) * far * share,
          y + Math.sin(angle) * far * share + 60 * t * t * share,
        ];
        const [[x1 = 0, y1 = 0], [x2 = 0, y2 = 0]] = [at(tail), at(way)];
        const size = 15 * (1 - t * 0.55);
        const colour = colours[Math.floor(i / 14) % 2];
        return `<g opacity="${(1 - t ** 3).toFixed(2)}"><path d="M${x1.toFixed(1)} ${y1.toFixed(1)}L${x2.toFixed(1)} ${y2.toFixed(1)}" stroke="${colour}" stroke-width="${(size * 0.6).toFixed(1)}" stroke-linecap="round"/><circle cx="${x2.toFixed(1)}" cy="${y2.toFixed(1)}" r="${(size * 0.62).toFixed(1)}" fill="${colour}"/></g>`;
      });
      return [flash, ...sparks];
    });
    return svg('0 0 1000 760', shapes.join(''));
  };

export default {
  panel: panel({ rim: 24, round: 80 }),
  titleRed: titlePlate({ colour: 'red' }),
  titleBlue: titlePlate({ colour: 'blue' }),
  glow: (size) => rays({ count: 20 })(size) + glow('#fff3b0', 0.7)(size),
  starGold: star(),
  starGray: star({ colour: 'grey' }),
  flower: icon('blossom'),
  box: panel({ rim: 8, round: 44, paper: '#fffdf5' }),
  fireworks: { frames: Array.from({ length: 18 }, (_, frame) => moment(frame)), delay: 80 },
} satisfies Drawings;
