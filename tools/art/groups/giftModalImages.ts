import { linear, panel, rays, svg, type Drawings } from '../kit/index.ts';
import petThumbnails from './petThumbnailImages.ts';

const paint = () => ({
  red: linear([
    [0, '#ff7c62'],
    [1, '#dc3426'],
  ]),
  gold: linear([
    [0, '#ffe487'],
    [1, '#f7a823'],
  ]),
});

export default {
  bg: panel(),
  box: () => {
    const { red, gold } = paint();
    return svg(
      '0 0 361 271',
      // The lid is narrower than this picture, and both begin at the same edge.
      `<defs>${red.defs}${gold.defs}</defs><g transform="translate(12 0) scale(.828 1)"><path d="M20 34H341V44H20Z" fill="#7f150d"/><path d="M22 40H339L322 238Q320 262 296 262H65Q41 262 39 238Z" fill="${red.fill}"/><path d="M146 40H215L211 262H150Z" fill="${gold.fill}"/><path d="M8 8H353V36Q353 48 341 48H20Q8 48 8 36Z" fill="#a3201a"/><path d="M22 18H339V34H22Z" fill="#5c0d09"/><path d="M50 70Q54 160 62 232" stroke="#fff" stroke-opacity=".35" stroke-width="9" fill="none" stroke-linecap="round"/></g>`,
    );
  },
  header: () => {
    const { red, gold } = paint();
    return svg(
      '0 0 323 266',
      `<defs>${red.defs}${gold.defs}</defs><path d="M161 150C120 130 60 130 48 92C38 58 80 40 110 64C136 84 152 116 161 150C170 116 186 84 212 64C242 40 284 58 274 92C262 130 202 130 161 150Z" fill="${gold.fill}" stroke="#d9850f" stroke-width="6" stroke-linejoin="round"/><path d="M92 86Q122 96 146 136M231 86Q201 96 177 136" fill="none" stroke="#d9850f" stroke-width="7" stroke-linecap="round"/><rect x="6" y="160" width="311" height="96" rx="18" fill="#a3201a"/><rect x="6" y="152" width="311" height="92" rx="18" fill="${red.fill}"/><path d="M128 152H195V244H128Z" fill="${gold.fill}"/><ellipse cx="161" cy="144" rx="30" ry="25" fill="${gold.fill}" stroke="#d9850f" stroke-width="6"/><path d="M24 168H112" stroke="#fff" stroke-opacity=".45" stroke-width="8" stroke-linecap="round"/>`,
    );
  },
  catBg: petThumbnails.x_cat_bg,
  light: rays({ colour: '#ffffff' }),
} satisfies Drawings;
