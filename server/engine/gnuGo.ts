/** GNU Go as a sparring partner and a second opinion for tests, matches and benchmarks. The school doesn't need it. */
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { owners } from './answers/count';
import { Gtp, vertexText } from './gtp';
import { type Played, stonesOf } from './sparring';
import type { GameSoFar } from './types';

export const NO_GNU_GO = 'GNU Go is not installed (Debian calls it gnugo), so nothing is compared with it.';

/** Debian puts it among the games, which aren't on everybody's PATH. */
export const findGnuGo = () =>
  [...(process.env.PATH ?? '').split(delimiter), '/usr/games'].map((folder) => join(folder, 'gnugo')).find(existsSync);

/** Counts area as the school does, and plays to the end. */
export function gnuGoCommand(level: number, seed = 1): string {
  const path = findGnuGo();
  if (!path) throw new Error(NO_GNU_GO);
  return `"${path}" --mode gtp --chinese-rules --never-resign --level ${level} --seed ${seed}`;
}

/** Starts GNU Go for some work, and stops it afterwards. */
export async function withGnuGo<Result>(level: number, seed: number, work: (gtp: Gtp) => Promise<Result>) {
  const gtp = new Gtp(gnuGoCommand(level, seed), 3_600_000);
  try {
    return await work(gtp);
  } finally {
    gtp.close();
  }
}

/** GNU Go's count of a finished game: Black's lead after komi, and the dead stones by their names. */
export function secondOpinion(game: GameSoFar): Promise<{ lead: number; dead: string[] }> {
  return withGnuGo(10, 1, async (gtp) => {
    await gtp.load(game);
    const [winner, margin = 0] = (await gtp.send('final_score')).split('+');
    const dead = (await gtp.send('final_status_list', 'dead')).split(/\s+/).filter(Boolean);
    return { lead: (winner === 'B' ? 1 : -1) * Number(margin), dead: dead.sort() };
  });
}

/** The same by our own count. */
export function ownOpinion({ game: { size, komi }, grid }: Played): { lead: number; dead: string[] } {
  const stones = stonesOf(grid);
  const owned = owners(size, stones);
  const nameOf = (i: number) => vertexText({ x: i % size, y: Math.floor(i / size) });
  const dead = stones.flatMap((stone, i) => (stone && owned[i] !== stone ? [nameOf(i)] : []));
  return { lead: owned.reduce((sum, side) => sum + side, -komi), dead: dead.sort() };
}
