import { DESIGN_SIZE } from '@/component/canvas/metrics';

/** What the back button takes of the area's upper left corner. */
const CORNER = 200;

/** The board's square: centred in its area, and moved aside only where the back button would cover its points. */
export function squareIn({ width, height }: { width: number; height: number }) {
  const fitted = (left: number, top: number) => {
    const side = Math.min(width - left, height - top, DESIGN_SIZE.width);
    return { side, left: Math.max(left, (width - side) / 2), top: Math.max(top, (height - side) / 2) };
  };
  const [beside, below] = [fitted(CORNER, 0), fitted(0, CORNER)];
  return beside.side >= below.side ? beside : below;
}
