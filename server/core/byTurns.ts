import { tooOften } from './refusal';

/** ms for which one caller may hold up the others; a single piece of work may take longer */
const TURN = 10;
/** Sixty children who open the app behind one address have far fewer. */
const MOST_WAITING = 1000;

/**
 * Each caller's work by turns with that of the others, who then have as long: whoever asks for hundreds of slow things at once
 * waits for them alone.
 */
export function byTurns() {
  const queues = new Map<unknown, (() => void)[]>();

  function serve(caller: unknown, queue: (() => void)[]) {
    if (!queue.length) return void queues.delete(caller);
    const began = performance.now();
    const held = () => performance.now() - began;
    while (queue.length && held() < TURN) queue.shift()!();
    setTimeout(serve, held(), caller, queue);
  }

  return async <Result>(caller: unknown, work: () => Promise<Result>): Promise<Result> => {
    const queue = queues.get(caller) ?? [];
    if (queue.length >= MOST_WAITING) throw tooOften();
    if (!queues.has(caller)) setImmediate(serve, caller, queue);
    queues.set(caller, queue);
    return new Promise((resolve) => queue.push(() => resolve(work())));
  };
}
