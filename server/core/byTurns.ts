import { tooOften } from './refusal';

/** ms of work for which nobody minds waiting */
const QUICK = 5;
/** Of one caller and kind. Sixty children who open the app behind one address have far fewer. */
const MOST_WAITING = 1000;

/**
 * A piece of each caller's work, and again; among a caller's own, one of each kind. So whoever asks for hundreds of slow things
 * waits for them alone, and a slow kind holds up its like. Packets and new connections take several steps: they come between the
 * pieces, and have as long as a slow one took.
 */
export function byTurns() {
  const callers = new Map<unknown, Map<unknown, (() => void)[]>>();
  let isServing = false;

  async function serve() {
    isServing = true;
    for (const [caller, kinds] of callers) {
      const [[kind, line]] = kinds;
      const began = performance.now();
      line.shift()!();
      // By then the answer is on its way.
      await new Promise(process.nextTick);
      const held = performance.now() - began;
      await new Promise((goOn) => (held > QUICK ? setTimeout(goOn, held) : setImmediate(goOn)));

      // What is left comes after all others, also after those who have come meanwhile.
      kinds.delete(kind);
      if (line.length) kinds.set(kind, line);
      callers.delete(caller);
      if (kinds.size) callers.set(caller, kinds);
    }
    isServing = false;
  }

  return async <Result>(caller: unknown, kind: unknown, work: () => Promise<Result>): Promise<Result> => {
    const kinds = callers.get(caller) ?? new Map<unknown, (() => void)[]>();
    const line = kinds.get(kind) ?? [];
    if (line.length >= MOST_WAITING) throw tooOften();
    const turn = new Promise<void>((begin) => line.push(begin));
    callers.set(caller, kinds.set(kind, line));
    if (!isServing) void serve();
    await turn;
    return work();
  };
}
