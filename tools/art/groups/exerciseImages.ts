import {
  coin,
  darkPlate,
  fit,
  flat,
  inset,
  keyPictures as keys,
  owl,
  panel,
  rays,
  ring,
  stamp,
  star,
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

/** A problem's result as a tile; its number lies on it. Some eyes can't tell the colours apart, so one stands on its corner. */
const resultTile =
  (paper: string, line: string, isTurned = false): Drawing =>
  () => {
    const [side, round, turn] = isTurned ? [88, 16, 45] : [111, 25, 0];
    const place = `x="${58 - side / 2}" y="${58 - side / 2}" width="${side}" height="${side}" rx="${round}"`;
    const look = `transform="rotate(${turn} 58 58)" fill="${paper}" stroke="${line}" stroke-width="5"`;
    return svg('0 0 116 116', `<rect ${place} ${look}/>`);
  };

/** The panel of the problem: a pad with a coloured head where the number plate hangs. */
const pad: Drawing = panel({ paper: 'linear-gradient(#ffe2a8 0 92px,#fff7e1 92px)', rim: 16, round: 60 });

/** The pictures of Dr. Owl lie on each other; his wings have room in all. */
const OWL = { viewBox: '-3.500 -7.400 39.200 37.700' };

const bits = ['#ff6f91', '#4aa8f0', '#5cc04a', '#ffb51f', '#ff8a3d'];

/** A ring of stars and paper bits, which grows while it flies apart. */
const cheer: Drawing = () =>
  svg(
    '-100 -100 200 200',
    Array.from({ length: 20 }, (_, i) => {
      const place = `rotate(${i * 18}) translate(0 ${i % 2 ? -66 : -87})`;
      if (i % 4 === 0)
        return `<path transform="${place} scale(1.250)" d="M0 -10L2.900 -3.700L9.800 -3L4.700 1.700L6.100 8.500L0 5L-6.100 8.500L-4.700 1.700L-9.800 -3L-2.900 -3.700Z" fill="#ffc21f" stroke="#e08a0c" stroke-width="1.200" stroke-linejoin="round"/>`;
      const colour = bits[i % bits.length];
      return i % 2
        ? `<rect transform="${place} rotate(${i * 40})" x="-3.500" y="-6.500" width="7" height="13" rx="2.500" fill="${colour}"/>`
        : `<circle transform="${place}" r="5" fill="${colour}"/>`;
    }).join(''),
  );

const tool = (name: string, picture: string | Drawing, colour: Colour = 'orange', disabled = false) =>
  toolButton(name, picture, { colour, disabled });

export default {
  answer: tool('答案', keys.bulb, 'purple'),
  answer_gray: tool('答案', keys.bulb, 'purple', true),
  back: tool('悔棋', keys.takeBack, 'orange'),
  back_gray: tool('悔棋', keys.takeBack, 'orange', true),
  badge_bg: darkPlate('#d63a28', '#b02418', 4),
  big_coin: coin(),
  cancel_favorite: tool('已收藏', keys.favourite(true), 'pink'),
  cancel_shixia: tool('退出试下', keys.tryOut(true), 'blue'),
  cheer,
  coin_title: heading('恭喜获得', '#e8700c'),
  conten_bg: flat('box-sizing:border-box;border:5px dashed #f0b45c;border-radius:44px;background:#ffedc4'),
  copy: tool('复制', keys.notes, 'purple'),
  err_text: verdict('回答错误', '#b8230f'),
  error_serial: resultTile('#ffe6cf', '#ff9a4d', true),
  errors_btn: tool('错题本', keys.corrections, 'red'),
  favorite: tool('收藏', keys.favourite(false), 'pink'),
  /** The result screen turns it by 70 degrees. */
  gxgg: stamp('恭喜过关', { turn: -84 }),
  help: tool('求助', keys.hand, 'blue'),
  ligh1: rays(),
  lin: ring,
  operate_bg: panel({ rim: 16, round: 60 }),
  operate_bg_phone: panel({ rim: 16, round: 60 }),
  owl_asks: owl({ ...OWL, parts: ['head'], beak: 'open' }),
  owl_body: owl({ ...OWL, parts: ['feet', 'body'], right: 84 }),
  owl_glad: owl({ ...OWL, eyes: 'happy', beak: 'open', left: 146, right: 146 }),
  owl_thinks: owl({ ...OWL, parts: ['head'], eyes: 'think' }),
  remark_bg: titlePlate({ colour: 'honey' }),
  right_serial: resultTile('#e4f8d2', '#7ecb4d'),
  shixia: tool('试下', keys.tryOut(false), 'blue'),
  small_coin: coin(),
  star1: star(),
  star2: star({ colour: 'blue' }),
  star3: () =>
    svg(
      '0 0 100 97',
      '<path d="M50 6L63 33L93 37L71 58L76 88L50 74L24 88L29 58L7 37L37 33Z" fill="#f3dcae" stroke="#d3a560" stroke-width="7" stroke-linejoin="round"/>',
    ),
  star_cg: (size) => inset(fit(size, 1, 0), star()),
  suc_icon: verdict('回答正确', '#1c741a'),
  switch_black: tool('换色', keys.changeColour(1), 'teal'),
  switch_gray: tool('换色', keys.changeColour(1), 'teal', true),
  switch_white: tool('换色', keys.changeColour(-1), 'teal'),
  teacher_video: tool('讲解', keys.lesson, 'green'),
  title_1: titlePlate({ colour: 'honey' }),
  tm_bg: pad,
  tm_bg_phone: pad,
  tm_num: darkPlate('#c4620f', '#a8480a', 5),
  victory_title: heading('闯关成功', '#a3240f'),
  ygg: stamp('已过关', { colour: '#2f9a3c' }),
} satisfies Drawings;
