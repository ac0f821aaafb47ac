import { canPlay, captureStoneOf, getCurClr, isMockMove, lastPosOf, type Point, shouCountOf, WHITE } from '@/go';
import { toggleEstimate } from '../game/estimate';
import { boardBack, scrollBoard, sendWQPlayNotify } from '../game/moves';
import { hasPassed, type Room } from '../game/room';

const getClrIdx = (colour: number) => (colour === WHITE ? 0 : 1);

/** The older room's board: the shared record and its verbs, and the one rule that only this room has. */
export class BoardCopy {
  constructor(private readonly desk: Room) {}

  private get record() {
    return this.desk.state.get().record;
  }

  get shou_count(): number {
    return shouCountOf(this.record);
  }

  /** Captured by White, and by Black. */
  private get _capturedstone(): [number, number] {
    const [byBlack, byWhite] = captureStoneOf(this.record);
    return [byWhite, byBlack];
  }

  /** The stone that carries the dot: never a tried one, and none while a pass is the news of a live game. */
  get lastpos(): Point | undefined {
    const { record } = this;
    const isTried = this.shou_count > (record.editBkCache?.startNumber ?? Infinity);
    return isTried || hasPassed(this.desk.state.get()) ? undefined : lastPosOf(record);
  }

  getCaptureStone(colour: number): number {
    return this._capturedstone[getClrIdx(colour)];
  }

  isValidMove({ x, y }: Point): boolean {
    return canPlay(this.record, x, y);
  }

  isMockMove({ x, y }: Point): boolean {
    return isMockMove(this.record, x, y, getCurClr(this.record));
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
