import { tooOften } from './refusal';

/** Runs so many pieces of work at once; the others wait in their order. */
export function fewAtOnce(most: number) {
  const waiting: (() => void)[] = [];
  let running = 0;
  return async <Result>(work: () => Promise<Result>): Promise<Result> => {
    if (running >= most) await new Promise<void>((begin) => waiting.push(begin));
    else running += 1;
    try {
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else running -= 1;
    }
  };
}

/** pieces of one caller */
const MOST_WAITING = 50;

/** The same, but each caller's pieces wait for each other first: theirs hold up nobody else's. */
export function fewForAll(most: number) {
  const inTurn = fewAtOnce(most);
  const callers = new Map<unknown, { oneByOne: typeof inTurn; count: number }>();
  return async <Result>(caller: unknown, work: () => Promise<Result>): Promise<Result> => {
    const own = callers.get(caller) ?? { oneByOne: fewAtOnce(1), count: 0 };
    if (own.count >= MOST_WAITING) throw tooOften();
    callers.set(caller, own);
    own.count += 1;
    try {
      return await own.oneByOne(() => inTurn(work));
    } finally {
      if (!--own.count) callers.delete(caller);
    }
  };
}
