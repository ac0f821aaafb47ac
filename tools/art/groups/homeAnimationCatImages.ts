import { glow, owlBody, put, sparkles, svg, wing, type Drawing, type Drawings } from '../kit/index.ts';

/** Dr. Owl in pieces: he waves and blinks; one scale for all. */
const unit = 9.96;
const ring =
  (width: number, opacity: number): Drawing =>
  (size) =>
    put({
      x: 4,
      y: 4,
      width: size.width - 8,
      height: size.height - 8,
      style: `box-sizing:border-box;border-radius:50%;border:${width}px solid rgba(255,224,130,${opacity})`,
    });
const eye = (x: number) =>
  `<circle cx="${x}" cy="28" r="23" fill="#f8d41e"/><circle cx="${x}" cy="27" r="14" fill="#3a2d3a"/><circle cx="${x + 5}" cy="21" r="4.500" fill="#fff"/>`;

export default {
  closeEye: () =>
    svg(
      '0 0 125 26',
      '<path d="M8 8Q25 26 42 8M83 8Q100 26 117 8" fill="none" stroke="#f0b48a" stroke-width="6" stroke-linecap="round"/>',
    ),
  guangdian1: sparkles([[0.5, 0.5, 0.45]], '#fff0a8'),
  guangdian2: sparkles([[0.5, 0.5, 0.45]], '#ffffff'),
  guanghuan: glow('#ffe27a', 0.9),
  head: ({ width, height }) =>
    svg(
      `${16.1 - width / unit / 2} -7.500 ${width / unit} ${height / unit}`,
      owlBody({ parts: ['head'], eyes: 'none' }),
    ),
  neiquan: ring(12, 0.85),
  openEye: () => svg('0 0 128 56', eye(26) + eye(102)),
  waiquan: ring(8, 0.55),
  ygebei: () => svg('1 13 9.900 13.500', wing('left', 1), 'transform:scaleX(-1)'),
  yifu: () => svg('4.600 10.400 23 22.500', owlBody({ parts: ['feet', 'body'] })),
  zgebei: () => svg('-1.500 5.500 9.500 12.400', wing('left', 130)),
} satisfies Drawings;
