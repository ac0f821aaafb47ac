import { refused } from '../core/refusal';
import type { Asker } from './types';

const MOST_OF_ONE = 12;

/** Users' questions: those of one user wait for each other, in a line that has an end. A game's own pass by. */
export class Queue {
  private readonly lines = new Map<number, Set<Promise<unknown>>>();

  async admit<Answer>({ uid, signal }: Asker, ask: () => Promise<Answer>): Promise<Answer> {
    if (uid === undefined) return ask();
    const line = this.lines.get(uid) ?? new Set();
    if (line.size >= MOST_OF_ONE) throw refused('鸮博士正忙，请稍后再试');
    const answer = unlessAborted(Promise.allSettled(line), signal).then(ask);
    this.lines.set(uid, line.add(answer));
    try {
      return await answer;
    } finally {
      line.delete(answer);
      if (!line.size) this.lines.delete(uid);
    }
  }
}

function unlessAborted(wait: Promise<unknown>, signal?: AbortSignal): Promise<unknown> {
  return new Promise((resolve, reject) => {
    signal?.throwIfAborted();
    const drop = () => reject(signal!.reason);
    signal?.addEventListener('abort', drop);
    void wait.then(resolve).finally(() => signal?.removeEventListener('abort', drop));
  });
}
