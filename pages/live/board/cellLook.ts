/** Which of all that a point holds can be seen. */
export interface Cell {
  v: number;
  /** the stone's move number, 0 for none */
  idx: number;
  mark: string;
  vote: number;
  /** the point's owner; only while the estimate shows */
  board_xs?: number;
  is_last_pos: boolean;
}

export interface Numbering {
  is_show_lots: boolean;
  /** in a variation, the move number before its first stone */
  start_index?: number;
}

export interface CellLook {
  stone?: number;
  number?: number;
  /** the stone is the last one put: its number stands out, or it has a dot */
  isLast?: boolean;
  mark?: string;
  /** a colour that owns the point, other than that of its stone */
  owner?: number;
  vote?: number;
}

export function cellLook(cell: Cell, { is_show_lots, start_index }: Numbering): CellLook {
  const { v, idx, mark, vote, board_xs, is_last_pos } = cell;
  if (board_xs !== undefined) return { stone: vote ? 0 : v, owner: board_xs === v ? 0 : Math.sign(board_xs) };
  if (vote) return { vote };
  const tryNumber = start_index === undefined ? 0 : Math.max(0, idx - start_index);
  const number = is_show_lots ? idx : tryNumber;
  const isLast = is_last_pos && (number > 0 || !mark);
  return { stone: v, number, isLast, mark: is_show_lots || tryNumber ? '' : mark };
}
