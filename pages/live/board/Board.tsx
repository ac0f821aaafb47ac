import { memo, useMemo, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BoardFrame, gridPictures, PointPicture } from '@/component/board';
import type { Point } from '@/go';
import { getTryStartRecord, last_put_node, markAt } from '@/live';
import type { LiveBoard, Marks } from '@/live';
import { getQiPanInfoV1 } from '@/models/boardSkin';
import type { BoardSkinInfo } from '@/models/qpdata';
import { boardTipImages } from '@/utils/image/boardTipImages';
import { cellLook } from './cellLook';
import type { Numbering } from './cellLook';
import { ownersOf } from './owners';
import { PieceComponent } from './PieceComponent';
import { Rulers } from './Rulers';

interface BoardProps {
  board: LiveBoard;
  side: number;
  /** the point of a refused tap */
  forbidden?: Point;
  /** lies over the points, in their layer */
  children?: ReactNode;
}

/** A lesson's board as it is seen. A change costs the columns that it touches, and redraws its own points. */
export function Board({ board, side, forbidden, children }: BoardProps) {
  const [qpv] = useState(() => getQiPanInfoV1());
  const { size, marks, votes, xs_data, is_show_lots } = board;
  const cell = side / (size + 1);
  const last = last_put_node(board);
  const start_index = board.is_try ? getTryStartRecord(board).index : undefined;
  const owners = useOwners(xs_data, size);
  return (
    <BoardFrame side={side} margin={cell} skin={qpv.x_qp} grid={gridPictures[size]} bleed={(cell * (size - 1)) / 561}>
      {board.is_show_ruler && <Rulers size={size} cell={cell} />}
      <View style={StyleSheet.absoluteFill} testID="points">
        {board.stones.map((stones, x) => (
          <Column
            key={x}
            {...{ x, stones, marks, votes, is_show_lots, start_index, cell, qpv }}
            numbers={board.numbers[x]}
            owners={owners?.[x]}
            lastRow={last?.x === x ? last.y : undefined}
          />
        ))}
      </View>
      {forbidden && <PointPicture {...forbidden} cell={cell} img={boardTipImages.x_forbid} testID="forbidden" />}
      {children}
    </BoardFrame>
  );
}

const useOwners = (xs_data: string, size: number) =>
  useMemo(() => (xs_data ? ownersOf(xs_data, size) : undefined), [xs_data, size]);

interface ColumnProps extends Numbering {
  x: number;
  stones: readonly number[];
  numbers: readonly number[];
  owners?: readonly number[];
  marks: Marks;
  votes: readonly Point[];
  lastRow?: number;
  cell: number;
  qpv: BoardSkinInfo;
}

const Column = memo(function Column(column: ColumnProps) {
  const { x, stones, numbers, owners, marks, lastRow, cell, qpv } = column;
  const votes = column.votes.filter((point) => point.x === x);
  const points = stones.map((v, y) => {
    const [mark, vote, board_xs] = [
      markAt(marks, { x, y }),
      votes.filter((point) => point.y === y).length,
      owners?.[y],
    ];
    if (!v && !mark && !vote && !board_xs) return null;
    const look = cellLook({ v, idx: numbers[y], mark, vote, board_xs, is_last_pos: y === lastRow }, column);
    return <PieceComponent key={y} name={`${x},${y}`} {...{ y, cell, qpv }} {...look} />;
  });
  return <View style={[styles.column, { left: x * cell, height: cell * (stones.length - 1) }]}>{points}</View>;
});

const styles = StyleSheet.create({ column: { position: 'absolute', bottom: 0, width: 0 } });
