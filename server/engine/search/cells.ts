/**
 * What a cell of the search's board holds; the other side of a colour is `3 - colour`.
 * Inner loops take these apart once, at the top of their file: an imported name costs a call at every use.
 */
export const Cell = { EMPTY: 0, BLACK: 1, WHITE: 2, EDGE: 3 } as const;

/** Cell 0 lies on the edge, so it can stand for a pass, for no ko and for no chain. */
export const PASS = 0;

export const colourOf = (side: number) => (side > 0 ? Cell.BLACK : Cell.WHITE);
export const sideOf = (colour: number) => (colour === Cell.BLACK ? 1 : -1);

/** The cells of a board in one row after another, with one column of edge between the rows. */
export class Layout {
  readonly stride: number;
  readonly cells: number;
  /** the cells of the board's points, in the order `y * size + x` */
  readonly points: number[] = [];
  /** steps to the four neighbours, then to the four diagonals */
  readonly steps: Int32Array;
  /** 1 on the first line, 2 on the second… */
  readonly line: Int32Array;
  private readonly rings: number[][];

  constructor(readonly size: number) {
    const stride = (this.stride = size + 1);
    this.cells = (size + 2) * stride + 1;
    this.steps = Int32Array.of(-1, 1, -stride, stride, -stride - 1, stride + 1, -stride + 1, stride - 1);
    this.rings = new Array(this.cells);
    this.line = new Int32Array(this.cells);
    for (let y = 0; y < size; y++) {
      for (let x = 0; x < size; x++) {
        this.points.push(this.at(x, y));
        this.line[this.at(x, y)] = Math.min(x + 1, y + 1, size - x, size - y);
      }
    }
  }

  at(x: number, y: number): number {
    return (y + 1) * this.stride + x + 1;
  }

  x(cell: number): number {
    return (cell % this.stride) - 1;
  }

  y(cell: number): number {
    return ((cell / this.stride) | 0) - 1;
  }

  point(cell: number) {
    return { x: this.x(cell), y: this.y(cell) };
  }

  neighbours(cell: number): number[] {
    return [cell - 1, cell + 1, cell - this.stride, cell + this.stride];
  }

  /** The points within a distance of 8, the nearest first, each as its cell times 16 plus the distance. */
  around(cell: number): number[] {
    return (this.rings[cell] ??= this.points
      .filter((point) => point !== cell && this.distance(point, cell) <= 8)
      .map((point) => point * 16 + this.distance(point, cell))
      .sort((a, b) => (a & 15) - (b & 15)));
  }

  /** Nearly round: 2 for a neighbour, 3 for a diagonal, 4 for a jump, 5 for a knight's move. */
  distance(a: number, b: number): number {
    const dx = Math.abs(this.x(a) - this.x(b));
    const dy = Math.abs(this.y(a) - this.y(b));
    return dx + dy + Math.max(dx, dy);
  }
}
