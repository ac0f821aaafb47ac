/** What GNU Go, a program that we did not write, makes of every step of a problem as it is dealt. */
import type { ProblemTheme } from '@/school';
import { gnuGoCommand } from '../../server/engine/gnuGo';
import { Gtp, vertexText } from '../../server/engine/gtp';
import type { Entry } from '../../server/problems/entry';
import { turn } from '../../server/problems/likeness';
import { emptyPoints } from './chains';
import { around, pocketOf } from './enclosures';
import { taskOf } from './position';
import { BLACK, EMPTY, WHITE } from './searchBoard';

const PATIENCE_MS = 300_000;

/** Its usual strength and a much deeper one: each sees things that the other doesn't, and a problem must satisfy both. */
export const LEVELS = [10, 15];

export const openGnuGo = (level = LEVELS[0]) => new Gtp(gnuGoCommand(level), PATIENCE_MS);

type Outcome = 'works' | 'ko' | 'fails';

/** Its readings answer 0 for no, 1 for yes, and more for a ko. */
const outcomeOf = (code: string): Outcome => (code[0] === '0' ? 'fails' : code[0] === '1' ? 'works' : 'ko');
const opposite = (outcome: Outcome): Outcome => (outcome === 'ko' ? 'ko' : outcome === 'works' ? 'fails' : 'works');

/** One problem, on our board and on GNU Go's at once. */
class Hearing {
  readonly task;
  private readonly lines: number;

  constructor(
    readonly gnuGo: Gtp,
    private readonly entry: Entry,
  ) {
    this.task = taskOf(entry);
    this.lines = entry.window === 'c' ? 19 : this.task.board.size;
  }

  name(p: number): string {
    const { board } = this.task;
    return vertexText(turn(this.entry.turned, { x: board.x(p), y: board.y(p) }, this.lines - 1));
  }

  ask = (question: string, ...points: number[]) => this.gnuGo.send(question, ...points.map((p) => this.name(p)));

  async open(): Promise<void> {
    const { board } = this.task;
    const stones = board.points().filter((p) => board.cells[p] !== EMPTY);
    await Promise.all([
      this.gnuGo.send('boardsize', this.lines),
      this.gnuGo.send('clear_board'),
      this.gnuGo.send('clear_cache'),
      ...stones.map((p) => this.gnuGo.send('play', board.cells[p] === BLACK ? 'B' : 'W', this.name(p))),
    ]);
  }

  async after<T>(p: number, colour: number, look: () => Promise<T>): Promise<T> {
    this.task.board.play(p, colour);
    await this.gnuGo.send('play', colour === BLACK ? 'B' : 'W', this.name(p));
    const found = await look();
    await this.gnuGo.send('undo');
    this.task.board.undo();
    return found;
  }
}

/** How a black move on p turns out. */
type Question = (hearing: Hearing, p: number) => Promise<Outcome>;

const takesTarget = ({ task: { board, targets } }: Hearing, p: number) =>
  board.after(p, BLACK, () => board.cells[targets[0]] === EMPTY && board.ko === 0);

/** The short question tells no ko from a plain success: so a move that does something is played, and white gets his turn. */
const inTheOpen: Question = async (hearing, p) => {
  const {
    board,
    targets: [target],
  } = hearing.task;
  const [aim, counter] = board.cells[target] === BLACK ? ['defend', 'attack'] : ['attack', 'defend'];
  if (takesTarget(hearing, p)) return 'works';
  if (outcomeOf(await hearing.ask(`does_${aim}`, p, target)) === 'fails') return 'fails';
  const answered = await hearing.after(p, BLACK, async () =>
    board.cells[target] === EMPTY ? 'ko' : outcomeOf(await hearing.ask(counter, target)),
  );
  return answered === 'fails' ? 'works' : 'ko';
};

const shutIn: Question = async (hearing, p) => {
  const {
    board,
    targets: [target],
  } = hearing.task;
  if (takesTarget(hearing, p)) return 'works';
  return outcomeOf(await hearing.ask(board.cells[target] === BLACK ? 'owl_does_defend' : 'owl_does_attack', p, target));
};

/** White begins after the move: can he save his chain in a race, or take black's in a seki? */
const semeai: Question = (hearing, p) => {
  const { board, targets } = hearing.task;
  const kills = board.cells[targets[0]] === WHITE;
  const [white, black] = kills ? targets : [targets[1], targets[0]];
  return hearing.after(p, BLACK, async () => {
    if (board.cells[white] !== WHITE)
      return kills ? 'works' : opposite(outcomeOf(await hearing.ask('owl_attack', black)));
    if (board.cells[black] !== BLACK) return opposite(outcomeOf(await hearing.ask('owl_defend', white)));
    const [saves, takes] = (await hearing.ask('analyze_semeai', white, black)).split(' ');
    return opposite(outcomeOf(kills ? saves : takes));
  });
};

const doubleAtari: Question = (hearing, p) =>
  hearing.after(p, BLACK, async () => {
    const { board, targets } = hearing.task;
    if (targets.some((target) => board.cells[target] === EMPTY)) return 'works';
    for (const target of targets) if ((await hearing.ask('countlib', target)) !== '1') return 'fails';
    return opposite(outcomeOf(await hearing.ask('defend_both', ...targets)));
  });

const atari: Question = (hearing, p) =>
  hearing.after(p, BLACK, async () =>
    (await hearing.ask('countlib', hearing.task.targets[0])) === '1' ? 'works' : 'fails',
  );

function questionOf(theme: ProblemTheme, { window, targets }: Entry): Question {
  if (theme === 'doubleAtari') return doubleAtari;
  if (theme === 'atari') return atari;
  return targets.length > 1 ? semeai : window === 'c' ? shutIn : inTheOpen;
}

/** Themes in which nothing is read, with the points that GNU Go would mark where it has a word for them. */
const MARKS: Partial<Record<ProblemTheme, (hearing: Hearing) => Promise<string[]>>> = {
  liberties: async ({ ask, task }) => (await ask('findlib', task.targets[0])).split(' '),
  forbidden: async (hearing) => {
    const { targets } = hearing.task;
    const legal = (await hearing.gnuGo.send('all_legal', 'B')).split(' ');
    if (targets.length > 0)
      return (await hearing.ask('findlib', targets[0])).split(' ').filter((name) => legal.includes(name));
    return emptyPoints(hearing.task.board)
      .map((p) => hearing.name(p))
      .filter((name) => !legal.includes(name));
  },
};
const UNREAD: readonly ProblemTheme[] = ['board', 'join', 'tigerMouth', 'koRule', 'eyeShape', 'territory'];

export const hasSecondOpinion = (theme: ProblemTheme) => !UNREAD.includes(theme);

export interface Dispute {
  /** the learner's move, from 1 */
  step: number;
  /** the moves up to there, and what GNU Go says of the last */
  words: string;
}

/** The first accepted move that GNU Go doubts, or refused one that it finds to work; nothing when it agrees. */
export async function dispute(gnuGo: Gtp, theme: ProblemTheme, entry: Entry): Promise<Dispute | undefined> {
  if (!hasSecondOpinion(theme)) return undefined;
  const hearing = new Hearing(gnuGo, entry);
  const { board, targets, lines } = hearing.task;
  await hearing.open();
  const marks = await MARKS[theme]?.(hearing);
  if (marks)
    return marks.sort().join() ===
      lines[0]
        .map((p) => hearing.name(p))
        .sort()
        .join()
      ? undefined
      : { step: 1, words: `marks ${marks}` };

  const question = questionOf(theme, entry);
  // Outside the walls all points are alike: one stands for them.
  const pocket = entry.window === 'c' ? pocketOf(board) : undefined;
  const outside =
    pocket &&
    [
      ...around(
        board,
        board.points().filter((p) => board.cells[p] !== EMPTY),
      ),
    ].find((p) => !pocket.includes(p));
  const points = pocket ? [...pocket, outside!] : board.points();
  const saves = !pocket && board.cells[targets[0]] === BLACK;

  const step = async (rests: number[][]): Promise<Dispute | undefined> => {
    const accepted = [...new Set(rests.map(([p]) => p))];
    for (const p of new Set([...accepted, ...points])) {
      if (!board.after(p, BLACK, () => true)) continue;
      const outcome = await question(hearing, p);
      const expected = !accepted.includes(p) ? 'fails' : theme === 'ko' ? 'ko' : 'works';
      if (outcome !== expected) return { step: 1, words: `${hearing.name(p)} ${outcome}` };
    }
    for (const p of accepted) {
      const found = await hearing.after(p, BLACK, () => onward(rests.filter(([first]) => first === p)));
      if (found) return { ...found, words: `${hearing.name(p)} ${found.words}` };
    }
    return undefined;
  };

  const onward = async (rests: number[][]): Promise<Dispute | undefined> => {
    const [[, reply]] = rests;
    // Stones that are called saved must not be lost as a group either.
    if (reply === undefined)
      return saves && (await hearing.ask('owl_attack', targets[0]))[0] !== '0'
        ? { step: 1, words: 'is not safe' }
        : undefined;
    const found = await hearing.after(reply, WHITE, () => step(rests.map((rest) => rest.slice(2))));
    return found && { step: found.step + 1, words: `${hearing.name(reply)} ${found.words}` };
  };

  return step(lines);
}
