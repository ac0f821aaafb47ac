import type { ChildProcess } from 'node:child_process';
import { createRequire } from 'node:module';
import type { Socket } from 'node:net';
import type { Point } from '@/go';
import type { GameSoFar, Side } from './types';

/** What we use of `@sabaki/gtp`, which comes without types. */
interface Controller {
  process: ChildProcess | null;
  start(): void;
  sendCommand(command: { name: string; args: string[] }): Promise<{ content: string; error: boolean }>;
}

const COLUMNS = 'ABCDEFGHJKLMNOPQRSTUVWXYZ';

const colourText = (side: Side) => (side > 0 ? 'B' : 'W');
export const vertexText = (point: Point | null) => (point ? `${COLUMNS[point.x]}${point.y + 1}` : 'pass');

export function readVertex(text: string): Point | null {
  if (/^pass$/i.test(text)) return null;
  if (!/^[A-HJ-Z]\d+$/i.test(text)) throw new Error(`"${text}" is no point`);
  return { x: COLUMNS.indexOf(text[0].toUpperCase()), y: Number(text.slice(1)) - 1 };
}

/** A running program that speaks the Go Text Protocol. It keeps our process alive only while an answer is due. */
export class Gtp {
  private readonly controller: Controller;
  private readonly child: ChildProcess;
  private readonly ended: Promise<never>;

  /** The command is split at spaces outside double quotes; no shell reads it. */
  constructor(
    command: string,
    private readonly patience: number,
  ) {
    const [path, ...args] = (command.match(/"[^"]*"|\S+/g) ?? []).map((word) => word.replace(/^"|"$/g, ''));
    this.controller = new (createRequire(__filename)('@sabaki/gtp').Controller)(path, args);
    this.controller.start();
    const child = (this.child = this.controller.process!);
    this.ended = new Promise((_, reject) => {
      child.on('error', reject).on('exit', () => reject(new Error('it has stopped')));
      child.stdin!.on('error', reject);
    });
    this.ended.catch(() => {});
    for (const handle of [child, child.stdin, child.stdout, child.stderr]) (handle as Socket).unref();
  }

  get pid() {
    return this.child.pid;
  }

  async send(name: string, ...args: (string | number)[]): Promise<string> {
    let timer: NodeJS.Timeout | undefined;
    const late = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error(`no answer to ${name}`)), this.patience) as unknown as NodeJS.Timeout;
    });
    // The controller would start a program that has stopped once more, unwatched.
    const reply = this.controller.process ? this.controller.sendCommand({ name, args: args.map(String) }) : this.ended;
    const { content, error } = await Promise.race([this.ended, reply, late]).finally(() => clearTimeout(timer));
    if (error) throw new Error(`${name}: ${content}`);
    return content.trim();
  }

  /** Sets the whole game up, so that one program serves many games, and undone moves need no care. */
  async load({ size, komi, setup, moves }: GameSoFar): Promise<void> {
    await this.send('boardsize', size);
    await this.send('clear_board');
    await this.send('komi', komi);
    for (const stone of setup) await this.send('play', colourText(stone.colour), vertexText(stone));
    for (const { colour, point } of moves) await this.send('play', colourText(colour), vertexText(point));
  }

  async move(game: GameSoFar): Promise<Point | null | 'resign'> {
    await this.load(game);
    const text = await this.send('genmove', colourText(game.toPlay));
    return /^resign$/i.test(text) ? 'resign' : readVertex(text);
  }

  close(): void {
    if (this.child.pid) this.child.kill('SIGKILL');
  }
}
