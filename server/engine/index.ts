/** The computer as opponent and judge. `search/` reads, `answers/` makes answers of it, both in the threads of the pool. */
import { randomInt } from 'node:crypto';
import { calcExpLevel } from '@/school';
import { lineForEach } from '../core/fewAtOnce';
import { refused } from '../core/refusal';
import { OutsideProgram } from './outside';
import { Pool } from './pool';
import type { Asker, Engine, HouseOf } from './types';
import { WinRates } from './winRates';

export type * from './types';

export interface EngineSettings {
  /** the command of an outside program that speaks GTP */
  engine?: string;
  print(line: string): void;
}

/** The level number of 6段. */
const OUTSIDE_FROM = -5;

/** questions of one user */
const MOST_WAITING = 12;

/** Costs nothing until the first question. */
export function openEngine(
  { engine, print }: EngineSettings,
  houseOf?: HouseOf,
  pool = new Pool(print, houseOf),
): Engine {
  const inLine = lineForEach(MOST_WAITING, () => refused('鸮博士正忙，请稍后再试'));
  /** A game's own questions pass by the users' lines. */
  const admit = <Answer>({ uid, signal }: Asker, ask: () => Promise<Answer>) =>
    uid === undefined ? ask() : inLine(uid, ask, signal);
  const winRates = new WinRates(pool);
  const outside = engine ? new OutsideProgram(engine, print) : undefined;
  const isOutside = (exp: number) => !!outside && calcExpLevel(exp) <= OUTSIDE_FROM;
  return {
    move: (game, exp, asker = {}) =>
      admit(asker, async () => {
        const own = (level: number) => pool.ask('move', [game, level, randomInt(2 ** 30)], asker);
        const point = isOutside(exp) && !game.target ? await outside!.move(game, asker.signal) : undefined;
        if (point === undefined) return own(calcExpLevel(exp));
        // The program only moves. How the game stands is for our own count to say, which also ends it.
        const { ahead, isHopeless, isFinished } = await own(9);
        if (point === 'resign') return isHopeless ? { point: null, ahead, isHopeless, isFinished } : own(0);
        if (!point && !isFinished) return own(0);
        return { point, ahead, isHopeless: false, isFinished: !point };
      }),
    owners: (size, stones, asker = {}) => admit(asker, () => pool.ask('owners', [size, stones], asker)),
    winRates: (game, asker = {}) => admit(asker, () => winRates.of(game, asker)),
    recommend: (game, asker = {}) => admit(asker, () => pool.ask('recommend', [game], asker)),
    isOutside,
    async close() {
      outside?.close();
      await pool.close();
    },
  };
}
