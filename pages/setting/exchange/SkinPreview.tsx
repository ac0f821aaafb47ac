import { memo } from 'react';
import { BoardFrame, gridPictures, PointPicture } from '@/component/board';
import type { BoardSkinInfo } from '@/models/qpdata';
import { sampleGame } from '@/school';

const LINES = 13;
/** The share of the board's side that lies outside the lines, on each side. */
const MARGIN = 0.06;

/** A game on 13 lines in a skin. Whatever happens to its card, it is drawn once. */
export const SkinPreview = memo(function SkinPreview({ skin, side }: { skin: BoardSkinInfo; side: number }) {
  const cell = (side * (1 - 2 * MARGIN)) / (LINES - 1);
  const stones = (points: [number, number][], img: number) =>
    points.map(([x, y]) => <PointPicture key={`${x},${y}`} x={x} y={y} cell={cell} img={img} />);
  return (
    <BoardFrame side={side} margin={side * MARGIN} skin={skin.x_qp} grid={gridPictures[LINES]}>
      {stones(sampleGame.black, skin.qizi_1)}
      {stones(sampleGame.white, skin.qizi_0)}
    </BoardFrame>
  );
});
