import { memo } from 'react';
import { BoardFrame, gridPictures, Label, PointPicture } from '@/component/board';
import { COLUMN_LETTERS } from '@/go';
import type { BoardSkinInfo } from '@/models/qpdata';
import { isTablet } from '@/platform/device';
import { sampleGame } from '@/school';
import { colours } from '@/utils/colours';

const LINES = 13;
/** On a phone nobody could read the coordinates. */
const COORDINATES = isTablet() ? [...COLUMN_LETTERS.slice(0, LINES)] : [];
/** The share of the board's side that lies outside the lines, on each side. */
const MARGIN = COORDINATES.length ? 0.09 : 0.06;

/** A game on 13 lines in a skin. Whatever happens to its card, it is drawn once. */
export const SkinPreview = memo(function SkinPreview({ skin, side }: { skin: BoardSkinInfo; side: number }) {
  const cell = (side * (1 - 2 * MARGIN)) / (LINES - 1);
  const look = { cell, fontSize: 0.6 * cell, color: colours.onWood };
  const stones = (points: [number, number][], img: number) =>
    points.map(([x, y]) => <PointPicture key={`${x},${y}`} x={x} y={y} cell={cell} img={img} />);
  return (
    <BoardFrame side={side} margin={side * MARGIN} skin={skin.x_qp} grid={gridPictures[LINES]}>
      {COORDINATES.map((letter, i) => [
        <Label key={letter} text={letter} x={i} y={LINES - 0.2} {...look} />,
        <Label key={i} text={i + 1} x={-0.8} y={LINES - 1 - i} {...look} />,
      ])}
      {stones(sampleGame.black, skin.qizi_1)}
      {stones(sampleGame.white, skin.qizi_0)}
    </BoardFrame>
  );
});
