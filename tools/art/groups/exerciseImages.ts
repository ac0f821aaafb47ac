import {
  coin,
  cream,
  emoji,
  fit,
  flat,
  gradient,
  inset,
  linear,
  owlHead,
  panel,
  put,
  rays,
  rimmedPlate,
  sign,
  stamp,
  star,
  stone,
  svg,
  titlePlate,
  toolButton,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const heading =
  (text: string, contour: string): Drawing =>
  ({ width, height }) =>
    words(text, {
      size: Math.min(height * 0.68, width / (text.length + 0.6)),
      colour: '#fffbe6',
      contour,
      spacing: height * 0.04,
    });

/** "回答正确" and the like, beside a tick. */
const verdict =
  (text: string, colour: string): Drawing =>
  ({ height }) =>
    words(text, { size: height * 0.82, colour });

/** A problem's result as a tile; its number lies on it. */
const resultTile =
  (paper: string, line: string): Drawing =>
  (size) =>
    put({
      x: 0,
      y: 0,
      ...size,
      style: `box-sizing:border-box;border:5px solid ${line};border-radius:${size.width * 0.24}px;background:${paper}`,
    });

/** The panel of the problem: a pad with a coloured head where the number plate hangs. */
const pad: Drawing = panel({ paper: 'linear-gradient(#ffe8b6 0 130px,#fff7e1 130px)', rim: 16, round: 60 });

const switching =
  (colour: 1 | -1): Drawing =>
  (size) =>
    inset(
      { x: size.width * 0.02, y: size.height * 0.02, width: size.width * 0.66, height: size.width * 0.66 },
      stone(colour),
    ) +
    inset(
      { x: size.width * 0.5, y: size.height * 0.5, width: size.width * 0.48, height: size.width * 0.48 },
      stone(colour === 1 ? -1 : 1),
    );

const tryOut =
  (end: boolean): Drawing =>
  (size) =>
    inset({ x: size.width * 0.02, y: size.height * 0.1, width: size.width * 0.6, height: size.width * 0.6 }, stone(1)) +
    (end
      ? inset({ x: size.width * 0.42, y: size.height * 0.34, width: size.width * 0.6, height: size.width * 0.6 }, () =>
          sign('cross', { colour: '#ff5a45', shadow: '#fff', weight: 6 }),
        )
      : emoji('magnifying-glass-tilted-left', {
          x: size.width * 0.36,
          y: size.height * 0.3,
          width: size.width * 0.66,
          height: size.width * 0.66,
        }));

const undo: Drawing = () =>
  svg(
    '0 0 100 100',
    '<path d="M30 18L12 38L30 58M14 38H62A21 21 0 0 1 62 82H40" fill="none" stroke="#9b4d0b" stroke-opacity=".5" stroke-width="15" stroke-linecap="round" stroke-linejoin="round" transform="translate(0 5)"/><path d="M30 18L12 38L30 58M14 38H62A21 21 0 0 1 62 82H40" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>',
  );

const tool = (name: string, picture: string | Drawing, colour: Colour = 'orange', disabled = false) =>
  toolButton(name, picture, { colour, disabled });

export default {
  answer: tool('答案', 'light-bulb', 'green'),
  answer_gray: tool('答案', 'light-bulb', 'green', true),
  back: tool('悔棋', undo, 'orange'),
  back_gray: tool('悔棋', undo, 'orange', true),
  badge_bg: rimmedPlate('red', 4, '50%'),
  big_coin: coin(),
  cancel_favorite: tool('已收藏', star(), 'pink'),
  cancel_shixia: tool('退出试下', tryOut(true), 'blue'),
  coin_title: heading('恭喜获得', '#e8700c'),
  conten_bg: flat('box-sizing:border-box;border:5px dashed #f0b45c;border-radius:44px;background:#ffedc4'),
  copy: tool('复制', 'clipboard', 'purple'),
  err_text: verdict('回答错误', '#e03a26'),
  error_serial: resultTile('#ffe6cf', '#ff9a4d'),
  errors_btn: tool('错题本', 'notebook-with-decorative-cover', 'red'),
  favorite: tool('收藏', star({ colour: 'grey' }), 'pink'),
  /** The result screen turns it by 70 degrees. */
  gxgg: stamp('恭喜过关', { turn: -84 }),
  help: tool('求助', 'raised-hand', 'blue'),
  ligh1: rays(),
  lin: ({ width, height }) => {
    const metal = linear(
      [
        [0, '#fff3d2'],
        [0.45, '#f2b25a'],
        [1, '#b56a1e'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    );
    return put(
      { x: 0, y: 0, width, height },
      svg(
        '0 0 47 223',
        `<defs>${metal.defs}</defs><circle cx="23.500" cy="23" r="14" fill="#8a4d1c"/><circle cx="23.500" cy="200" r="14" fill="#8a4d1c"/><rect x="11" y="14" width="25" height="195" rx="12.500" fill="${metal.fill}" stroke="#9b5a1c" stroke-width="3"/>`,
      ),
    );
  },
  operate_bg: panel({ rim: 16, round: 60 }),
  operate_bg_phone: panel({ rim: 16, round: 60 }),
  remark_bg: titlePlate({ colour: 'honey' }),
  right_serial: resultTile('#e4f8d2', '#7ecb4d'),
  shixia: tool('试下', tryOut(false), 'blue'),
  small_coin: coin(),
  star1: star(),
  star2: star({ colour: 'blue' }),
  star3: star({ colour: 'grey' }),
  star_cg: (size) => inset(fit(size, 1, 0), star()),
  suc_icon: verdict('回答正确', '#2f9a2c'),
  switch_black: tool('换色', switching(1), 'teal'),
  switch_gray: tool('换色', switching(1), 'teal', true),
  switch_white: tool('换色', switching(-1), 'teal'),
  teacher_video: tool('讲解', owlHead(), 'green'),
  title_1: titlePlate({ colour: 'honey' }),
  tm_bg: pad,
  tm_bg_phone: pad,
  tm_num: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `border-radius:${height / 2}px;background:${gradient('orange')};box-shadow:inset 0 0 0 5px ${cream}`,
    }),
  victory_title: heading('闯关成功', '#a3240f'),
  ygg: stamp('已过关', { colour: '#2f9a3c' }),
} satisfies Drawings;
