import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { Worker } from 'node:worker_threads';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { getAIExp } from '@/school';
import { findGnuGo, gnuGoCommand, NO_GNU_GO } from './gnuGo';
import { openEngine } from './index';
import { OutsideProgram } from './outside';
import { Pool, startWorker } from './pool';
import { gameFrom, newGame } from './sparring';

vi.setConfig({ testTimeout: 120_000 });

function closedAfterwards<T extends { close(): unknown }>(thing: T): T {
  onTestFinished(async () => void (await thing.close()));
  return thing;
}

const bare: [number, number[]] = [2, [0, 1, 0, 0]];
const black = [1, 1, 1, 1];

describe('the threads', () => {
  test("a game's question goes first, and one that nobody waits for is dropped", async () => {
    const asked: unknown[] = [];
    const start = () => {
      const worker = startWorker();
      const post = worker.postMessage.bind(worker);
      worker.postMessage = (question) => post((asked.push(question.args[0]), question));
      return worker;
    };
    const pool = closedAfterwards(new Pool(() => {}, undefined, 1, start));
    const gone = new AbortController();
    const askers = [{ uid: 1 }, { uid: 2 }, { uid: 3, signal: gone.signal }, {}];
    const answers = Promise.allSettled(askers.map((asker, i) => pool.ask('owners', [i, []], asker)));
    gone.abort();
    expect((await answers).map(({ status }) => status)).toEqual(['fulfilled', 'fulfilled', 'rejected', 'fulfilled']);
    expect(asked).toEqual([0, 3, 1]);
  });

  test('a thread that dies is replaced, and its question asked once more but not twice', async () => {
    const printed: string[] = [];
    let deaths = 1;
    const start = (): Worker => {
      const worker = startWorker();
      if (deaths-- > 0) void worker.terminate();
      return worker;
    };
    expect(
      await closedAfterwards(new Pool((line) => printed.push(line), undefined, 1, start)).ask('owners', bare),
    ).toEqual(black);
    expect(printed).toHaveLength(1);
    deaths = 2;
    const pool = closedAfterwards(new Pool(() => {}, undefined, 1, start));
    await expect(pool.ask('owners', bare)).rejects.toThrow('stopped');
    expect(await pool.ask('owners', bare)).toEqual(black);
  });

  test('an engine that nobody closes answers, and lets its process end', async () => {
    const script = `require('./server/engine').openEngine({}).owners(2, [0, 1, 0, 0]).then((owners) => console.log(owners.join()))`;
    const cwd = join(__dirname, '..', '..');
    const { stdout } = await promisify(execFile)(process.execPath, ['--import', 'tsx', '-e', script], { cwd });
    expect(stdout).toBe('1,1,1,1\n');
  });

  test('win rates come for the start and each stone, not for passes; a game that cannot be is an error', async () => {
    const engine = closedAfterwards(openEngine({ print: () => {} }));
    const moves = [0, 1, 2, 3, null, 5, 6, 7].map((at, i) => ({
      colour: i % 2 ? (-1 as const) : (1 as const),
      point: at === null ? null : { x: at % 5, y: at < 5 ? 2 : 3 },
    }));
    const rates = await engine.winRates(newGame(5, { moves }), { uid: 1 });
    expect(rates.map((rate) => rate >= 0 && rate <= 1)).toEqual(Array(8).fill(true));
    await expect(engine.move(newGame(5, { moves: [moves[0], moves[0]] }), 0)).rejects.toThrow('no stone can go');
  });
});

describe("one user's questions", () => {
  function ready() {
    const begun: unknown[] = [];
    const ends: ((error?: Error) => void)[] = [];
    const answer = (_: string, [question]: unknown[]) =>
      new Promise<void>((resolve, reject) => {
        begun.push(question);
        ends.push((error) => (error ? reject(error) : resolve()));
      });
    const engine = openEngine({ print: expect.fail }, undefined, { ask: answer } as unknown as Pool);
    const ask = (question: number, uid?: number, signal?: AbortSignal) => engine.owners(question, [], { uid, signal });
    return { begun, ends, ask };
  }

  test("wait for each other, also after one that fails, and not for one that nobody waits for; a game's own pass by", async () => {
    const { begun, ends, ask } = ready();
    const gone = new AbortController();
    const first = ask(1, 7);
    const dropped = ask(2, 7, gone.signal);
    void ask(3, 7);
    void ask(4, 8);
    void ask(5);
    gone.abort();
    await expect(dropped).rejects.toThrow('abort');
    await expect.poll(() => begun.toSorted()).toEqual([1, 4, 5]);
    ends[begun.indexOf(1)](new Error('broken'));
    await expect(first).rejects.toThrow('broken');
    await expect.poll(() => begun.slice(3)).toEqual([3]);
  });

  test('stand in a line that has an end, in which a dropped one leaves room', async () => {
    const { ask } = ready();
    const gone = new AbortController();
    for (let question = 1; question < 12; question++) void ask(question, 7);
    const last = ask(12, 7, gone.signal);
    await expect(ask(13, 7)).rejects.toThrow('鸮博士正忙，请稍后再试');
    gone.abort();
    await expect(last).rejects.toThrow('abort');
    expect(await Promise.race([ask(13, 7), 'waits'])).toBe('waits');
    await expect(ask(14, 7)).rejects.toThrow('鸮博士正忙');
  });
});

describe('an outside program', () => {
  /** Agrees to every command, and does `onMove` when asked for a move. */
  const program = (onMove: string) =>
    `"${process.execPath}" -e "readline.createInterface(process.stdin).on('line', (line) => /genmove/.test(line) ? ${onMove} : console.log('=\\n'))"`;
  const playing = (vertex: string) => program(`console.log('= ${vertex}\\n')`);
  const game = gameFrom('..... ..... ..X.. ..... .....', -1);
  const dan = (rank: number) => getAIExp(`strong=-${rank}`);

  test.each([
    ['is missing', '/no/such/program', 'ENOENT'],
    ['dies', program('process.exit(1)'), 'stopped'],
    ['hangs', program('0'), 'no answer'],
    ['plays on a stone', playing('C3'), 'C3 is illegal'],
    ['plays off the board', playing('H1'), 'H1 is illegal'],
    ['talks nonsense', playing('hello'), 'no point'],
  ])('that %s is reported', async (what, command, report) => {
    const printed: string[] = [];
    const outside = new OutsideProgram(command, (line) => printed.push(line), what === 'hangs' ? 500 : 60_000);
    expect(await closedAfterwards(outside).move(game)).toBeUndefined();
    expect(printed).toEqual([expect.stringContaining(report)]);
  });

  test('plays the games for territory from 6段 up, and no others', async () => {
    const engine = closedAfterwards(openEngine({ engine: playing('A1'), print: () => {} }));
    const corner = { x: 0, y: 0 };
    expect([5, 6, 9].map((rank) => engine.isOutside(dan(rank)))).toEqual([false, true, true]);
    expect(openEngine({ print: () => {} }).isOutside(dan(9))).toBe(false);
    expect((await engine.move(game, dan(6))).point).toEqual(corner);
    expect((await engine.move(game, getAIExp('strong=9'))).point).not.toEqual(corner);
    expect((await engine.move({ ...game, target: 1 }, dan(6))).point).not.toEqual(corner);
  });

  test('that fails leaves the move to our own search', async () => {
    const engine = closedAfterwards(openEngine({ engine: '/no/such/program', print: () => {} }));
    expect((await engine.move(game, dan(9))).point).not.toBeNull();
  });

  test('may be GNU Go, which serves two games at once and takes a move back', async ({ skip }) => {
    skip(!findGnuGo(), NO_GNU_GO);
    const outside = closedAfterwards(new OutsideProgram(gnuGoCommand(1), expect.fail));
    const vital = gameFrom('...OX.. OOOOX.. XXXXX.. ....... XXXXXXX OOOOOOO .......', -1);
    const [opening, life] = await Promise.all([outside.move(newGame(19)), outside.move(vital)]);
    expect([opening, life]).toEqual([expect.objectContaining({ x: expect.any(Number) }), { x: 1, y: 6 }]);
    expect(await outside.move(vital)).toEqual(life);
  });
});
