import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Picture } from './drawn';

interface BoardFrameProps {
  /** of the square board */
  side: number;
  /** from the board's edge to its first line */
  margin: number;
  /** how far the lines lie right of and below the middle */
  shift?: number;
  /** the board's picture; plain wood colour without one */
  skin?: number;
  /** the picture of the lines: its corners are the four outermost points */
  grid?: number;
  /** by how much that picture reaches beyond those points */
  bleed?: number;
  /** lies in the layer of the points, see `onPoint` */
  children?: ReactNode;
}

const plain = { backgroundColor: '#ffe4a5', borderRadius: 20 };

/** The wooden board with its lines. */
export function BoardFrame({ side, margin, shift = 0, skin, grid, bleed = 0, children }: BoardFrameProps) {
  const inset = (by: number, off = shift) => {
    const width = side - 2 * by;
    return { position: 'absolute', left: by + off, bottom: by - off, width, height: width } as const;
  };
  const [whole, inner] = [inset(0, 0), inset(margin)];
  return (
    <View style={{ width: side, height: side }} pointerEvents="none">
      {skin === undefined ? <View style={[whole, plain]} /> : <Picture img={skin} place={whole} />}
      {grid !== undefined && <Picture img={grid} place={inset(margin - bleed)} />}
      <View style={inner}>{children}</View>
    </View>
  );
}
