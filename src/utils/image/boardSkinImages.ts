// Written by tools/art/tables.ts from tools/pictures.txt.
import board0 from '@assets/boardSkins/board0.webp';
import board1 from '@assets/boardSkins/board1.webp';
import board2 from '@assets/boardSkins/board2.webp';
import board3 from '@assets/boardSkins/board3.webp';
import board4 from '@assets/boardSkins/board4.webp';
import board5 from '@assets/boardSkins/board5.webp';
import board6 from '@assets/boardSkins/board6.webp';
import board7 from '@assets/boardSkins/board7.webp';
import black0 from '@assets/boardSkins/black0.png';
import white0 from '@assets/boardSkins/white0.png';
import black1 from '@assets/boardSkins/black1.png';
import white1 from '@assets/boardSkins/white1.png';
import black3 from '@assets/boardSkins/black3.png';
import white3 from '@assets/boardSkins/white3.png';
import black5 from '@assets/boardSkins/black5.png';
import white5 from '@assets/boardSkins/white5.png';
import black6 from '@assets/boardSkins/black6.png';
import white6 from '@assets/boardSkins/white6.png';
import black7 from '@assets/boardSkins/black7.png';
import white7 from '@assets/boardSkins/white7.png';
import mask0 from '@assets/boardSkins/mask0.png';
import mask1 from '@assets/boardSkins/mask1.png';
import mask2 from '@assets/boardSkins/mask2.png';
import mask3 from '@assets/boardSkins/mask3.png';
import mask4 from '@assets/boardSkins/mask4.png';
import mask5 from '@assets/boardSkins/mask5.png';
import mask6 from '@assets/boardSkins/mask6.png';
import mask7 from '@assets/boardSkins/mask7.png';
import lastpos from '@assets/boardSkins/lastpos.png';

/** The eight board skins: boards, stones, masks and the last-move mark. */
export const boardSkinImages = {
  board0,
  board1,
  board2,
  board3,
  board4,
  board5,
  board6,
  board7,
  black0,
  white0,
  black1,
  white1,
  black3,
  white3,
  black5,
  white5,
  black6,
  white6,
  black7,
  white7,
  mask0,
  mask1,
  mask2,
  mask3,
  mask4,
  mask5,
  mask6,
  mask7,
  lastpos,
};
