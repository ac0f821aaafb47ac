import { getQiPanInfoV1 } from '@/models/boardSkin';
import { boardTipImages } from '@/utils/image/boardTipImages';
import { gridPictures } from './gridPictures';

/** All that boards are drawn with, in the learner's own skin. */
export function boardPictures(): number[] {
  const { x_qp, qizi_0, qizi_1, lastpos, mask } = getQiPanInfoV1();
  return [x_qp, qizi_0, qizi_1, lastpos, mask, ...Object.values({ ...gridPictures, ...boardTipImages })];
}
