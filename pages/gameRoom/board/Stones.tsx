import { memo } from 'react';
import { colourName, Label, onPoint, Patch, PointPicture } from '@/component/board';
import { type GameRecord, lastPosOf, type Point } from '@/go';
import type { BoardSkinInfo } from '@/models/qpdata';
import { useSkin } from './GameBoard';

export const stonePicture = (skin: BoardSkinInfo, colour: number) => (colour > 0 ? skin.qizi_1 : skin.qizi_0);

interface StonesProps {
  record: GameRecord;
  /** the owner of each point while an estimate shows */
  xsData?: readonly (readonly string[])[];
  /** the move count after which stones carry numbers, from 1 on; none without numbers */
  numbersFrom?: number;
  hasDot: boolean;
  cell: number;
}

/** The position of a record. A move costs the columns that it touches, and redraws its own points. */
export function Stones({ record, xsData, numbersFrom, hasDot, cell }: StonesProps) {
  const skin = useSkin();
  const lastPos = hasDot ? lastPosOf(record) : undefined;
  return (
    <>
      {record.stones.map((stones, x) => (
        <Column key={x} numbers={record.numbers[x]} owners={xsData?.[x]} {...{ x, stones, numbersFrom, cell, skin }} />
      ))}
      {lastPos && <Dot {...lastPos} cell={cell} stone={record.stones[lastPos.x][lastPos.y]} />}
    </>
  );
}

interface ColumnProps extends Pick<StonesProps, 'numbersFrom' | 'cell'> {
  x: number;
  stones: readonly number[];
  numbers: readonly number[];
  owners?: readonly string[];
  skin: BoardSkinInfo;
}

const Column = memo(function Column({ x, stones, numbers, owners, numbersFrom, cell, skin }: ColumnProps) {
  const points = stones.map((stone, y) => {
    const owner = Math.sign(Number(owners?.[y] ?? 0));
    const mark = owner === stone ? 0 : owner;
    const number = numbersFrom === undefined ? 0 : Math.max(numbers[y] - numbersFrom, 0);
    return stone || mark ? <Node key={y} {...{ x, y, stone, mark, number, cell, skin }} /> : null;
  });
  const height = cell * (stones.length - 1);
  return <Patch place={{ position: 'absolute', left: x * cell, bottom: 0, width: 0, height }}>{points}</Patch>;
});

interface NodeProps extends Point {
  stone: number;
  /** the colour that owns an empty point or a dead stone */
  mark: number;
  number: number;
  cell: number;
  skin: BoardSkinInfo;
}

const Node = memo(function Node({ x, y, stone, mark, number, cell, skin }: NodeProps) {
  const at = { x: 0, y, cell };
  return (
    <>
      {stone !== 0 && (
        <PointPicture
          {...at}
          img={stonePicture(skin, stone)}
          opacity={mark ? 0.8 : undefined}
          testID={`${colourName(stone)} ${x},${y}`}
        />
      )}
      {mark !== 0 && (
        <Patch
          place={onPoint(0, y, cell, cell / 2)}
          color={colourName(mark)}
          testID={`owner ${colourName(mark)} ${x},${y}`}
        />
      )}
      {number > 0 && <Label {...at} text={number} stone={stone} />}
    </>
  );
});

function Dot({ x, y, cell, stone }: Point & { cell: number; stone: number }) {
  return <Patch place={onPoint(x, y, cell, cell / 2)} color={colourName(-stone)} isRound testID={`last ${x},${y}`} />;
}
