import { EventEmitter } from 'node:events';
import type { Worker } from 'node:worker_threads';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { experienceAt } from '@/school';
import { strengthOf } from './answers/strength';
import { openEngine } from './index';
import { Pool, type Question } from './pool';
import { newGame } from './sparring';
import { Turns, type Waiting } from './turns';

const asks = (house: string, user: number, isUrgent = false): Waiting => ({ house, user, isUrgent });

test.each<[string, Waiting[], order: number[]]>([
  [
    'forty accounts of one house have one turn',
    [1, 2, 3, 4].map((user) => asks(user < 4 ? 'a' : 'b', user)),
    [1, 4, 2, 3],
  ],
  [
    'games go first, and all else has a fifth of the time',
    [1, 2, 3, 4, 5, 6, 7].map((user) => asks(`${user}`, user, user > 2)),
    [3, 1, 4, 5, 6, 7, 2],
  ],
  ['in a house, users take turns too', [asks('a', 1), asks('a', 1), asks('a', 2), asks('a', 2)], [1, 2, 1, 2]],
])('%s', (_what, waiting, order) => {
  const turns = new Turns();
  const next = () => {
    const question = turns.next(waiting);
    turns.charge(question, 100);
    return question.user;
  };
  expect(order.map(next)).toEqual(order);
});

describe('on eight cores', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  /** Takes about as long as a real one on 19 lines, of a time that passes in a moment, and answers with its playouts. */
  class Thread extends EventEmitter {
    ref() {}
    unref() {}
    postMessage({ name, args: [, level, , waited] }: Question) {
      const { playouts } = strengthOf(level as number, 19, waited as number);
      setTimeout(() => this.emit('message', { answer: playouts }), name === 'move' ? 100 + playouts / 5 : 250);
    }
  }

  const forMinutes = async (minutes: number, act: () => Promise<unknown>) => {
    for (const end = performance.now() + minutes * 60_000; performance.now() < end;) await act();
  };

  /** Children play the owl, each at an own pace, beside strangers who never stop asking for estimates. */
  async function play(children: number, level: number, strangers = 0) {
    const pool = new Pool(expect.fail, undefined, 7, () => new Thread() as unknown as Worker);
    const engine = openEngine({ print: expect.fail }, undefined, pool);
    const [waits, playouts]: number[][] = [[], []];
    let estimates = 0;
    for (let player = 1; player <= children; player++) {
      void forMinutes(5, async () => {
        await new Promise((next) => setTimeout(next, 1000 + ((player * 37 + waits.length * 61) % 50) * 100));
        const asked = performance.now();
        playouts.push((await engine.move(newGame(19), experienceAt(level), { player })) as unknown as number);
        waits.push(performance.now() - asked);
      });
    }
    for (let uid = 1001; uid <= 1000 + strangers; uid++) {
      void forMinutes(5, async () => (await engine.owners(19, [], { uid }), estimates++));
    }
    await vi.advanceTimersByTimeAsync(6 * 60_000);
    waits.sort((a, b) => a - b);
    return { waits, playouts, estimates };
  }

  test.each([12, 200])(
    'thirty children at its best never wait long beside %i strangers, nor do these starve',
    async (strangers) => {
      const { waits, playouts, estimates } = await play(30, 0, strangers);
      expect(waits[Math.floor(0.9 * waits.length)]).toBeLessThan(5000);
      expect(waits.at(-1)).toBeLessThan(8000);
      expect(Math.min(...playouts)).toBeGreaterThanOrEqual(strengthOf(3, 19).playouts);
      expect(estimates).toBeGreaterThan(1000);
    },
  );

  test.each([
    [1, 0],
    [7, 0],
    [30, 9],
  ])('%i children at level %i meet its full strength', async (children, level) => {
    expect(new Set((await play(children, level)).playouts)).toEqual(new Set([strengthOf(level, 19).playouts]));
  });
});
