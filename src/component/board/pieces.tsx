/** What lies on a point. Each redraws only when one of its few plain properties changes. */
import { memo } from 'react';
import { Picture, Word } from './drawn';
import { onPoint } from './placement';

interface PieceProps {
  x: number;
  y: number;
  cell: number;
}

interface PointPictureProps extends PieceProps {
  img: number;
  size?: number;
  tint?: string;
  opacity?: number;
  testID?: string;
}

/** A stone, a flag, a tip: any picture centred on a point. */
export const PointPicture = memo(function PointPicture({ x, y, cell, size, ...picture }: PointPictureProps) {
  return <Picture place={onPoint(x, y, cell, size)} {...picture} />;
});

interface LabelProps extends PieceProps {
  text: string | number;
  /** the colour of the stone that it lies on, which stands out from it unless `color` is given */
  stone?: number;
  color?: string;
  fontSize?: number;
  bold?: boolean;
}

/** A number or a letter. */
export const Label = memo(function Label({ x, y, cell, stone = 0, color, ...word }: LabelProps) {
  const disc = stone ? discs[colourName(stone)] : undefined;
  return <Word place={onPoint(x, y, cell)} color={color ?? colourName(-stone)} disc={disc} {...word} />;
});

/** What hides the pictures on stones behind a number. */
const discs = { black: '#232327', white: '#f8f5ee' };

/** A stone's colour, as styles and test ids name it. */
export const colourName = (colour: number) => (colour > 0 ? 'black' : 'white');
