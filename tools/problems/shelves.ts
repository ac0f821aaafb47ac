/** The pool's files while problems are made. Several runs may fill one folder side by side. */
import { appendFileSync, existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { tagsOfTheme } from '@/school';
import type { ProblemTheme } from '@/school';
import { readEntry, writeEntry } from '../../server/problems/entry';
import type { Entry } from '../../server/problems/entry';
import { coreOf, lookOf, plotOf } from '../../server/problems/likeness';

export interface Found {
  theme: ProblemTheme;
  entry: Entry;
  /** a last test, too slow to be spent on what nobody wants */
  confirm?(entry: Entry): boolean;
  /** the same problem with lines that end a move sooner, for when their last steps aren't clear */
  shorter?(): Found | undefined;
}

/** Enough of one kind, and of one rank of a theme. */
const OF_A_KIND = 80;
const OF_A_RANK = 120;
/** Problems that look the same around the first move; a kind that is scarce may have more. */
const RELATED = 3;
const RELATED_WHEN_SCARCE = 10;
const SCARCE = 30;
/** Problems with one plot; a single move is soon told, and a trick in the open is always the same. */
const RETOLD = 8;
const RETOLD_IN_ONE_MOVE = 15;
const RETOLD_IN_THE_OPEN = 60;

export class Shelf {
  readonly entries: Entry[] = [];
  private readonly counts = new Map<string, number>();
  private read = 0;
  private readonly path: string;

  constructor(
    folder: string,
    readonly theme: ProblemTheme,
  ) {
    this.path = join(folder, `${theme}.txt`);
    this.catchUp();
  }

  catchUp(): void {
    const text = existsSync(this.path) ? readFileSync(this.path, 'utf8') : '';
    for (const entry of text.slice(this.read).split('\n').filter(Boolean).map(readEntry)) {
      this.entries.push(entry);
      for (const key of [lookOf(entry), coreOf(entry), plotOf(entry), `rank ${entry.rank}`, ...entry.kinds])
        this.counts.set(key, this.count(key) + 1);
    }
    this.read = text.length;
  }

  private count(key: string): number {
    return this.counts.get(key) ?? 0;
  }

  /** The kinds of which there are too few; "" stands for the theme as a whole. */
  lacking(): string[] {
    const kinds = tagsOfTheme(this.theme).map((tag) => tag.split('.')[1]);
    return [
      ...kinds.filter((kind) => this.count(kind) < OF_A_KIND),
      ...(this.entries.length < 2 * OF_A_RANK ? [''] : []),
    ];
  }

  wants(entry: Entry): boolean {
    const fewest = Math.min(this.entries.length, ...entry.kinds.map((kind) => this.count(kind)));
    const isNew =
      this.count(lookOf(entry)) === 0 && this.count(coreOf(entry)) < (fewest < SCARCE ? RELATED_WHEN_SCARCE : RELATED);
    const isStale =
      this.count(plotOf(entry)) >=
      (entry.window !== 'c' ? RETOLD_IN_THE_OPEN : entry.lines[0].length > 1 ? RETOLD : RETOLD_IN_ONE_MOVE);
    return isNew && !isStale && (fewest < OF_A_KIND || this.count(`rank ${entry.rank}`) < OF_A_RANK);
  }

  add(entry: Entry): void {
    this.catchUp();
    if (this.wants(entry)) appendFileSync(this.path, `${writeEntry(entry)}\n`);
  }

  toString(): string {
    const ranks = [1, 2, 3, 4].map((rank) => this.count(`rank ${rank}`)).join('/');
    const kinds = tagsOfTheme(this.theme).map((tag) => `${tag.split('.')[1]} ${this.count(tag.split('.')[1])}`);
    return `${this.theme.padEnd(14)}${String(this.entries.length).padStart(4)}  ${ranks.padEnd(16)}${kinds.join(', ')}`;
  }
}
