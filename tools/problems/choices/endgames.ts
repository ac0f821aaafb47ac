/**
 * Questions on the endgame. Two areas share a closed border. In up to four places something is left to gain, of a size that
 * every textbook gives; one place is clearly the largest.
 */
import type { Gtp } from '../../../server/engine/gtp';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Point, Window } from '../../../server/problems/entry';
import { pointName } from '../../../server/problems/notation';
import type { Choice } from '../../../server/problems/notation';
import { pick } from './motifs';
import { setUpChoice } from './setUp';

type Asked = Omit<Choice, 'window' | 'black' | 'white'>;

interface Gain {
  point: Point;
  /** the points between playing first and leaving it to the other side */
  size: number;
}

interface Position {
  black: Point[];
  white: Point[];
  gains: Gain[];
  /** a move that only fills up black's own area */
  idle: Point;
}

/** How far from the edge of the board the border ends: closed, open on the first line, or on the first and the second. */
const OPEN_ENDS = [0, 2, 6];

function layOut(lines: number, draw: Draw): Position | undefined {
  const middle = Math.floor(lines / 2) - 1;
  const left = middle - 1 + draw(3);
  const step = draw(3) - 1;
  const bend = 2 + draw(lines - 4);
  /** black's last column in a row, with white's first beside it */
  const edge = (y: number) => (y < bend ? left : left + step);
  const cells = new Map<string, Point & { colour: number }>();
  const put = (x: number, y: number, colour: number) => cells.set(`${x},${y}`, { x, y, colour });
  const gains: Gain[] = [];

  const ends = [draw(3), draw(3)];
  for (let y = ends[0]; y < lines - ends[1]; y += 1) {
    put(edge(y), y, 1);
    put(edge(y) + 1, y, -1);
  }
  // The corner stones that keep the border whole where it bends.
  if (step !== 0) {
    if (bend <= ends[0] || bend >= lines - ends[1]) return undefined;
    const [own, others] = step > 0 ? [bend, bend - 1] : [bend - 1, bend];
    put(Math.min(left, left + step), own, 1);
    put(Math.max(left, left + step) + 1, others, -1);
  }
  ends.forEach((open, i) => {
    if (open === 0) return;
    const y = i === 0 ? open - 1 : lines - open;
    gains.push({ point: { x: edge(y) + 1, y }, size: OPEN_ENDS[open] });
  });

  // Stones that reach into the other area and hang on one point of the border.
  const tails = draw(3);
  let last = -9;
  for (let i = 0; i < tails; i += 1) {
    const y = last < 0 ? ends[0] + 1 + draw(3) : last + 3 + draw(2);
    const [low, high] = [y - 1, y + 1];
    if (low < ends[0] || high >= lines - ends[1] || edge(low) !== edge(high)) return undefined;
    if (step !== 0 && low <= bend && high >= bend - 1) return undefined;
    const colour = draw(2) === 0 ? 1 : -1;
    const [root, away] = colour === 1 ? [edge(y), 1] : [edge(y) + 1, -1];
    const length = 2 + draw(4);
    const tip = root + away * (length + 1);
    if (tip < 1 || tip > lines - 2) return undefined;
    cells.delete(`${root},${y}`);
    for (let n = 1; n <= length; n += 1) {
      put(root + away * n, y, colour);
      put(root + away * n, low, -colour);
      put(root + away * n, high, -colour);
    }
    put(tip, y, -colour);
    gains.push({ point: { x: root, y }, size: 2 * length + 1 });
    last = y;
  }

  const all = [...cells.values()];
  const free = Array.from({ length: lines * lines }, (_, i) => ({ x: i % lines, y: Math.floor(i / lines) })).filter(
    ({ x, y }) => x < edge(y) && !cells.has(`${x},${y}`) && gains.every(({ point }) => Math.abs(point.y - y) > 1),
  );
  if (free.length === 0) return undefined;
  return {
    black: all.filter(({ colour }) => colour === 1),
    white: all.filter(({ colour }) => colour === -1),
    gains: gains.sort((a, b) => b.size - a.size),
    idle: free[draw(free.length)],
  };
}

const SIZES = [7, 9, 9, 13];
const LARGEST = ['官子：黑先，下在哪里最大？', '收官先收大的。黑先，应该先收哪里？', '黑先，哪一处官子最大？'];

/** The largest of several gains; beginners get few of them, on small boards. */
function largest({ gains, idle }: Position, lines: number, draw: Draw): Asked | undefined {
  if (gains.length > 4 || gains[0].size - gains[1].size < 3) return undefined;
  const rank = gains.length === 2 ? (gains[0].size !== 6 && gains[1].size === 2 ? 1 : 2) : gains.length;
  const wrong = [...shuffled(gains.slice(1), draw).map(({ point }) => point), ...(gains.length < 4 ? [idle] : [])];
  return rank <= 2 && lines > 9
    ? undefined
    : { rank, kind: 'size', right: gains[0].point, wrong, question: pick(LARGEST, draw) };
}

/** The one place where the border is open, and the move that has a name there. */
function named(position: Position, lines: number, draw: Draw): Asked | undefined {
  const [{ point, size }] = position.gains;
  if (point.y > 1 || !OPEN_ENDS.includes(size)) return undefined;
  const at = (dx: number, y: number) => ({ x: point.x + dx, y });
  if (point.y === 0) {
    return {
      rank: 2,
      kind: 'firstLine',
      right: point,
      wrong: [at(-1, 0), at(1, 0), at(1, 1)],
      question: pick(['一路扳粘：黑先，应该扳在哪里？', '黑先，怎样在一路扳，缩小白棋的地？'], draw),
    };
  }
  if (draw(2) === 0) {
    return {
      rank: 3,
      kind: 'secondLine',
      right: point,
      wrong: [at(-1, 1), at(0, 0), at(1, 1)],
      question: pick(['二路扳粘：黑先，应该扳在哪里？', '黑先，怎样在二路扳，缩小白棋的地？'], draw),
    };
  }
  if (point.x + 4 >= lines) return undefined;
  position.black.push(at(-1, 1));
  return {
    rank: 3,
    kind: 'monkeyJump',
    right: at(2, 0),
    wrong: [at(1, 0), at(0, 1), at(1, 1)],
    question: pick(['黑先，哪一点是仙鹤大伸腿？', '仙鹤大伸腿：黑先，腿能伸到哪里？'], draw),
  };
}

/** A question by chance; nothing when the position came out unclear. */
export function endgameChoice(draw: Draw): Choice | undefined {
  const lines = SIZES[draw(SIZES.length)];
  const position = layOut(lines, draw);
  const asked = position?.gains.length && (position.gains.length > 1 ? largest : named)(position, lines, draw);
  if (!asked) return undefined;
  const { black, white } = position;
  const points = [...black, ...white, asked.right, ...asked.wrong];
  const overlap = new Set(points.map(({ x, y }) => `${x},${y}`)).size < points.length;
  return overlap ? undefined : { window: String(lines) as Window, black, white, ...asked };
}

/** Black's lead when GNU Go has finished the game after his move. */
async function leadAfter(gnuGo: Gtp, choice: Choice, move: Point): Promise<number> {
  await setUpChoice(gnuGo, choice, Number(choice.window));
  await gnuGo.send('play', 'B', pointName(move));
  for (let turn = 0, passes = 0; passes < 2; turn += 1)
    passes = (await gnuGo.send('genmove', 'WB'[turn % 2])) === 'PASS' ? passes + 1 : 0;
  const [winner, margin = 0] = (await gnuGo.send('final_score')).split('+');
  return (winner === 'B' ? 1 : -1) * Number(margin);
}

/**
 * What looks largest knows nothing of what follows a move: it must also end best when the game is played out, by more than
 * so many points.
 */
export async function endsBest(gnuGo: Gtp, choice: Choice, margin = 0): Promise<boolean> {
  const best = await leadAfter(gnuGo, choice, choice.right);
  for (const move of choice.wrong) if ((await leadAfter(gnuGo, choice, move)) + margin >= best) return false;
  return true;
}
