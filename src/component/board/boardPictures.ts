import { getQiPanInfoV1 } from '@/models/boardSkin';
import { boardCornerImages } from '@/utils/image/boardCornerImages';
import { boardImages } from '@/utils/image/boardImages';
import { boardTipImages } from '@/utils/image/boardTipImages';

/** The lines of a board by the key that its geometry gives. */
export const gridPictures: Record<string, number> = {
  qipan_zs: boardCornerImages.x_qipan_zs,
  qipan_ys: boardCornerImages.x_qipan_ys,
  qipan_zx: boardCornerImages.x_qipan_zx,
  qipan_yx: boardCornerImages.x_qipan_yx,
  19: boardImages.vs19bg,
  13: boardImages.vs13bg,
  9: boardImages.vs9bg,
  7: boardTipImages.x_7,
};

/** All that boards are drawn with, in the learner's own skin. */
export function boardPictures(): number[] {
  const { x_qp, qizi_0, qizi_1, lastpos, mask } = getQiPanInfoV1();
  return [x_qp, qizi_0, qizi_1, lastpos, mask, ...Object.values({ ...gridPictures, ...boardTipImages })];
}
