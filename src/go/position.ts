import { addMark, canAddMark, clearMarks, koOf, addNode, putStone, undo } from './board';
import type { Board, HistoryEntry, MarkGrid, Undone } from './board';
import type { MarkKey } from './flags';
import { capturesOf, checkRange, copyGrid, hasLiberty, isSuicide, isValidMove } from './rules';
import type { Captures, Grid } from './rules';

type Backup = Pick<Board, 'data' | 'mark' | 'size' | '_his_list'>;

/** A Go position over a stone grid and a mark grid that its caller owns and draws from. */
export class Go implements Board {
  size: number;
  _his_list: HistoryEntry[] = [];
  bakData?: Backup;

  constructor(
    public data: Grid,
    public mark: MarkGrid,
    public can_chizi: boolean,
  ) {
    this.size = data.length;
  }

  checkRange(x: number, y: number): boolean {
    return checkRange(this.size, x, y);
  }

  add_node(x: number, y: number, colour: number, record = false): boolean {
    return addNode(this, x, y, colour, record);
  }

  get_marks(x: number, y: number): MarkKey[] {
    return (this.mark[x][y] ??= []);
  }

  add_mark(x: number, y: number, key: MarkKey, record = false): boolean {
    return addMark(this, x, y, key, record);
  }

  can_addMark(x: number, y: number, key: MarkKey): boolean {
    return canAddMark(this.mark, x, y, key);
  }

  clear_marks(x: number, y: number): MarkKey[] {
    return clearMarks(this, x, y);
  }

  hasLiberty(x: number, y: number): boolean {
    return hasLiberty(this.data, x, y);
  }

  isSuicide(x: number, y: number, colour: number): boolean {
    return isSuicide(this.data, x, y, colour);
  }

  isValidMove(x: number, y: number, colour: number): boolean {
    return isValidMove(this.data, x, y, colour, this.can_chizi ? koOf(this._his_list) : undefined);
  }

  /** Takes off what the stone just placed on (x, y) captures. */
  checkKoAndCapture(x: number, y: number, colour: number): Captures {
    const captures = capturesOf(this.data, x, y, colour);
    for (const [dx, dy] of captures.dead_nodes) this.data[dx][dy] = 0;
    return captures;
  }

  put(x: number, y: number, colour: number): number | boolean {
    return putStone(this, x, y, colour);
  }

  get_his_count(): number {
    return this._his_list.length;
  }

  shixia_back(): Undone {
    return undo(this);
  }

  bak(): void {
    const { size, _his_list } = this;
    this.bakData = { data: copyGrid(this.data), mark: copyGrid(this.mark), size, _his_list: _his_list.slice() };
  }

  /** Goes on from the backup's own grids: one backup serves one recovery. */
  recover(): { data: Grid; mark: MarkGrid; his: HistoryEntry[] } | undefined {
    if (!this.bakData) return undefined;
    Object.assign(this, this.bakData);
    return { data: this.data, mark: this.mark, his: this._his_list };
  }
}
