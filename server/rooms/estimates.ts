import { z } from 'zod';
import { BLACK, BOARD_SIZES, type Grid, ownersText, positionText, readEstimate, readPositionText, WHITE } from '@/go';
import { text } from '../core/calls';
import { misfit } from '../core/refusal';
import { remember } from '../core/remember';
import type { School } from '../core/school';
import type { Asker, Engine } from '../engine/types';
import { seatOfColour, type Terms } from './gameCourse';
import type { Ending } from './games';
import { komiOf } from './gameSettings';
import type { Table } from './table';

/** A player looks at the estimate and then asks for the count: the second answer is there at once. */
const KEPT = 200;

/** A position counted, under the names by which it travels in a counting request. */
export interface Count {
  B: number;
  W: number;
  komi: number;
  /** the owners' text */
  xs: string;
}

export const leadOf = ({ B, W, komi }: Count) => B - W - komi;

/** Black must be ahead to win; level is White's. */
export const endingBy = (terms: Terms, lead: number): Ending => ({
  seat: seatOfColour(terms, lead > 0 ? WHITE : BLACK),
  by: 'beaten',
  lead,
});

/** Who owns what: the one estimate that the apps show and by which games are counted. */
export class Estimates {
  private readonly known = new Map<string, string>();

  constructor(
    school: School,
    private readonly engine: Engine,
  ) {
    const position = text(2000);
    const body = z.union([position, z.object({ data: position }).transform(({ data }) => data)]);
    school.api('influence', { body, reads: true }, (call) => {
      const grid = readPositionText(call.body);
      if (!grid || !BOARD_SIZES.includes(grid.length)) throw misfit();
      const hangUp = new AbortController();
      call.response.once('close', () => hangUp.abort());
      return this.ownersOf(grid, { uid: call.uid, signal: hangUp.signal });
    });
  }

  async count({ terms, course, seated }: Table): Promise<Count> {
    const komi = komiOf(terms.settings);
    const xs = await this.ownersOf(course.record.stones, { player: seated[0] });
    const { blackStone, whiteStone } = readEstimate(xs, course.record.size, komi);
    return { B: blackStone, W: whiteStone, komi, xs };
  }

  private async ownersOf(grid: Grid, asker?: Asker): Promise<string> {
    const position = positionText(grid);
    const owners = this.known.get(position) ?? (await this.ask(grid, asker));
    remember(this.known, position, owners, KEPT);
    return owners;
  }

  /** The engine counts row by row, a grid column by column. */
  private async ask(grid: Grid, asker?: Asker): Promise<string> {
    const size = grid.length;
    const stones = grid.flatMap((_, y) => grid.map((column) => column[y]));
    const owners = await this.engine.owners(size, stones, asker);
    return ownersText(grid.map((column, x) => column.map((_, y) => owners[y * size + x])));
  }
}
