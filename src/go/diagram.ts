/**
 * Positions as text, as people write them: a word per row from the top, "X" black, "O" white, anything else empty. A few
 * rows are the lower side of a board.
 */
import { BLACK, WHITE } from './rules';
import type { Grid } from './rules';

const COLOURS: Record<string, number> = { X: BLACK, O: WHITE };

export function readDiagram(diagram: string): Grid {
  const rows = diagram.trim().split(/\s+/);
  return [...rows[0]].map((_, x) => rows.map((__, y) => COLOURS[rows[rows.length - 1 - y][x]] ?? 0));
}

export function drawDiagram(grid: Grid): string {
  const row = (y: number) => grid.map((column) => (column[y] === 0 ? '.' : column[y] === BLACK ? 'X' : 'O')).join('');
  return grid.map((_, y) => row(grid.length - 1 - y)).join('\n');
}
