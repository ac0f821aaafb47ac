import {
  button,
  cream,
  emoji,
  field,
  fit,
  gradient,
  hills,
  icon,
  inset,
  layers,
  marker,
  panel,
  put,
  sign,
  sky,
  sparkles,
  stone,
  svg,
  tab,
  titlePlate,
  tones,
  warmLand,
  words,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const glyph =
  (text: string): Drawing =>
  ({ height }) =>
    words(text, { size: height * 0.78, colour: '#fff', shadow: '#00000040' });
const line =
  (body: string): Drawing =>
  () =>
    svg(
      '0 0 100 100',
      `<g fill="none" stroke="#fff" stroke-width="11" stroke-linejoin="round" stroke-linecap="round">${body}</g>`,
    );
const pair =
  (first: 1 | -1): Drawing =>
  ({ width }) =>
    inset({ x: 0, y: 0, width: width * 0.72, height: width * 0.72 }, stone(first)) +
    inset({ x: width * 0.48, y: width * 0.48, width: width * 0.52, height: width * 0.52 }, stone(first === 1 ? -1 : 1));

/** The tools of the teacher's column, in their order. */
const tools: Record<string, Drawing> = {
  numbers: ({ width }) => inset({ x: 0, y: 0, width, height: width }, layers(stone(1), glyph('1'))),
  clear: icon('broom'),
  blackFirst: pair(1),
  whiteFirst: pair(-1),
  white: stone(-1),
  black: stone(1),
  digits: glyph('12'),
  letters: line(
    '<path d="M6 82L27 18L48 82M14 62H40M62 18V82H78Q94 82 94 65Q94 49 76 49H62M76 49Q90 47 90 33Q90 18 75 18H62"/>',
  ),
  circle: line('<circle cx="50" cy="50" r="34"/>'),
  square: line('<rect x="18" y="18" width="64" height="64" rx="4"/>'),
  triangle: line('<path d="M50 14L88 82H12Z"/>'),
  pen: icon('pencil'),
  ruler: icon('triangular-ruler'),
  size: line('<path d="M14 14H86V86H14ZM38 14V86M62 14V86M14 38H86M14 62H86" stroke-width="8"/>'),
};
const tool = (picture: Drawing, state: '' | '_on' | '_off'): Drawing =>
  button({
    colour: state === '_on' ? 'orange' : 'teal',
    disabled: state === '_off',
    round: 0.26,
    extra: (face) =>
      put(
        {
          x: face.width * 0.2,
          y: face.height * 0.17,
          width: face.width * 0.6,
          height: face.width * 0.6,
          style: state === '_off' ? 'filter:grayscale(1) opacity(.6)' : '',
        },
        picture({ width: face.width * 0.6, height: face.width * 0.6 }),
      ),
  });

export default {
  bg: layers(
    sky({ top: '#123a6e', bottom: '#2f7fb8' }),
    sparkles(
      [
        [0.06, 0.08, 0.007],
        [0.28, 0.05, 0.005],
        [0.52, 0.1, 0.007],
        [0.77, 0.05, 0.006],
        [0.94, 0.11, 0.006],
      ],
      '#cfe9ff',
    ),
    hills([0.72, 0.64, 0.7, 0.62, 0.69, 0.65], '#2a6fa6', '#235f94'),
    hills([0.88, 0.82, 0.86, 0.9, 0.83, 0.86], '#1f588c', '#184876'),
  ),
  listBg: warmLand(
    [
      ['school', 0.1, 0.67, 0.2],
      ['evergreen-tree', 0.2, 0.67, 0.14],
      ['deciduous-tree', 0.92, 0.67, 0.18],
    ],
    { shift: 3 },
  ),
  toolButton: button({ colour: 'green' }),
  ...Object.fromEntries(
    Object.entries(tools).flatMap(([key, picture]) =>
      (['', '_on', '_off'] as const).map((state) => [`tool_${key}${state}`, tool(picture, state)]),
    ),
  ),
  scrollBg: marker('blue'),
  roomButton: button(),
  waitCard: ({ width, height }) =>
    panel({ paper: '#2b6149', rim: 20, round: 60 })({ width, height }) +
    emoji('hourglass-not-done', { x: width * 0.83, y: height * 0.58, width: 130, height: 130, turn: 12 }),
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
  menuButton: button(),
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
  cardBand: field({ round: 0.2, thick: 8, line: '#f0be76' }),
  liveIcon: icon('video-camera'),
  clock: icon('alarm-clock'),
  photoLabel: layers(marker('orange'), ({ height }) =>
    words('主讲老师', { size: height * 0.62, shadow: tones.orange.deep }),
  ),
  lock: icon('locked'),
  choiceOn: tab({ chosen: true }),
  choice: tab(),
} satisfies Drawings;
