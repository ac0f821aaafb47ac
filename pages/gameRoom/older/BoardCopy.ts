import { canPlay, colourToMove, isMockMove, type Point, shouCountOf } from '@/go';
import { toggleEstimate } from '../game/estimate';
import { boardBack, scrollBoard, sendWQPlayNotify } from '../game/moves';
import type { Room } from '../game/room';

/** The older room's board: the shared record and its verbs, and the one rule that only this room has. */
export class BoardCopy {
  constructor(private readonly desk: Room) {}

  private get record() {
    return this.desk.state.get().record;
  }

  get shou_count(): number {
    return shouCountOf(this.record);
  }

  isValidMove({ x, y }: Point): boolean {
    return canPlay(this.record, x, y);
  }

  isMockMove({ x, y }: Point): boolean {
    return isMockMove(this.record, x, y, colourToMove(this.record));
  }

  send_WQPlayReq(point: Point): void {
    sendWQPlayNotify(this.desk, point);
  }

  /** By so many stones, forwards or back. */
  scroll(stones: number): void {
    scrollBoard(this.desk, this.shou_count + stones);
  }

  back(): void {
    boardBack(this.desk);
  }

  /** Shows the estimate, or clears the one that shows. */
  async calcInfluence(): Promise<void> {
    await toggleEstimate(this.desk, { waitText: '加载形式中' });
  }
}
