import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, G, Polygon, Rect } from 'react-native-svg';
import type { onPoint } from '@/component/board';

const OUTLINE = 2 * StyleSheet.hairlineWidth;

/** In a cell of side `w`, from its upper left corner. */
const shapes: Record<string, (w: number) => ReactElement> = {
  '!': (w) => <Polygon points={[0.3, 0.7, 0.5, 0.3, 0.7, 0.7].map((share) => share * w)} />,
  '!1': (w) => <Polygon points={[0.7, 0.3, 0.7, 0.7, 0.3, 0.7].map((share) => share * w)} strokeWidth={2 * OUTLINE} />,
  '@': (w) => <Rect x={0.275 * w} y={0.275 * w} width={0.45 * (w - OUTLINE)} height={0.45 * (w - OUTLINE)} />,
  '*': (w) => <Circle cx={(w - OUTLINE) / 2} cy={(w - OUTLINE) / 2} r={(w - OUTLINE) / 4} />,
};

export const isSymbol = (mark: string) => Object.keys(shapes).includes(mark);

interface MarkCanvasProps {
  type: string;
  place: ReturnType<typeof onPoint>;
  testID: string;
}

export const MarkCanvas = ({ type, place, testID }: MarkCanvasProps) => (
  <Svg style={place} width={place.width} height={place.height} testID={testID}>
    <G fill="red" stroke="red" strokeWidth={OUTLINE}>
      {shapes[type](place.width)}
    </G>
  </Svg>
);
