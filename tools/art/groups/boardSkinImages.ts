import { dice, flat, layers, put, stone, svg, wood, type Drawing, type Drawings } from '../kit/index.ts';

/** A board's ground with a soft rim; the grid is laid over it in dark brown, so that every skin stays light. */
const ground =
  (light: string, dark: string, pattern: Drawing, rim = '#00000014'): Drawing =>
  (size) =>
    put(
      { x: 0, y: 0, ...size, style: `overflow:hidden;background:radial-gradient(circle at 40% 30%,${light},${dark})` },
      pattern(size) + put({ x: 0, y: 0, ...size, style: `box-shadow:inset 0 0 0 14px ${rim},inset 0 0 60px ${rim}` }),
    );

const scattered =
  (count: number, seed: number, body: (roll: () => number, index: number) => string): Drawing =>
  () => {
    const roll = dice(seed);
    return svg('0 0 1200 1200', Array.from({ length: count }, (_, index) => body(roll, index)).join(''));
  };

const bamboo = scattered(13, 2, (roll, i) => {
  const x = i * 94;
  const knots = [0, 1, 2]
    .map(
      (k) =>
        `<path d="M${x + 4} ${(k * 430 + roll() * 300) % 1180}h86" stroke="#5c8f35" stroke-opacity=".35" stroke-width="7" stroke-linecap="round"/>`,
    )
    .join('');
  return `<rect x="${x}" width="92" height="1200" fill="${i % 2 ? '#ffffff' : '#4f8a2c'}" fill-opacity=".09"/><path d="M${x + 22} 0V1200" stroke="#fff" stroke-opacity=".22" stroke-width="9"/>${knots}`;
});
const mist = scattered(14, 5, (roll) => {
  const [x, y, w] = [roll() * 1200, roll() * 1200, 260 + roll() * 420];
  return `<path d="M${x - w / 2} ${y}Q${x - w / 4} ${y - 90} ${x} ${y}T${x + w / 2} ${y}" fill="none" stroke="${roll() > 0.5 ? '#ffffff' : '#8e7fc4'}" stroke-opacity=".26" stroke-width="${20 + roll() * 40}" stroke-linecap="round"/>`;
});
const veins = scattered(16, 9, (roll) => {
  const [x, y] = [roll() * 1200, roll() * 1200];
  return `<path d="M${x} ${y}q${roll() * 300 - 100} ${roll() * 200 - 60} ${roll() * 520 - 120} ${roll() * 480 - 200}" fill="none" stroke="${roll() > 0.4 ? '#ffffff' : '#4fa383'}" stroke-opacity=".3" stroke-width="${6 + roll() * 22}" stroke-linecap="round"/>`;
});
const confetti = scattered(30, 14, (roll, i) => {
  const [x, y, r] = [roll() * 1200, roll() * 1200, 18 + roll() * 30];
  return i % 2
    ? `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" fill-opacity=".3"/>`
    : `<path transform="translate(${x} ${y}) scale(${r / 30})" d="M0 -30L9 -10L30 -8L14 7L19 28L0 17L-19 28L-14 7L-30 -8L-9 -10Z" fill="#ff9f43" fill-opacity=".28"/>`;
});
const crowns = scattered(
  25,
  3,
  (_, i) =>
    `<path transform="translate(${120 + (i % 5) * 240} ${120 + Math.floor(i / 5) * 240})" d="M-46 30L-54 -24L-24 4L0 -38L24 4L54 -24L46 30Z" fill="#c98a1a" fill-opacity=".16"/>`,
);
const daisy = (x: number, y: number, r: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${r / 50})">${[0, 45, 90, 135, 180, 225, 270, 315].map((a) => `<ellipse cx="0" cy="-31" rx="13" ry="22" fill="#fff" fill-opacity=".85" transform="rotate(${a})"/>`).join('')}<circle r="14" fill="#ffc531"/></g>`;
const daisies = scattered(20, 11, (roll) =>
  daisy(roll() * 1200, roll() * 1200, 34 + roll() * 40, roll() * 90).replace('<g ', '<g opacity=".55" '),
);

const face = (eyes: string, blush: string) =>
  `<ellipse cx="38" cy="50" rx="4.500" ry="6.500" fill="${eyes}"/><ellipse cx="62" cy="50" rx="4.500" ry="6.500" fill="${eyes}"/><path d="M43 62Q50 69 57 62" fill="none" stroke="${eyes}" stroke-width="3.600" stroke-linecap="round"/><circle cx="28" cy="61" r="6" fill="${blush}" fill-opacity=".75"/><circle cx="72" cy="61" r="6" fill="${blush}" fill-opacity=".75"/>`;
const crownMark = (fill: string) =>
  `<path d="M30 64L25 37L40 50L50 30L60 50L75 37L70 64Z" fill="${fill}" stroke="${fill}" stroke-width="3" stroke-linejoin="round"/>`;
const marked = (base: Drawing, mark: string): Drawing => layers(base, () => svg('0 0 100 100', mark));

const matt =
  (fill: string, rim: string): Drawing =>
  () =>
    svg(
      '0 0 100 100',
      `<ellipse cx="52" cy="54" rx="45" ry="44" fill="#3a1d00" fill-opacity=".3"/><circle cx="50" cy="48" r="46" fill="${rim}"/><circle cx="50" cy="47" r="42" fill="${fill}"/>`,
    );

/** A patch of a board's colour with a soft edge. */
const patch = (colour: string): Drawing =>
  flat(`border-radius:50%;background:radial-gradient(circle,${colour} 62%,${colour}00 71%)`);

export default {
  board0: layers(
    wood(['#f3cb88', '#e0a758'], { seed: 6 }),
    flat('box-shadow:inset 0 0 0 14px #8a50141f,inset 0 0 60px #8a501430'),
  ),
  board1: ground('#d7eda4', '#a7cf6f', bamboo, '#3d6b1c22'),
  board2: ground('#efe6ff', '#c3b5ea', mist, '#4a388822'),
  board3: ground('#efdcb8', '#e3cb9f', () => ''),
  board4: ground('#d9f5e6', '#a3dac0', veins, '#1c6b4a22'),
  board5: ground('#fff0a6', '#ffd266', confetti, '#d9780a2a'),
  board6: ground('#fff3cd', '#f3d592', crowns, '#a8700c30'),
  board7: ground('#e3f5c9', '#bfe39b', daisies, '#4f8a2c22'),
  black0: stone(1),
  white0: stone(-1),
  black1: stone(1, { tint: ['#5fae8b', '#12573f', '#04261a'] }),
  white1: stone(-1, { tint: ['#ffffff', '#e2f6ea', '#9fcfb6'] }),
  black3: matt('#3a3a3f', '#232327'),
  white3: matt('#faf8f3', '#d6d1c6'),
  black5: marked(stone(1, { tint: ['#6d7390', '#353a52', '#171a2b'] }), face('#ffffff', '#ff8fa3')),
  white5: marked(stone(-1), face('#4a2a16', '#ff9fb0')),
  black6: marked(stone(1), crownMark('#ffc93c')),
  white6: marked(stone(-1), crownMark('#eda219')),
  black7: marked(stone(1), daisy(50, 48, 25, 0).replaceAll('fill="#fff"', 'fill="#a99ac9"')),
  white7: marked(
    stone(-1, { tint: ['#ffffff', '#fff3f7', '#e6b9c8'] }),
    daisy(50, 48, 34, 0).replaceAll('#fff"', '#ff9dbb"'),
  ),
  mask0: patch('#eabb73'),
  mask1: patch('#c1df89'),
  mask2: patch('#dacff5'),
  mask3: patch('#e9d4ac'),
  mask4: patch('#bfe8d4'),
  mask5: patch('#ffe188'),
  mask6: patch('#fae4b2'),
  mask7: patch('#d2ecb0'),
  lastpos: () => svg('0 0 64 64', '<circle cx="32" cy="32" r="19" fill="none" stroke="#fff" stroke-width="10"/>'),
} satisfies Drawings;
