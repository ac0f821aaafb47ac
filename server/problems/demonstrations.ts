/** Sequences to watch, made from searched problems: how it is done, with a word on each move and on the result. */
import { groupAt } from '@/go';
import type { Board } from '@/go';
import type { ProblemTag, ProblemTheme } from '@/school';
import type { Entry, Point } from './entry';
import type { Model, Step } from './notation';
import { playAndTell } from './remarks';
import { boardOf } from './searched';
import { byKind } from './wording';

/** The title, and what to say of the first move where its name says more than what it does. */
const LESSONS: Partial<Record<ProblemTag, [title: string, first?: string]>> = {
  capture2: ['从正确的方向打吃，对方就逃不掉', '从这一边打吃'],
  'capture2.gate': ['把对方赶进两个子中间，叫门吃', '打吃，把白棋往门里赶'],
  'capture2.hug': ['把对方赶到自己怀里，叫抱吃', '打吃，把白棋抱住'],
  'capture2.edge': ['把对方往边上赶，气就越来越少', '打吃，把白棋往边上赶'],
  escape: ['逃出去，气就多了'],
  'escape.direction': ['朝宽的地方跑，气才会多'],
  'escape.counter': ['先打吃对方，再逃出去'],
  doubleAtari: ['一步棋同时打吃两块棋，叫双打吃', '双打吃'],
  ladder: ['像走楼梯一样连续打吃，叫征子', '征子，从这一边打吃'],
  net: ['不急着打吃，先罩住对方，叫枷', '枷，挡住白棋的两条路'],
  snapback: ['先送一子给对方吃，再吃回一串，叫倒扑'],
  connectAndDie: ['对方连上也跑不掉，叫接不归'],
  'connectAndDie.throwIn': ['先扑，再打吃，对方连上也跑不掉', '扑，送子给对方吃'],
  'connectAndDie.squeeze': ['送一子，再把对方打成一团，叫滚打包收'],
  'connectAndDie.crane': ['挖在中间，乌龟就出不了头', '挖，送一子给对方吃'],
  connect: ['把自己的棋连起来，就不怕被切断'],
  'connect.under': ['从一路连回去，叫渡过', '从一路渡过'],
  cut: ['切断以后，对方的棋变弱了', '切断'],
  'cut.wedge': ['下在对方两个子中间，叫挖', '挖，把白棋分开'],
  race: ['双方都没有两只眼，比谁的气长，叫对杀'],
  'race.eye': ['对杀的时候，有眼的一方占便宜'],
  eyes: ['两只真眼才能活棋', '占住做眼的要点'],
  eyeSpace: ['眼位的要点，谁先占到谁就赢', '占住眼位的要点'],
  lifeDeath: ['做两只眼就活，做不出就死'],
  'lifeDeath.rooster': ['立到一路，对方两边都不能打吃，叫金鸡独立', '立到一路，金鸡独立'],
  'lifeDeath.widen': ['把眼位扩大，才做得出两只眼'],
  'lifeDeath.narrow': ['从外面把眼位缩小，对方就做不出两只眼'],
  'lifeDeath.placement': ['点在对方最想下的地方，破掉眼位'],
  'lifeDeath.twoOne': ['角上的要点，常常在二一路'],
  underStones: ['让对方提掉几个子，再下回那里，叫倒脱靴'],
  seki: ['谁也吃不掉谁，叫双活'],
  ko: ['不能直接成功的时候，可以打劫'],
};

const WORTH_WATCHING = 3;
/** A child has to repeat it all. */
const TOO_LONG = 14;
const MOST_LIBERTIES = 5;
const LARGEST_EYE = 5;

const pointOf = ([x, y]: number[]): Point => ({ x, y });

/** A free point in each of the small spaces that black encloses beside his chain. */
function eyesOf({ data }: Board, { x, y }: Point): Point[] {
  // Seen as stones of one colour, all that isn't black falls into groups like any other.
  const spaces = data.map((column) => column.map((value) => (value === 1 ? 1 : -1)));
  const eyes = new Map<string, Point>();
  for (const liberty of groupAt(data, x, y).liberties) {
    const { stones } = groupAt(spaces, ...liberty);
    if (stones.length <= LARGEST_EYE) eyes.set(stones.map(String).sort()[0], pointOf(liberty));
  }
  return [...eyes.values()];
}

/** Marks that show why black is saved: the liberties that he has won, or his two eyes. */
function evidence(theme: ProblemTheme, { window, targets: [target] }: Entry, board: Board): Step[] {
  const marks = (points: Point[], words: (count: number) => string) =>
    points.map((point, i) => ({ point, side: 0, words: words(i + 1) }));
  const liberties = groupAt(board.data, target.x, target.y).liberties.map(pointOf);
  if (window !== 'c') return liberties.length <= MOST_LIBERTIES ? marks(liberties, (count) => `第${count}口气`) : [];
  if (theme === 'seki') return liberties.length === 2 ? marks(liberties, (count) => `第${count}口气`) : [];
  const eyes = theme === 'ko' ? [] : eyesOf(board, target);
  return eyes.length >= 2 ? marks(eyes.slice(0, 2), (count) => `第${count}只眼`) : [];
}

/** How things stand when the stones in question are still on the board. */
function verdict(theme: ProblemTheme, { window }: Entry, owner: number): string {
  if (theme === 'ko') return '成了打劫';
  if (theme === 'seki') return '谁先紧气谁就被吃，是双活';
  if (theme === 'race') return '白棋的气不够，对杀输了';
  if (window === 'c') return owner === 1 ? '黑棋活了' : '白棋做不出两只眼，死了';
  return owner === 1 ? '黑棋得救了' : '白棋逃不掉了';
}

type Demonstration = Omit<Model, 'kind'>;

const demonstrations = new WeakMap<Entry, Demonstration | undefined>();

/** Nothing when the entry has too short a sequence to be worth watching. Each is played through once. */
export function demonstrationOf(theme: ProblemTheme, entry: Entry): Demonstration | undefined {
  if (!demonstrations.has(entry)) demonstrations.set(entry, demonstrate(theme, entry));
  return demonstrations.get(entry);
}

function demonstrate(theme: ProblemTheme, entry: Entry): Demonstration | undefined {
  const lesson = byKind(LESSONS, theme, entry.kinds);
  if (!lesson || entry.shown.length === 0) return undefined;
  // Where the given stone isn't taken, there is no snapback to see.
  if (theme === 'snapback' && entry.shown[2] !== entry.shown[0]) return undefined;
  const board = boardOf(entry);
  const [target] = entry.targets;
  const owner = board.data[target.x][target.y];
  const isShutIn = entry.window === 'c';
  const story = { target, owner, isShutIn, needsEyes: isShutIn && entry.targets.length === 1 };
  const steps = entry.shown.map((point, i): Step => {
    const side = i % 2 === 0 ? 1 : -1;
    const words = playAndTell(board, point, side, story);
    return { point, side, words: (i === 0 && lesson[1]) || words };
  });
  if (owner === 1) steps.push(...evidence(theme, entry, board));
  const isTaken = entry.targets.some(({ x, y }) => board.data[x][y] === 0) && owner === -1;
  if (!isTaken) steps.at(-1)!.words += `，${verdict(theme, entry, owner)}`;
  return steps.length >= WORTH_WATCHING && steps.length < TOO_LONG ? { ...entry, title: lesson[0], steps } : undefined;
}
