import type { ChildProcess } from 'node:child_process';
import { createRequire } from 'node:module';
import type { Socket } from 'node:net';
import { COLUMN_LETTERS } from '@/go';
import type { Point } from '@/go';
import type { GameSoFar, Side } from './types';

/** What we use of `@sabaki/gtp`, which comes without types. */
interface Controller {
  process: ChildProcess | null;
  start(): void;
  sendCommand(command: { name: string; args: string[] }): Promise<{ content: string; error: boolean }>;
}

const colourText = (side: Side) => (side > 0 ? 'B' : 'W');
export const vertexText = (point: Point | null) => (point ? `${COLUMN_LETTERS[point.x]}${point.y + 1}` : 'pass');
const playText = (side: Side, point: Point | null) => `play ${colourText(side)} ${vertexText(point)}`;

export function readVertex(text: string): Point | null {
  if (/^pass$/i.test(text)) return null;
  if (!/^[A-HJ-Z]\d+$/i.test(text)) throw new Error(`"${text}" is no point`);
  return { x: COLUMN_LETTERS.indexOf(text[0].toUpperCase()), y: Number(text.slice(1)) - 1 };
}

/** A running program that speaks the Go Text Protocol. It keeps our process alive only while an answer is due. */
export class Gtp {
  private readonly controller: Controller;
  private readonly child: ChildProcess;
  private readonly ended: Promise<never>;
  /** the commands that have made the program's board what it is; none when that isn't known */
  private told: string[] = [];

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
    this.told = [];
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

  /** A game that goes on is told only its new moves, so that the program keeps what it has read. Any other is set up anew. */
  async load({ size, komi, setup, moves }: GameSoFar): Promise<void> {
    const commands = [
      `boardsize ${size}`,
      'clear_board',
      `komi ${komi}`,
      ...setup.map((stone) => playText(stone.colour, stone)),
      ...moves.map(({ colour, point }) => playText(colour, point)),
    ];
    const known = this.told.every((command, i) => command === commands[i]) ? this.told.length : 0;
    for (const [name, ...args] of commands.slice(known).map((line) => line.split(' '))) await this.send(name, ...args);
    this.told = commands;
  }

  async move(game: GameSoFar): Promise<Point | null | 'resign'> {
    await this.load(game);
    const { told } = this;
    const text = await this.send('genmove', colourText(game.toPlay));
    if (/^resign$/i.test(text)) return 'resign';
    const point = readVertex(text);
    this.told = [...told, playText(game.toPlay, point)];
    return point;
  }

  close(): void {
    if (this.child.pid) this.child.kill('SIGKILL');
  }
}
