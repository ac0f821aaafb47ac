import type { Point } from '@/go';
import { replay } from './answers/replay';
import { Gtp, vertexText } from './gtp';
import type { GameSoFar } from './types';

/** The program of `SCHOOL_ENGINE`: one process, started at first use and anew after a failure, asked move by move. */
export class OutsideProgram {
  private gtp?: Gtp;
  private before: Promise<unknown> = Promise.resolve();
  private failures = 0;
  private isClosed = false;

  constructor(
    private readonly command: string,
    private readonly print: (line: string) => void,
    private readonly patience = 20_000,
  ) {}

  /** Nothing when the program fails. The games that were waiting for it then get nothing either, and wait no longer. */
  move(game: GameSoFar, signal?: AbortSignal): Promise<Point | null | 'resign' | undefined> {
    const { failures } = this;
    const isWanted = () => !this.isClosed && !signal?.aborted && failures === this.failures;
    const answer = this.before.then(() => (isWanted() ? this.ask(game) : undefined));
    this.before = answer;
    return answer;
  }

  close(): void {
    this.isClosed = true;
    this.gtp?.close();
  }

  private async ask(game: GameSoFar) {
    try {
      const point = await (this.gtp ??= new Gtp(this.command, this.patience)).move(game);
      if (point && point !== 'resign' && !isLegal(game, point)) throw new Error(`${vertexText(point)} is illegal`);
      return point;
    } catch (error) {
      this.failures++;
      this.gtp?.close();
      this.gtp = undefined;
      if (!this.isClosed)
        this.print(`SCHOOL_ENGINE failed (${(error as Error).message}); our own search plays the move.`);
      return undefined;
    }
  }
}

function isLegal(game: GameSoFar, { x, y }: Point): boolean {
  const { board, repeats } = replay(game);
  const cell = board.layout.at(x, y);
  return x < game.size && y >= 0 && y < game.size && board.isLegal(cell) && !repeats(cell);
}
