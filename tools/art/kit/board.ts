import { dice, inset, linear, put, radial, svg, type Drawing } from './paper.ts';

export interface BoardLook {
  lines?: number;
  /** share of the picture between its edge and the first line */
  margin?: number;
  wood?: [light: string, dark: string];
  line?: string;
  /** a wooden edge below, as if the board lay on a table */
  thick?: boolean;
  round?: number;
  /** stones by column and row, from 0 at the top left: 1 black, -1 white */
  stones?: [x: number, y: number, colour: 1 | -1][];
}

const stars: Record<number, number[]> = { 7: [3], 9: [2, 4, 6], 13: [3, 6, 9], 19: [3, 9, 15] };

/** Wood with fine grain. */
export const wood =
  ([light, dark]: [string, string] = ['#f0c27a', '#dc9f4f'], { round = 0, seed = 1 } = {}): Drawing =>
  ({ width, height }) => {
    const roll = dice(seed);
    const grain = Array.from({ length: 70 }, () => {
      const x = roll() * width;
      const bend = (roll() - 0.5) * width * 0.07;
      return `<path d="M${x} 0Q${x + bend} ${height / 2} ${x + bend * 0.3} ${height}" stroke="${roll() > 0.5 ? '#8a5014' : '#fff1cf'}" stroke-opacity="${(0.04 + roll() * 0.08).toFixed(2)}" stroke-width="${width * (0.0012 + roll() ** 3 * 0.011)}" fill="none"/>`;
    }).join('');
    return put(
      {
        x: 0,
        y: 0,
        width,
        height,
        style: `overflow:hidden;border-radius:${round}px;background:linear-gradient(135deg,${light},${dark})`,
      },
      svg(`0 0 ${width} ${height}`, grain),
    );
  };

/** A wooden board with its grid and perhaps stones. */
export const board =
  ({
    lines = 19,
    margin = 0.06,
    wood: colours,
    line = '#5b3413',
    thick = false,
    round = 0.03,
    stones = [],
  }: BoardLook = {}): Drawing =>
  ({ width, height }) => {
    const depth = thick ? height * 0.025 : 0;
    const side = Math.min(width, height - depth);
    const left = (width - side) / 2;
    const pad = side * margin;
    const step = (side - 2 * pad) / (lines - 1);
    const at = (index: number) => pad + index * step;
    const stroke = Math.max(1.2, step * 0.045);
    const path = Array.from(
      { length: lines },
      (_, i) => `M${at(0)} ${at(i)}H${at(lines - 1)}M${at(i)} ${at(0)}V${at(lines - 1)}`,
    ).join('');
    const dots = (stars[lines] ?? [])
      .flatMap((x, i, all) => all.map((y, j) => [x, y, lines !== 9 || (i !== 1) === (j !== 1)] as const))
      .filter(([, , shown]) => shown)
      .map(([x, y]) => `<circle cx="${at(x)}" cy="${at(y)}" r="${Math.max(stroke * 1.6, step * 0.1)}" fill="${line}"/>`)
      .join('');
    return (
      (thick
        ? put({
            x: left,
            y: depth,
            width: side,
            height: side,
            style: `border-radius:${side * round}px;background:linear-gradient(90deg,#b9752c,#93571b)`,
          })
        : '') +
      put(
        { x: left, y: 0, width: side, height: side },
        wood(colours, { round: side * round })({ width: side, height: side }) +
          svg(
            `0 0 ${side} ${side}`,
            `<path d="${path}" stroke="${line}" stroke-width="${stroke}" stroke-linecap="square"/>${dots}`,
          ) +
          stones
            .map(([x, y, colour]) =>
              put(
                { x: at(x) - step * 0.49, y: at(y) - step * 0.49, width: step * 0.98, height: step * 0.98 },
                stone(colour)({ width: step, height: step }),
              ),
            )
            .join(''),
      )
    );
  };

/** A glossy stone with a small shadow; fills its box. */
export const stone =
  (colour: 1 | -1, { shadow = true, tint }: { shadow?: boolean; tint?: [string, string, string] } = {}): Drawing =>
  () => {
    const [light, middle, dark] =
      tint ?? (colour === 1 ? ['#8b8f98', '#2b2d33', '#050507'] : ['#ffffff', '#f1eee8', '#b9b3a8']);
    const body = radial(
      [
        [0, light],
        [colour === 1 ? 0.35 : 0.55, middle],
        [1, dark],
      ],
      'cx=".36" cy=".3" r=".78"',
    );
    const blink = radial(
      [
        [0, '#fff', colour === 1 ? 0.75 : 0.95],
        [1, '#fff', 0],
      ],
      'cx=".5" cy=".5" r=".5"',
    );
    return svg(
      '0 0 100 100',
      `<defs>${body.defs}${blink.defs}</defs>${shadow ? '<ellipse cx="52" cy="54" rx="45" ry="44" fill="#3a1d00" fill-opacity=".35"/>' : ''}
       <circle cx="50" cy="${shadow ? 48 : 50}" r="${shadow ? 46 : 49}" fill="${body.fill}"/>
       <ellipse cx="35" cy="${shadow ? 29 : 31}" rx="17" ry="11" fill="${blink.fill}" transform="rotate(-32 35 30)"/>`,
    );
  };

/** A wooden bowl full of stones, or an empty one. */
export const bowl =
  (colour: 1 | -1 | 0): Drawing =>
  (size) => {
    const side = linear(
      [
        [0, '#c9823f'],
        [0.5, '#a35f26'],
        [1, '#6f3a12'],
      ],
      'x1="0" y1="0" x2="1" y2=".4"',
    );
    const heap = (
      colour
        ? [
            [28, 30],
            [50, 25],
            [72, 30],
            [39, 36],
            [61, 36],
            [50, 33],
          ]
        : []
    )
      .map(([x = 0, y = 0]) =>
        put(
          {
            x: ((x - 13) / 100) * size.width,
            y: ((y - 11) / 100) * size.height,
            width: size.width * 0.26,
            height: size.height * 0.22,
          },
          stone(colour || 1)(size),
        ),
      )
      .join('');
    return (
      svg(
        '0 0 100 100',
        `<ellipse cx="50" cy="92" rx="38" ry="7" fill="#3a1d00" fill-opacity=".25"/><ellipse cx="50" cy="36" rx="43.500" ry="18" fill="#5a2e0d"/>`,
      ) +
      heap +
      svg(
        '0 0 100 100',
        `<defs>${side.defs}</defs><path d="M6 36C6 72 20 94 50 94S94 72 94 36C94 46 74 53 50 53S6 46 6 36Z" fill="${side.fill}"/>
         <path d="M7 38C9 47 28 53.500 50 53.500S91 47 93 38" fill="none" stroke="#e8ab68" stroke-width="2.500" stroke-linecap="round"/>`,
      )
    );
  };

/** Bowls side by side on a swing that hangs from above the picture. They take up to `share` of its height. */
export const swing =
  (bowls: Drawing[], share = 0.66): Drawing =>
  ({ width, height }) => {
    const side = Math.min((width * 0.8) / bowls.length, height * share);
    const wide = side * (bowls.length + 0.4);
    const plank = { x: (width - wide) / 2, y: height * 0.9, width: wide, height: height * 0.08 };
    const ropes = [0.05, 0.95]
      .map((end) =>
        put({
          x: plank.x + end * plank.width - height * 0.016,
          y: 0,
          width: height * 0.032,
          height: height * 0.94,
          style: `border-radius:${height * 0.016}px;background:linear-gradient(90deg,#d79a58,#a8642a)`,
        }),
      )
      .join('');
    return (
      put({
        ...plank,
        style: `border-radius:${plank.height / 2}px;background:linear-gradient(#e2a359 35%,#a8642a);box-shadow:0 ${height * 0.012}px 0 #7a4520`,
      }) +
      bowls
        .map((bowl, index) =>
          inset(
            {
              x: width / 2 + (index - bowls.length / 2) * side,
              y: plank.y + plank.height * 0.3 - side * 0.96,
              width: side,
              height: side,
            },
            bowl,
          ),
        )
        .join('') +
      ropes
    );
  };

/** A board as an icon. */
export const miniBoard = (look: BoardLook = {}): Drawing =>
  board({
    lines: 7,
    margin: 0.12,
    thick: true,
    stones: [
      [2, 2, 1],
      [3, 3, -1],
      [4, 2, 1],
    ],
    ...look,
  });
