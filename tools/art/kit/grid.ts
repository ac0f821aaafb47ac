import { svg, type Drawing } from './paper.ts';

type Side = 'left' | 'right' | 'top' | 'bottom';

/**
 * The lines of a board on a clear ground: the picture's corners are its outermost points. A board's own edges are
 * thicker than the cut through a larger board; `edges` names them.
 */
export const grid =
  ({
    lines,
    stars,
    edges = ['left', 'right', 'top', 'bottom'],
    colour = '#4a2a10',
  }: {
    lines: number;
    stars: [number, number][];
    edges?: Side[];
    colour?: string;
  }): Drawing =>
  ({ width }) => {
    const step = width / (lines - 1);
    const thin = Math.max(3, step * 0.035);
    const thick = thin * 1.9;
    const line = (index: number, [before, after]: [Side, Side], upright: boolean) => {
      const isEdge = (index === 0 && edges.includes(before)) || (index === lines - 1 && edges.includes(after));
      // Where the board goes on, the last line is left out: the others run out into the open, as in a book's diagram.
      if (!isEdge && (index === 0 || index === lines - 1)) return '';
      const weight = isEdge ? thick : thin;
      const at = Math.min(Math.max(index * step, weight / 2), width - weight / 2);
      return `<path d="${upright ? `M${at} 0V${width}` : `M0 ${at}H${width}`}" stroke-width="${weight}"/>`;
    };
    const all = Array.from(
      { length: lines },
      (_, i) => line(i, ['left', 'right'], true) + line(i, ['top', 'bottom'], false),
    ).join('');
    const dots = stars
      .map(
        ([x, y]) =>
          `<circle cx="${x * step}" cy="${y * step}" r="${Math.max(thin * 2.1, step * 0.085)}" fill="${colour}" stroke="none"/>`,
      )
      .join('');
    return svg(`0 0 ${width} ${width}`, `<g stroke="${colour}">${all}${dots}</g>`);
  };

/** Every pair of the given lines. */
export const crossings = (lines: number[]): [number, number][] =>
  lines.flatMap((x) => lines.map((y): [number, number] => [x, y]));
