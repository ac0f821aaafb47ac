/**
 * A call whose answer was lost keeps its number. Made again with it, it is done only once for as long as the server takes it
 * for the same wish. Two that are under way at once are two wishes.
 */
import { ownUser } from './session';

/** Of calls that are never made again, the oldest are forgotten. */
const MOST_LOST = 100;

const lost: { content: string; number: string }[] = [];

export interface Wish {
  number: string;
  end(isAnswered: boolean): void;
}

export function beginWish(call: string, body: string | ArrayBuffer = ''): Wish {
  const asked = typeof body === 'string' ? body : new Uint8Array(body).join();
  const content = [ownUser()._id, call, asked].join(' ');
  const at = lost.findIndex((wish) => wish.content === content);
  const number = at < 0 ? Math.random().toString(36).slice(2) : lost.splice(at, 1)[0].number;
  return {
    number,
    end(isAnswered) {
      if (!isAnswered && lost.push({ content, number }) > MOST_LOST) lost.shift();
    },
  };
}
