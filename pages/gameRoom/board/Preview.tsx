/** A stone that waits for its confirmation. */
import { StyleSheet, View } from 'react-native';
import { PointPicture } from '@/component/board';
import type { Point } from '@/go';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { useSkin } from './GameBoard';
import { stonePicture } from './Stones';
import type { Preview } from './usePreview';

const BAND = 10;

/** Bands along the point's row and column, and a ring around it. */
export function Crosshair({ x, y, cell }: Point & { cell: number }) {
  return (
    <>
      <View style={[styles.band, { width: '100%', height: BAND, bottom: y * cell - BAND / 2 }]} />
      <View style={[styles.band, { width: BAND, height: '100%', left: x * cell - BAND / 2 }]} />
      <PointPicture x={x} y={y} cell={cell} size={1.5 * cell} img={roomImages.yuan} />
    </>
  );
}

export function PreviewStone({ x, y, isValid, colour, cell }: Preview & { colour: number; cell: number }) {
  const skin = useSkin();
  const img = isValid ? stonePicture(skin, colour) : roomImages.forbid;
  return <PointPicture {...{ x, y, cell, img }} testID={`${isValid ? 'preview' : 'forbidden'} ${x},${y}`} />;
}

const styles = StyleSheet.create({ band: { position: 'absolute', backgroundColor: colours.paper } });
