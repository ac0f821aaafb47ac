import { bowl, button, field, flat, inset, panel, warmLand, type Drawings } from '../kit/index.ts';

export default {
  bg: warmLand(
    [
      ['house-with-garden', 0.09, 0.67, 0.17],
      ['deciduous-tree', 0.19, 0.67, 0.15],
      ['deciduous-tree', 0.93, 0.66, 0.19],
    ],
    { shift: 2 },
  ),
  chessBox: (size) =>
    inset({ x: size.width * 0.08, y: -size.height * 0.12, width: size.height, height: size.height }, bowl(1)) +
    inset({ x: size.width * 0.46, y: -size.height * 0.02, width: size.height, height: size.height }, bowl(-1)),
  otherDetailBg: panel({ rim: 26, round: 90 }),
  avatarBg: flat('box-sizing:border-box;border-radius:44px;background:#fff;border:8px solid #f3c078'),
  inputBg: field({ round: 0.5, thick: 5, line: '#f0b45c' }),
  detailButton: button({ colour: 'green' }),
} satisfies Drawings;
