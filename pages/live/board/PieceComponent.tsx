import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colourName, Label, onPoint, PointPicture } from '@/component/board';
import type { BoardSkinInfo } from '@/models/qpdata';
import type { CellLook } from './cellLook';
import { isSymbol, MarkCanvas } from './MarkCanvas';

interface PieceProps extends CellLook {
  y: number;
  /** "x,y", for the tests */
  name: string;
  cell: number;
  qpv: BoardSkinInfo;
}

/** One point of its column: the stone with its number or dot, then the mark, the owner's square and the votes. */
export const PieceComponent = memo(function PieceComponent({ y, name, cell, qpv, ...look }: PieceProps) {
  const { stone = 0, number, isLast, mark = '', owner, vote } = look;
  const at = { x: 0, y, cell };
  const fontSize = 0.52 * cell;
  const lastPosWidth = Math.floor(Math.floor(0.45 * cell) / 2) * 2;
  const contrast = colourName(-stone);
  const isText = /^[a-z\d]+$/i.test(mark);
  const patch = (share: number, backgroundColor: string) => [onPoint(0, y, cell, share * cell), { backgroundColor }];
  return (
    <>
      {stone !== 0 && (
        <PointPicture
          {...at}
          img={stone > 0 ? qpv.qizi_1 : qpv.qizi_0}
          opacity={owner ? 0.8 : undefined}
          testID={`${colourName(stone)} ${name}`}
        />
      )}
      {!!number && (
        <Label {...at} bold text={number} fontSize={fontSize} stone={stone} color={isLast ? '#ff1afc' : undefined} />
      )}
      {isLast && !number && <View style={[patch(lastPosWidth / cell, contrast), styles.dot]} testID={`last ${name}`} />}
      {!stone && (isText || isSymbol(mark)) && <PointPicture {...at} img={qpv.mask} size={0.9 * cell} />}
      {isText && <Label {...at} bold text={mark} fontSize={1.2 * fontSize} stone={stone} color="red" />}
      {isSymbol(mark) && <MarkCanvas type={mark} place={onPoint(0, y, cell)} testID={`mark${mark} ${name}`} />}
      {!!owner && <View style={patch(0.6, colourName(owner))} testID={`owner ${colourName(owner)} ${name}`} />}
      {!!vote && <View style={patch(0.95, 'green')} testID={`votes ${vote} ${name}`} />}
      {!!vote && <Label {...at} text={vote} fontSize={fontSize} color="white" />}
    </>
  );
});

const styles = StyleSheet.create({ dot: { borderRadius: 999 } });
