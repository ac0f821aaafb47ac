import { memo } from 'react';
import { BoardFrame, gridPictures, Label, PointPicture } from '@/component/board';
import { COLUMN_LETTERS } from '@/go';
import type { BoardSkinInfo } from '@/models/qpdata';
import { sampleGame } from '@/school';

const LETTERS = [...COLUMN_LETTERS.slice(0, 13)];
const LAST = LETTERS.length - 1;
/** The share of the board's side that lies outside the lines, on each side. */
const MARGIN = 0.09;

/** A game on 13 lines in a skin. Whatever happens to its card, it is drawn once. */
export const SkinPreview = memo(function SkinPreview({ skin, side }: { skin: BoardSkinInfo; side: number }) {
  const cell = (side * (1 - 2 * MARGIN)) / LAST;
  const stones = (points: [number, number][], img: number) =>
    points.map(([x, y]) => <PointPicture key={`${x},${y}`} x={x} y={y} cell={cell} img={img} />);
  return (
    <BoardFrame side={side} margin={side * MARGIN} skin={skin.x_qp} grid={gridPictures[13]}>
      {LETTERS.map((letter, i) => (
        <Label key={letter} text={letter} x={i} y={LAST + 0.7} cell={cell} color="#4a2a10" />
      ))}
      {LETTERS.map((_, i) => (
        <Label key={i} text={i + 1} x={-0.65} y={LAST - i} cell={cell} color="#4a2a10" />
      ))}
      {stones(sampleGame.black, skin.qizi_1)}
      {stones(sampleGame.white, skin.qizi_0)}
    </BoardFrame>
  );
});
