import { createRequire } from 'node:module';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { Answers } from './answers/answers';
import { Turns, type Waiting } from './turns';
import type { Asker, HouseOf } from './types';

export interface Question {
  name: keyof Answers;
  /** A thread gets one more: the ms that the question has waited for its turn. */
  args: unknown[];
}

export type Reply = { answer: unknown } | { error: unknown };

interface Job extends Question, Waiting {
  /** since when it waits, and then since when a thread is at it */
  since: number;
  /** false once it has been asked again, or nobody waits for it */
  mayRepeat: boolean;
  resolve(answer: any): void;
  reject(error: unknown): void;
}

function compile(): string {
  // The compiler comes with tsx.
  const { buildSync } = createRequire(createRequire(__filename).resolve('tsx'))('esbuild');
  const entryPoints = [join(__dirname, 'worker.ts')];
  return buildSync({ entryPoints, bundle: true, platform: 'node', write: false }).outputFiles[0].text;
}

let program: string | undefined;

/** What the threads run, in one piece: an open school starts them also while its packages and files are renewed. */
export const threadProgram = () => (program ??= compile());

export const startWorker = () => new Worker(threadProgram(), { eval: true, execArgv: [] });

/** Each takes some 60 MB. */
const MOST_THREADS = 16;

/** A thread for each core but the school's own, started when it is needed. */
export class Pool {
  /** each thread with the job that it is at */
  private readonly workers = new Map<Worker, Job | undefined>();
  private waiting: Job[] = [];
  private readonly turns = new Turns();
  private isClosed = false;

  constructor(
    private readonly print: (line: string) => void,
    private readonly houseOf: HouseOf = () => undefined,
    readonly size = Math.min(Math.max(availableParallelism() - 1, 1), MOST_THREADS),
    private readonly start = startWorker,
  ) {}

  ask<Name extends keyof Answers>(name: Name, args: Parameters<Answers[Name]>, { uid, player, signal }: Asker = {}) {
    let drop: () => void;
    return new Promise<ReturnType<Answers[Name]>>((resolve, reject) => {
      signal?.throwIfAborted();
      if (this.isClosed) throw new Error('The engine is closed.');
      const user = uid ?? player;
      const whose = { house: (user && this.houseOf(user)) ?? user, user, isUrgent: uid === undefined };
      const job: Job = { name, args, ...whose, since: performance.now(), mayRepeat: true, resolve, reject };
      drop = () => {
        this.waiting = this.waiting.filter((other) => other !== job);
        job.mayRepeat = false;
        reject(signal!.reason);
      };
      signal?.addEventListener('abort', drop);
      this.waiting.push(job);
      this.dispatch();
    }).finally(() => signal?.removeEventListener('abort', drop));
  }

  async close(): Promise<void> {
    this.isClosed = true;
    const workers = [...this.workers.keys()];
    for (const job of [...this.waiting.splice(0), ...this.workers.values()])
      job?.reject(new Error('The engine is closed.'));
    this.workers.clear();
    await Promise.all(workers.map((worker) => worker.terminate()));
  }

  private dispatch(): void {
    while (this.waiting.length) {
      const worker = [...this.workers].find(([, job]) => !job)?.[0] ?? this.hire();
      if (!worker) return;
      const job = this.turns.next(this.waiting);
      this.workers.set(worker, job);
      worker.ref();
      const now = performance.now();
      worker.postMessage({ name: job.name, args: [...job.args, now - job.since] } satisfies Question);
      job.since = now;
    }
  }

  private hire(): Worker | undefined {
    if (this.workers.size >= this.size) return undefined;
    const worker = this.start();
    let cause: unknown = new Error('it stopped');
    worker.on('message', (reply: Reply) => this.onReply(worker, reply));
    worker.on('error', (error) => (cause = error));
    worker.on('exit', () => this.onDeath(worker, cause));
    return worker;
  }

  private onReply(worker: Worker, reply: Reply): void {
    const job = this.workers.get(worker);
    if (!job) return;
    this.workers.set(worker, undefined);
    // An idle thread keeps no process alive.
    worker.unref();
    this.turns.charge(job, performance.now() - job.since);
    if ('error' in reply) job.reject(reply.error);
    else job.resolve(reply.answer);
    this.dispatch();
  }

  private onDeath(worker: Worker, cause: unknown): void {
    const job = this.workers.get(worker);
    if (!this.workers.delete(worker)) return;
    this.print(`A thread of the engine has died and is replaced (${cause}).`);
    if (job?.mayRepeat) this.waiting.unshift(Object.assign(job, { mayRepeat: false }));
    else job?.reject(cause);
    this.dispatch();
  }
}
