import type { IncomingMessage } from 'node:http';
import { addAbortSignal } from 'node:stream';
import { receiveBody } from './body';
import { fewAtOnce } from './fewAtOnce';
import { loginExpired, tooOften } from './refusal';

/** What anybody may send at once; more is an upload. */
const LARGEST_OPEN = 64 * 1024;
/** ms for all of a body. The app gives up after ten seconds. */
const LONGEST = 15_000;
/** Bytes of all bodies that wait, for their end or for their answer. */
const MOST_WAITING = 128 * 1024 * 1024;
/** While it is answered, a body takes several times its size. */
const MOST_ANSWERED = 4;

/**
 * Takes the bodies of calls. Those that may be large come from accounts only, a single one from each. They arrive side by
 * side, so a slow sender holds up nobody; when they fill the memory, the one that has been arriving longest is given up.
 */
export class Uploads {
  private readonly senders = new Set<number>();
  private readonly arriving = new Set<IncomingMessage>();
  private waiting = 0;
  private readonly inTurn = fewAtOnce(MOST_ANSWERED);

  async take<Answer>(
    request: IncomingMessage,
    largest: number | undefined,
    sender: () => number,
    answer: (body: Buffer) => Promise<Answer>,
  ): Promise<Answer> {
    if (!largest || largest <= LARGEST_OPEN) return answer(await receiveBody(request, largest));
    const uid = sender();
    if (!uid) throw loginExpired();
    if (this.senders.has(uid)) throw tooOften();
    this.senders.add(uid);
    this.arriving.add(addAbortSignal(AbortSignal.timeout(LONGEST), request));
    let size = 0;
    const arrived = (bytes: number) => {
      size += bytes;
      this.waiting += bytes;
      if (this.waiting > MOST_WAITING) [...this.arriving][0].destroy(new Error('too many uploads'));
    };
    try {
      const body = await receiveBody(request, largest, arrived).finally(() => this.arriving.delete(request));
      return await this.inTurn(() => answer(body));
    } finally {
      this.waiting -= size;
      this.senders.delete(uid);
    }
  }
}
