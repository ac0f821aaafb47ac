import {
  button,
  clouds,
  cream,
  darkBrown,
  darkPlate,
  distant,
  emoji,
  fit,
  flat,
  gradient,
  growing,
  icon,
  inset,
  layers,
  linedPlate,
  meadowLand,
  owl,
  panel,
  put,
  sign,
  stone,
  svg,
  titlePlate,
  tones,
  sunnyMeadow,
  words,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** In one colour, since the app gives it that of the key's words. */
const line =
  (body: string): Drawing =>
  () =>
    svg(
      '0 0 100 100',
      `<g fill="none" stroke="${darkBrown}" stroke-width="11" stroke-linejoin="round" stroke-linecap="round">${body}</g>`,
    );
const pair =
  (first: 1 | -1): Drawing =>
  ({ width }) =>
    inset({ x: 0, y: 0, width: width * 0.72, height: width * 0.72 }, stone(first)) +
    inset({ x: width * 0.48, y: width * 0.48, width: width * 0.52, height: width * 0.52 }, stone(first === 1 ? -1 : 1));

/** A school's slate, wiped with a cloth, and chalk on the ledge below. */
const slate: Drawing = ({ width, height }) => {
  const ledge = width * 0.032;
  const stick = (x: number, colour: string) =>
    `<rect x="${width * x}" y="${height - ledge * 1.12}" width="${width * 0.05}" height="${ledge * 0.46}" rx="${ledge * 0.18}" fill="${colour}"/>`;
  const wipe = (path: string) =>
    `<path d="${path}" fill="none" stroke="#fff" stroke-opacity=".06" stroke-width="${width * 0.06}" stroke-linecap="round" style="filter:blur(${width * 0.012}px)"/>`;
  return svg(
    `0 0 ${width} ${height}`,
    `<rect width="${width}" height="${height}" fill="#2b6149"/>
     ${wipe(`M${width * 0.08} ${height * 0.8}Q${width * 0.3} ${height * 0.5} ${width * 0.5} ${height * 0.66}`)}
     ${wipe(`M${width * 0.52} ${height * 0.36}Q${width * 0.72} ${height * 0.1} ${width * 0.94} ${height * 0.22}`)}
     ${wipe(`M${width * 0.62} ${height * 0.78}Q${width * 0.8} ${height * 0.6} ${width * 0.96} ${height * 0.7}`)}
     <rect y="${height - ledge}" width="${width}" height="${ledge}" fill="#d0904c"/>
     <rect y="${height - ledge * 0.5}" width="${width}" height="${ledge * 0.5}" fill="#b3733a"/>
     ${stick(0.79, '#fff')}${stick(0.85, '#ffe27a')}${stick(0.91, '#ffb9cb')}`,
  );
};

export default {
  /** On a phone the land shows in two strips beside the board, and on a tablet above and below it. */
  bg: layers(
    meadowLand(),
    clouds([
      [0.01, 0.31, 0.1],
      [0.59, 0.25, 0.08],
    ]),
    distant(
      growing([
        ['school', 0.045, 0.6, 0.13],
        ['deciduous-tree', 0.1, 0.61, 0.1],
        ['evergreen-tree', 0.6, 0.59, 0.1],
        ['deciduous-tree', 0.635, 0.6, 0.08],
      ]),
    ),
    // A light haze, so that the board stands out.
    flat('background:#ffffff40'),
  ),
  listBg: sunnyMeadow({
    titles: 'brown',
    far: [
      ['school', 0.045, 0.6, 0.22],
      ['deciduous-tree', 0.955, 0.6, 0.22],
    ],
  }),
  tool_numbers: layers(stone(1), ({ height }) => words('1', { size: height * 0.66 })),
  tool_clear: icon('broom'),
  tool_blackFirst: pair(1),
  tool_whiteFirst: pair(-1),
  tool_white: stone(-1),
  tool_black: stone(1),
  tool_digits: line('<path d="M10 34L26 20V80M50 36Q52 19 69 19Q87 19 87 36Q87 48 70 60L50 80H90"/>'),
  tool_letters: line(
    '<path d="M6 82L27 18L48 82M14 62H40M62 18V82H78Q94 82 94 65Q94 49 76 49H62M76 49Q90 47 90 33Q90 18 75 18H62"/>',
  ),
  tool_circle: line('<circle cx="50" cy="50" r="34"/>'),
  tool_square: line('<rect x="18" y="18" width="64" height="64" rx="4"/>'),
  tool_triangle: line('<path d="M50 14L88 82H12Z"/>'),
  tool_pen: icon('pencil'),
  tool_ruler: line('<path d="M8 30H92V70H8ZM29 30V46M50 30V52M71 30V46" stroke-width="9"/>'),
  tool_size: line('<path d="M14 14H86V86H14ZM38 14V86M62 14V86M14 38H86M14 62H86" stroke-width="8"/>'),
  scrollBg: flat(`border-radius:30px;background:linear-gradient(#4b96e6,#2268b8 70%)`),
  slate,
  waitCard: (size) =>
    panel({ rim: 20, round: 60, extra: slate })(size) +
    inset(
      { x: size.width * 0.72, y: size.height * 0.39, width: size.width * 0.24, height: size.height * 0.45 },
      owl({ left: 20, right: 60, holds: 'hourglass-not-done' }),
    ),
  creator_icon: icon('crown'),
  speak_right: ({ width, height }) =>
    emoji('studio-microphone', { x: (width - height) / 2, y: 0, width: height, height }),
  put_right: (size) => inset(fit(size), stone(1)),
  handup: icon('raised-hand'),
  icon_js: (size) =>
    put(
      {
        x: 0,
        y: 0,
        ...size,
        style: `border-radius:50%;background:${gradient('red')};box-shadow:inset 0 0 0 3px ${cream}`,
      },
      words('师', { size: size.height * 0.56, shadow: tones.red.deep }),
    ),
  dialog: panel(),
  dialogTitle: titlePlate({ colour: 'honey' }),
  menu: panel(),
  refresh: button({
    colour: 'green',
    extra: (face) =>
      put(
        { x: face.width * 0.16, y: face.height * 0.12, width: face.width * 0.68, height: face.width * 0.68 },
        sign('refresh', { shadow: tones.green.deep }),
      ),
  }),
  playback: ({ width, height }) =>
    emoji('clapper-board', { x: width * 0.2, y: 0, width: width * 0.6, height: width * 0.6 }) +
    put(
      { x: 0, y: height * 0.68, width, height: height * 0.32 },
      words('回放', { size: height * 0.28, colour: '#fffbe9', contour: '#9b4d0b' }),
    ),
  liveIcon: icon('video-camera'),
  clock: icon('alarm-clock'),
  photoLabel: layers(darkPlate('#c2600f', '#a84e08', 3), ({ height }) => words('主讲老师', { size: height * 0.62 })),
  lock: icon('locked'),
  choiceOn: darkPlate('#bd5a0d', '#a04a08', 5),
  choice: linedPlate('linear-gradient(#fffef9,#ffefcf)', '#dd9a45', 5, '999px'),
} satisfies Drawings;
