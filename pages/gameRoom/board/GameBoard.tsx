import type { ReactNode } from 'react';
import { BoardFrame, Label } from '@/component/board';
import { COLUMN_LETTERS } from '@/go';
import { useAppSelector } from '@/hooks/store';
import { getQiPanInfo } from '@/models/boardSkin';
import { isLowRAMDevice } from '@/models/ownRecord';
import qpdata from '@/models/qpdata';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { QiPanRowColumn } from '../boardEnums';

const grids: Record<number, number | undefined> = {
  [QiPanRowColumn.nine]: roomImages.grid9,
  [QiPanRowColumn.thirteen]: roomImages.grid13,
  [QiPanRowColumn.nineteen]: roomImages.grid19,
};

const selectSkin = getQiPanInfo();
export const useSkin = () => useAppSelector(selectSkin);

interface GameBoardProps {
  size: number;
  side: number;
  /** from the board's edge to its first line */
  margin: number;
  shift?: number;
  /** of the coordinates */
  fontSize: number;
  bold?: boolean;
  children: ReactNode;
}

/** The learner's own board with its lines and coordinates; the children lie in the layer of the points. */
export function GameBoard({ children, ...board }: GameBoardProps) {
  const { x_qp } = useSkin();
  const isPlain = isLowRAMDevice() && x_qp === qpdata[0].x_qp;
  return (
    <BoardFrame {...board} skin={isPlain ? undefined : x_qp} grid={grids[board.size]}>
      <Coordinates {...board} />
      {children}
    </BoardFrame>
  );
}

/** Below this nobody reads a coordinate on a phone. */
const SMALLEST = isTablet() ? 0 : 40;

/** Letters above the columns, and numbers beside the rows from the top down, midway between the stones and the edge. */
function Coordinates({ size, side, margin, shift = 0, fontSize, bold }: Omit<GameBoardProps, 'children'>) {
  const cell = (side - 2 * margin) / (size - 1);
  const out = ((margin + shift) / cell + 0.5) / 2;
  const look = { cell, fontSize: Math.max(fontSize, SMALLEST), bold, color: colours.onWood };
  return Array.from({ length: size }, (_, line) => [
    <Label key={COLUMN_LETTERS[line]} x={line} y={size - 1 + out} text={COLUMN_LETTERS[line]} {...look} />,
    <Label key={line} x={-out} y={size - 1 - line} text={line + 1} {...look} />,
  ]);
}
