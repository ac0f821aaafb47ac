import { dice, emoji, inset, linear, owl, put, svg, type Drawing, type Drawings } from '../kit/index.ts';

/** The whole landscape is one drawing, 9986 wide; each picture cuts out its part. */
const total = 9986;

/** Where the markers of the levels 1 to 20 stand: top, left. */
const markers: [top: number, left: number][] = [
  [700, 240],
  [570, 880],
  [970, 1500],
  [220, 1500],
  [1250, 2200],
  [270, 2800],
  [1200, 3400],
  [120, 4000],
  [1300, 4300],
  [550, 4600],
  [900, 5170],
  [500, 6000],
  [900, 6400],
  [1300, 7000],
  [120, 7250],
  [1250, 7850],
  [350, 8370],
  [250, 8900],
  [800, 8900],
  [370, 9550],
];
const feet = markers.map(([top, left]) => ({ x: left + 165, y: Math.min(top + 235, 1520) }));

/** Dr. Owl's school, where the road begins: to the left of the first picture. */
const school = { x: -760, y: 900 };

/** A smooth road through the markers, as cubic curves. */
const road = feet
  .map((point, i) => {
    if (!i)
      return `M${school.x} ${school.y + 40}C${school.x + 330} ${school.y + 190} ${point.x - 420} ${point.y + 130} ${point.x} ${point.y}`;
    const [before, from, after] = [feet[i - 2] ?? feet[i - 1], feet[i - 1], feet[i + 1] ?? point] as [
      typeof point,
      typeof point,
      typeof point,
    ];
    return `C${from.x + (point.x - before.x) / 6} ${from.y + (point.y - before.y) / 6} ${point.x - (after.x - from.x) / 6} ${point.y - (after.y - from.y) / 6} ${point.x} ${point.y}`;
  })
  .join('');

interface Zone {
  until: number;
  ground: string;
  /** what grows in groups, and what stands alone */
  trees: string[];
  singles: string[];
}
const zones: Zone[] = [
  {
    until: 2150,
    ground: '#abdd76',
    trees: ['deciduous-tree'],
    singles: ['tulip', 'sunflower', 'house-with-garden', 'ewe'],
  },
  { until: 4130, ground: '#8bd083', trees: ['evergreen-tree'], singles: ['mushroom', 'rock', 'deer', 'rabbit'] },
  { until: 6250, ground: '#ffe7a9', trees: ['palm-tree'], singles: ['spiral-shell', 'crab', 'hut', 'turtle'] },
  { until: 8250, ground: '#ffd191', trees: ['cactus'], singles: ['camel', 'rock', 'hedgehog'] },
  {
    until: total + 400,
    ground: '#e3f1ff',
    trees: ['evergreen-tree'],
    singles: ['snowman', 'penguin', 'snow-capped-mountain'],
  },
];
const zoneAt = (x: number): Zone => zones.find(({ until }) => x < until) ?? zones[0]!;

/** Each land lies on the one before it like cut paper, with a wavy edge and a paler hem. */
const lands = zones
  .slice(1)
  .map(({ ground }, i) => {
    const border = zones[i]!.until;
    const edge = (shift: number) =>
      Array.from({ length: 42 }, (_, step) => {
        const y = -20 + step * 40;
        return `${(border + shift + 70 * Math.sin(y / 260 + i * 2) + 34 * Math.sin(y / 97 + i)).toFixed(0)} ${y}`;
      }).join('L');
    return [
      [-64, 0.38],
      [-30, 0.55],
      [0, 1],
    ]
      .map(
        ([shift = 0, opacity]) =>
          `<path d="M${edge(shift)}H${total + 900}V-20Z" fill="${ground}" fill-opacity="${opacity}"/>`,
      )
      .join('');
  })
  .join('');

const pick = (names: string[], chance: number) => names[Math.floor(chance * names.length)] ?? 'deciduous-tree';

const distance = (x: number, y: number) =>
  Math.min(...feet.map((point) => Math.hypot((point.x - x) * 0.95, point.y - 90 - y)));

/** Middle and half axes of the lakes. */
const lakes = [
  [5310, 130, 480, 260],
  [5830, 1520, 480, 230],
  [2350, 330, 300, 160],
] as const;
const inLake = (x: number, y: number) =>
  lakes.some(([cx, cy, rx, ry]) => Math.hypot((x - cx) / rx, (y - cy) / ry) < 1.15);

/** Trees and animals wherever no marker and no road needs the room. */
const scenery = (() => {
  const roll = dice(77);
  const things: { name: string; x: number; y: number; size: number }[] = [];
  const onRoad = (x: number, y: number) =>
    feet.some((b, i) => {
      const a = feet[i - 1];
      if (!a) return false;
      return Array.from({ length: 13 }, (_, k) => k / 12).some(
        (t) => Math.hypot(a.x + (b.x - a.x) * t - x, a.y + (b.y - a.y) * t - y) < 165,
      );
    });
  const isFree = (x: number, y: number, room: number) =>
    distance(x, y) > 320 &&
    !inLake(x, y) &&
    !onRoad(x, y) &&
    things.every((other) => Math.hypot(other.x - x, other.y - y) > room);
  for (let tries = 0, groups = 0; tries < 4000 && groups < 78; tries++) {
    const [x, y] = [roll() * total, 110 + roll() * 1400];
    const { trees, singles } = zoneAt(x);
    const inGroups = roll() < 0.55;
    if (!isFree(x, y, inGroups ? 290 : 230)) continue;
    groups++;
    const name = pick(inGroups ? trees : singles, roll());
    const size = (inGroups ? 150 : 105) + roll() * 60;
    things.push({ name, x, y, size });
    if (!inGroups) continue;
    for (const [side, lower, scale] of [
      [-0.62, 0.12, 0.78],
      [0.58, 0.2, 0.7],
      [1.05, -0.06, 0.56],
    ] as const)
      if (roll() < 0.75 && !onRoad(x + side * size, y) && !inLake(x + side * size, y))
        things.push({ name, x: x + side * size, y: y + lower * size, size: size * scale });
  }
  things.push(
    { name: 'sailboat', x: 5380, y: 120, size: 190 },
    { name: 'sailboat', x: 5800, y: 1480, size: 150 },
    { name: 'duck', x: 2290, y: 300, size: 100 },
    { name: 'duck', x: 2440, y: 350, size: 70 },
  );
  const before = ['deciduous-tree', 'tulip', 'sunflower', 'ewe', 'deciduous-tree', 'hibiscus', 'house-with-garden'];
  for (let tries = 0, count = 0; tries < 600 && count < 17; tries++) {
    const [x, y] = [-2120 + roll() * 2060, 90 + roll() * 1430];
    const nearRoad = x > school.x - 330 && Math.abs(y - 960) < 360;
    if (nearRoad || things.some((other) => Math.hypot(other.x - x, other.y - y) < 260)) continue;
    things.push({ name: before[count++ % before.length] ?? 'tulip', x, y, size: 110 + roll() * 100 });
  }
  return things.sort((a, b) => a.y - b.y);
})();

/** Broad soft shapes of light and shade, so that the ground has depth. */
const meadows = (() => {
  const roll = dice(5);
  return Array.from({ length: 57 }, (_, i) => {
    const [x, y, r] = [
      (i / 46) * total + roll() * 200 - (i >= 46 ? total * 1.24 : 0),
      roll() * 1600,
      190 + roll() * 330,
    ];
    return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(r * 1.5).toFixed(0)}" ry="${(r * 0.62).toFixed(0)}" fill="${i % 2 ? '#ffffff' : '#3f7d2a'}" fill-opacity="${i % 2 ? 0.17 : 0.07}"/>`;
  }).join('');
})();

const part =
  (index: number): Drawing =>
  ({ width, height }) => {
    const from = index * 2176;
    const water = linear([
      [0, '#8fdcf5'],
      [1, '#5dbde9'],
    ]);
    return (
      svg(
        `${from} 0 ${width} ${height}`,
        `<defs>${water.defs}</defs><rect x="${from}" width="${width}" height="${height}" fill="${zones[0]?.ground}"/>${lands}${meadows}
       <path d="M4870 -20C4780 240 5010 330 5330 280S5760 420 5720 180S5560 60 5600 -20Z" fill="${water.fill}" stroke="#fff4cf" stroke-width="26"/>
       <path d="M5400 1620C5380 1420 5560 1330 5800 1370S6240 1420 6260 1620Z" fill="${water.fill}" stroke="#fff4cf" stroke-width="26"/>
       <path d="M2120 380C2050 270 2210 190 2390 200S2660 250 2600 390S2220 500 2120 380Z" fill="${water.fill}" stroke="#d6f2bd" stroke-width="20"/>
       <g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="${road}" stroke="#a8722f" stroke-opacity=".35" stroke-width="104" transform="translate(0 12)"/><path d="${road}" stroke="#e9bf7c" stroke-width="100"/><path d="${road}" stroke="#fff0cd" stroke-width="80"/><path d="${road}" stroke="#e9bf7c" stroke-width="12" stroke-dasharray="2 62"/></g>`,
      ) +
      scenery
        .filter(({ x, size }) => x + size > from && x - size < from + width)
        .map(
          ({ name, x, y, size }) =>
            put({
              x: x - from - size * 0.42,
              y: y + size * 0.34,
              width: size * 0.84,
              height: size * 0.2,
              style: 'border-radius:50%;background:#2c4a1430',
            }) + emoji(name, { x: x - from - size / 2, y: y - size / 2, width: size, height: size }),
        )
        .join('') +
      (index < 0
        ? emoji('school', { x: school.x - from - 250, y: school.y - 430, width: 500, height: 500 }) +
          inset(
            { x: school.x - from + 230, y: school.y - 190, width: 250, height: 250 },
            owl({ eyes: 'happy', beak: 'open', right: 140 }),
          )
        : '')
    );
  };

export default Object.fromEntries([-1, 0, 1, 2, 3, 4].map((index) => [`land${index + 1}`, part(index)])) as Drawings;
