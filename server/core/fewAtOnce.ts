import { tooOften } from './refusal';

/** Runs so many pieces of work at once; the others wait in their order, or until their signal is aborted. */
export function fewAtOnce(most: number) {
  const waiting = new Set<() => void>();
  let running = 0;
  const turn = (signal?: AbortSignal) =>
    new Promise<void>((begin, end) => {
      waiting.add(begin);
      signal?.addEventListener('abort', () => waiting.delete(begin) && end(signal.reason));
    });
  return async <Result>(work: () => Promise<Result>, signal?: AbortSignal): Promise<Result> => {
    signal?.throwIfAborted();
    if (running >= most) await turn(signal);
    else running += 1;
    try {
      return await work();
    } finally {
      const [next] = waiting;
      waiting.delete(next);
      if (next) next();
      else running -= 1;
    }
  };
}

/** Each caller's pieces wait for each other, in a line that has an end. Those of others run beside them. */
export function lineForEach(mostWaiting: number, refusal = tooOften) {
  const callers = new Map<unknown, { oneByOne: ReturnType<typeof fewAtOnce>; count: number }>();
  return async <Result>(caller: unknown, work: () => Promise<Result>, signal?: AbortSignal): Promise<Result> => {
    const own = callers.get(caller) ?? { oneByOne: fewAtOnce(1), count: 0 };
    if (own.count >= mostWaiting) throw refusal();
    callers.set(caller, own);
    own.count += 1;
    try {
      return await own.oneByOne(work, signal);
    } finally {
      if (!--own.count) callers.delete(caller);
    }
  };
}

/** pieces of one caller */
const MOST_WAITING = 50;

/** Runs so many at once, but each caller's pieces wait for each other first: theirs hold up nobody else's. */
export function fewForAll(most: number) {
  const inTurn = fewAtOnce(most);
  const inLine = lineForEach(MOST_WAITING);
  return <Result>(caller: unknown, work: () => Promise<Result>) => inLine(caller, () => inTurn(work));
}
