import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FLAGS, flagImage, isFlagMark, isTinted } from '@/go';
import type { Grid, MarkGrid, MarkKey } from '@/go';
import type { BoardSkinInfo } from '@/models/qpdata';
import { boardTipImages } from '@/utils/image/boardTipImages';
import { signImages } from '@/utils/image/signImages';
import { Label, PointPicture } from './pieces';

type StoneSkin = Pick<BoardSkinInfo, 'qizi_0' | 'qizi_1'>;

interface MarkedPointsProps {
  stones: Grid;
  marks: MarkGrid;
  /** the lines that are shown, and the data point at their lower left */
  cnt: number;
  refpt: readonly number[];
  cell: number;
  skin: StoneSkin;
  /** a point's flag and label lie in the order of their keys, and a label is white unless its stone is */
  isThumbnail?: boolean;
  /** the order alone */
  isInOrder?: boolean;
}

/**
 * The stones and marks of a position. A column of either grid that is the same list as before isn't looked at again, so
 * a move costs its own column and redraws its own points.
 */
export function MarkedPoints({ stones, marks, cnt, refpt, ...look }: MarkedPointsProps) {
  if (!stones.length) return null;
  const [left, low] = refpt;
  return Array.from({ length: cnt }, (_, x) => (
    <Column key={x} x={x} stones={stones[x + left]} marks={marks[x + left]} {...{ cnt, low }} {...look} />
  ));
}

type Look = Pick<MarkedPointsProps, 'cell' | 'skin' | 'isThumbnail' | 'isInOrder'>;

interface ColumnProps extends Look {
  x: number;
  stones: readonly number[];
  marks?: readonly (MarkKey[] | undefined)[];
  cnt: number;
  low: number;
}

const Column = memo(function Column({ x, stones, marks, cnt, low, cell, ...look }: ColumnProps) {
  const points = Array.from({ length: cnt }, (_, y) => {
    const [stone, keys] = [stones[y + low], marks?.[y + low]];
    if (!stone && !keys?.length) return null;
    return <MarkedPoint key={y} {...{ y, cell, stone, keys }} {...look} testID={`${x},${y}`} />;
  });
  // A view of its own, so that a new stone is laid out among its column only.
  return <View style={[styles.column, { left: x * cell, height: cell * (cnt - 1) }]}>{points}</View>;
});

interface MarkedPointProps extends Look {
  y: number;
  stone: number;
  keys?: readonly MarkKey[];
  testID: string;
}

const MarkedPoint = memo(function MarkedPoint({
  y,
  cell,
  stone,
  keys = [],
  skin,
  isThumbnail,
  isInOrder = isThumbnail,
  testID,
}: MarkedPointProps) {
  const at = { x: 0, y, cell };
  const flag = keys.filter(isFlagMark).at(-1) as string | undefined;
  const label = keys.filter((key) => !isFlagMark(key)).at(-1);
  // A label alone on the lines would be hard to read.
  const isBacked = !stone && keys.length === 1 && label !== undefined;
  const isWhite = isThumbnail ? stone >= 0 : stone > 0 || isBacked;
  const word = label !== undefined && (
    <Label {...at} text={label} stone={flag ? 0 : stone} color={isWhite ? 'white' : 'black'} />
  );
  const isFlagOnTop = isInOrder && flag !== undefined && keys.at(-1) === flag;
  return (
    <>
      {stone !== 0 && (
        <PointPicture
          {...at}
          img={stone > 0 ? skin.qizi_1 : skin.qizi_0}
          testID={`${stone > 0 ? 'black' : 'white'} ${testID}`}
        />
      )}
      {isFlagOnTop && word}
      {flag !== undefined && (
        <PointPicture
          {...at}
          img={flagPictures.get(flagImage(flag))!}
          size={cell / 2}
          tint={isTinted(flag) ? (stone < 0 ? 'black' : 'white') : undefined}
        />
      )}
      {isBacked && <PointPicture {...at} img={boardTipImages.x_mark_bg_img} />}
      {!isFlagOnTop && word}
    </>
  );
});

export const flagPictures = new Map(
  Object.values(FLAGS).map(({ image, file }) => [image, signImages[file as keyof typeof signImages]]),
);

const styles = StyleSheet.create({
  column: { position: 'absolute', bottom: 0, width: 0 },
});
