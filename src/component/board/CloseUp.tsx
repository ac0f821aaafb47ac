import { startTransition, useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  type Area,
  busyArea,
  getBoard,
  type Grid,
  isFlagMark,
  isTinted,
  flagImage,
  type MarkGrid,
  ParseDescUtils,
} from '@/go';
import type { Problem } from '@/go';
import qpdata from '@/models/qpdata';
import { whenIdle } from '../whenIdle';
import { gridPictures } from './boardPictures';
import { Collage } from './drawn';
import { flagPictures } from './MarkedPoints';
import { onPoint } from './placement';

interface CloseUpProps {
  stones: Grid;
  marks?: MarkGrid;
  /** the data point at the lower left of the lines' picture */
  refpt?: readonly [number, number];
  lines: number;
  /** the key of that picture, when it isn't a whole board's */
  grid?: string;
  /** the part that is seen; the whole board unless given */
  area?: Area;
  width: number;
}

/** Wood around the outermost stones, in cells. */
const RIM = 0.25;

/** A part of a still board on a small plate, for the rows of lists: so small that it needs no grain and no labels. */
export function CloseUp({
  stones,
  marks,
  refpt: [left, low] = [0, 0],
  lines,
  grid = String(lines),
  area = { x: 0, y: 0, columns: lines, rows: lines },
  width,
}: CloseUpProps) {
  const { x, y, columns, rows } = area;
  const cell = width / (columns + 2 * RIM);
  const at = (column: number, row: number, size?: number) =>
    onPoint(column - x + 0.5 + RIM, row - y + 0.5 + RIM, cell, size);
  const middle = (lines - 1) / 2;
  const pictures = [{ img: gridPictures[grid], place: at(middle, middle, (lines - 1) * cell) }];
  const { qizi_0, qizi_1 } = qpdata[0];
  for (let column = x; column < x + columns; column++) {
    for (let row = y; row < y + rows; row++) {
      const stone = stones[column + left][row + low];
      if (stone) pictures.push({ img: stone > 0 ? qizi_1 : qizi_0, place: at(column, row) });
      const flag = marks?.[column + left]?.[row + low]?.filter(isFlagMark).at(-1) as string | undefined;
      if (flag && !isTinted(flag))
        pictures.push({ img: flagPictures.get(flagImage(flag))!, place: at(column, row, cell * 0.7) });
    }
  }
  return <Collage pictures={pictures} width={width} height={(rows + 2 * RIM) * cell} color="#ecbb71" round={16} />;
}

interface ProblemCloseUpProps {
  problem: Pick<Problem, '_desc' | '_answers' | '_boardtype' | '_status'>;
  side: number;
}

/** The part of a problem's board where its stones are. It comes in an idle moment, so that a list scrolls as if it had none. */
export function ProblemCloseUp({ problem, side }: ProblemCloseUpProps) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => whenIdle(0, () => startTransition(() => setIsDue(true))), []);
  return isDue ? <Position problem={problem} side={side} /> : <View style={{ width: side, height: side }} />;
}

function Position({ problem, side }: ProblemCloseUpProps) {
  const position = ParseDescUtils.loadTm(problem);
  return (
    <CloseUp
      stones={position.boardData}
      marks={position.markData}
      refpt={position.refPt}
      lines={position.boardSize}
      grid={getBoard(problem._boardtype, 0).get_file()}
      area={busyArea(position)}
      width={side}
    />
  );
}
