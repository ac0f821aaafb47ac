import type { ReactNode } from 'react';

/** A place, counted from the lower left corner of what it lies in. */
export interface Place {
  position: 'absolute';
  left: number;
  bottom: number;
  width: number;
  height: number;
}

export interface PictureProps {
  img: number;
  /** gives the whole picture one colour */
  tint?: string;
  opacity?: number;
  place: Place;
  testID?: string;
}

export interface CollageProps {
  /** the last one on top; what reaches beyond the plate is cut off */
  pictures: Pick<PictureProps, 'img' | 'place'>[];
  width: number;
  height: number;
  /** of the plate beneath them, and the radius of its corners */
  color: string;
  round: number;
}

export interface WordProps {
  text: string | number;
  color: string;
  /** half the height of its place by default */
  fontSize?: number;
  bold?: boolean;
  /** the colour of a plain disc behind it, without which it couldn't be read on a picture */
  disc?: string;
  place: Place;
}

/** A disc's share of its word's place. */
export const DISC = 0.76;

export interface PatchProps {
  place: Place;
  /** without one it only holds its children, which may reach beyond it */
  color?: string;
  isRound?: boolean;
  testID?: string;
  children?: ReactNode;
}
