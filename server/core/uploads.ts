import type { IncomingMessage } from 'node:http';
import { addAbortSignal } from 'node:stream';
import { fewAtOnce } from './fewAtOnce';
import { loginExpired, tooOften } from './refusal';

/** What anybody may send at once; more is an upload. */
const LARGEST_OPEN = 64 * 1024;
const MOST_AT_ONCE = 4;
/** ms for all of a body. The app gives up after ten seconds. */
const LONGEST = 15_000;

export const isUpload = (largest = 0) => largest > LARGEST_OPEN;

/**
 * Calls whose bodies may be large. Such a body takes several times its size until it is answered, so only accounts send
 * one, each a single one, and a few in all; the others wait unread.
 */
export class Uploads {
  private readonly senders = new Set<number>();
  private readonly inTurn = fewAtOnce(MOST_AT_ONCE);

  async take<Answer>(uid: number, request: IncomingMessage, answer: () => Promise<Answer>): Promise<Answer> {
    if (!uid) throw loginExpired();
    if (this.senders.has(uid)) throw tooOften();
    this.senders.add(uid);
    try {
      return await this.inTurn(() => {
        addAbortSignal(AbortSignal.timeout(LONGEST), request);
        return answer();
      });
    } finally {
      this.senders.delete(uid);
    }
  }
}
