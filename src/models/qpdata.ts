import { boardSkins } from '@/school';
import { boardSkinImages } from '@/utils/image/boardSkinImages';

/** A board skin with the pictures that every board draws. */
export interface BoardSkinInfo {
  idx: number;
  title: string;
  /** in coins */
  price: number;
  /** the board */
  x_qp: number;
  /** the white stone */
  qizi_0: number;
  /** the black stone */
  qizi_1: number;
  /** the mark of the last move */
  lastpos: number;
  /** the backing of a mark on an empty point */
  mask: number;
}

const pictures: Record<string, number> = boardSkinImages;

const qpdata: readonly BoardSkinInfo[] = boardSkins.map(({ idx, title, price, stones }) => ({
  idx,
  title,
  price,
  x_qp: pictures[`board${idx}`],
  qizi_0: pictures[`white${stones}`],
  qizi_1: pictures[`black${stones}`],
  lastpos: pictures.lastpos,
  mask: pictures[`mask${idx}`],
}));

export default qpdata;
