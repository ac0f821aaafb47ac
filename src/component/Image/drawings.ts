/** What lies on a board, and what signs mean, drawn plainly: a game goes on without its pictures. */

const square = (side: number, content: string) => `<svg viewBox="0 0 ${side} ${side}">${content}</svg>`;

const disc = (fill: string) => `<circle cx="12" cy="12" r="11" fill="${fill}"/>`;

const stone = (light: string, dark: string) =>
  square(
    24,
    `<radialGradient id="a" cx=".35" cy=".3" r=".75"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/>` +
      `</radialGradient>${disc('url(#a)')}`,
  );

const stroke = (colour: string, path: string, width = 3.4) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;

const flag = (colour: string, path: string) => square(24, stroke(colour, path));

/** A round key with its sign. */
const key = (path: string) => square(24, disc('#b8600f') + stroke('white', path, 2));

/** A tool that has colours of its own needs a rim: when it is chosen, its key is as dark. */
const text = (words: string, rim = 0) =>
  square(
    24,
    '<text x="12" y="17.5" font-size="15" font-weight="bold" text-anchor="middle" fill="#781600" stroke="white" ' +
      `stroke-width="${rim}" paint-order="stroke">${words}</text>`,
  );

/** Where a board goes on, its lines run out into the open. */
function lines(count: number, [left, top, right, bottom] = [true, true, true, true]): string {
  const end = count - 1;
  const path = Array.from({ length: count }, (_, at) => {
    const isInside = at > 0 && at < end;
    const upright = isInside || (at ? right : left) ? `M${at} 0V${end}` : '';
    return upright + (isInside || (at ? bottom : top) ? `M0 ${at}H${end}` : '');
  });
  return square(end, stroke('#4a2a10', path.join(''), 0.07));
}

const ring = 'M12 4a8 8 0 1 0 .01 0z';
const triangle = 'M12 4L21 19H3z';
const box = 'M4 4H20V20H4z';
const cross = 'M7 7L17 17M7 17L17 7';
const tick = 'M5 12L10 17L19 7';
const bubble = 'M6 7H18V15H11L8 18V15H6z';
const [left, right, up, down] = ['M14 7L9 12L14 17', 'M10 7L15 12L10 17', 'M7 14L12 9L17 14', 'M7 10L12 15L17 10'];
const [black, white] = [stone('#77777f', '#0b0b0e'), stone('#ffffff', '#cfc8ba')];

/** By the pictures' folders and names. */
export const drawings: [RegExp, string][] = [
  [/(boardSkins\/black\d|black_|tool_black|xhq)$/, black],
  [/(boardSkins\/white\d|white_|tool_white|xbq)$/, white],
  [/(\/x_|grid)7$/, lines(7)],
  [/(\/x_|grid)9$/, lines(9)],
  [/(\/x_|grid)13$/, lines(13)],
  [/(\/x_|grid)19$/, lines(19)],
  [/x_qipan_zs$/, lines(13, [true, true, false, false])],
  [/x_qipan_ys$/, lines(13, [false, true, true, false])],
  [/x_qipan_zx$/, lines(13, [true, false, false, true])],
  [/x_qipan_yx$/, lines(13, [false, false, true, true])],
  [/forbid$/, flag('#d5301c', `${ring}M7 7L17 17`)],
  [/mask0$/, square(24, disc('#e8b870'))],
  [/x_mark_bg_img$/, square(24, disc('#8a5524'))],
  [/x_cha_hao$/, flag('#ee3a2a', cross)],
  [/x_duigou$/, flag('#35b02c', tick)],
  [/(x_qizi_bs|tool_triangle)$/, flag('white', triangle)],
  [/(x_qizi_by|tool_circle|lastpos)$/, flag('white', ring)],
  [/(x_qizi_bz|tool_square)$/, flag('white', box)],
  [/x_qizi_hq$/, flag('#ee3a2a', ring)],
  [/x_san_jiao$/, flag('#ee3a2a', triangle)],
  [/yuan$/, flag('#ff7a1a', ring)],
  [/sliderThumb$/, square(24, disc('#f7862a'))],
  [/(common\/back\w+|(room|setting|noviceBattle)\/back|backArrow|fanhui|slideLeft|room\/zuo)$/, key(left)],
  [/(slideRight|room\/you)$/, key(right)],
  [/(phoneUp|room\/shang)$/, key(up)],
  [/(phoneDown|room\/xia)$/, key(down)],
  [/(close(_btn)?|chahao)$/, key(cross)],
  [/(gou|fangwudian|[tT]ick|tick_\d+_\d+)$/, key(tick)],
  [/(chatIcon|shop\/cv|saoma)$/, key(bubble)],
  [/(refreshI?|video\/replay)$/, key('M17 9a6 6 0 1 0 1 4M18 5V10H13')],
  [/tjhy$/, key('M10 6a4.5 4.5 0 1 0 .01 0zM14 14L18 18')],
  [/(settingBtn|race\/menu)$/, key('M7 8H17M7 12H17M7 16H17')],
  [/modify$/, key('M7 17L8 13L15 6L18 9L11 16z')],
  [/tool_blackFirst$/, text('黑', 1.6)],
  [/tool_whiteFirst$/, text('白', 1.6)],
  [/tool_clear$/, text('清')],
  [/tool_numbers$/, text('1', 1.6)],
  [/tool_digits$/, text('12')],
  [/tool_letters$/, text('AB')],
  [/tool_pen$/, text('笔', 1.6)],
  [/tool_ruler$/, text('尺')],
  [/tool_size$/, text('路')],
  [/starGold$/, flag('#f7a13c', 'M12 3L15 9L21 10L17 14L18 21L12 17L6 21L7 14L3 10L9 9z')],
  [/(bj|vp)Desk$/, '<rect y="35%" width="100%" height="65%" rx="5%" fill="#7a3a10"/>'],
  [/exchangeGift\/(un)?locked$/, square(24, '<path d="M0 0H11L24 13V24z" fill="#7a3a10"/>')],
  [/circle$/, flag('#e0953a', ring)],
  [/([mM]ark|(chesshouse|task)\/rule)$/, key('M9 9.5a3 3 0 1 1 3 3.5V14M12 16V18')],
  [/video\/play$/, key('M9 7L17 12L9 17z')],
  [/video\/pause$/, key('M9.5 7.5V16.5M14.5 7.5V16.5')],
  [/common\/knock$/, key('M6 10H8.5L12.5 7V17L8.5 14H6zM15.5 9.5a3.5 3.5 0 0 1 0 5')],
  [/error_serial$/, square(24, '<path d="M12 1L23 12L12 23L1 12z" fill="#ffe9bd"/>')],
  [
    /(x_tx_\d+|x_touxiang|[aA]vatar|(free2?|coin)\/\d+)$/,
    square(24, '<path d="M12 4a4.5 4.5 0 1 0 .01 0zM3 22a9 8 0 0 1 18 0z" fill="#c98b4a"/>'),
  ],
];
