import { bowl, button, field, flat, panel, sunnyMeadow, swing, type Drawings } from '../kit/index.ts';

export default {
  bg: sunnyMeadow({
    titles: 'brown',
    far: [
      ['house-with-garden', 0.05, 0.6, 0.2],
      ['deciduous-tree', 0.13, 0.59, 0.13],
      ['deciduous-tree', 0.95, 0.6, 0.22],
    ],
  }),
  chessBox: swing([bowl(1), bowl(-1)]),
  otherDetailBg: panel({ rim: 26, round: 90 }),
  avatarBg: flat('box-sizing:border-box;border-radius:44px;background:#fff;border:8px solid #f3c078'),
  inputBg: field({ round: 0.5, thick: 5, line: '#f0b45c' }),
  detailButton: button({ plain: true }),
} satisfies Drawings;
