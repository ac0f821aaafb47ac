/** Problems of the pool, whose answers were searched or follow from the rules, as they go to the app. */
import { groupAt, newBoard, addNode } from '@/go';
import type { Board } from '@/go';
import type { ProblemTheme } from '@/school';
import { LETTERS, inReadingOrder, lettered } from './choices';
import { linesOf } from './entry';
import type { Entry, Point } from './entry';
import { ANY_ORDER, circle, describe, formOf, stone, triangle } from './forms';
import type { Content, Form } from './forms';
import type { ProblemName } from './names';
import { wordingOf } from './wording';

export function boardOf({ window, black, white }: Pick<Entry, 'window' | 'black' | 'white'>): Board {
  const board = newBoard(linesOf(window));
  for (const { x, y } of black) addNode(board, x, y, 1);
  for (const { x, y } of white) addNode(board, x, y, -1);
  return board;
}

/** The whole chains that a question is about; in a race or a seki the second target is the other side's. */
function stonesInQuestion({ data }: Board, targets: readonly Point[]): Point[] {
  return targets
    .filter(({ x, y }) => data[x][y] === data[targets[0].x][targets[0].y])
    .flatMap((target) =>
      data[target.x][target.y] ? groupAt(data, target.x, target.y).stones.map(([x, y]) => ({ x, y })) : target,
    );
}

/** A stone or two beside a group that is shut in belong to it for every eye. */
const OF_THE_GROUP = 2;

function wordingFor(theme: ProblemTheme, entry: Entry, keepsSecret = false) {
  const board = boardOf(entry);
  const meant = stonesInQuestion(board, entry.targets);
  const own = meant.some(({ x, y }) => board.data[x][y] === 1);
  const others = (own ? entry.black : entry.white).length - meant.length;
  const couldMeanOthers = others > (entry.window === 'c' ? OF_THE_GROUP : 0);
  return { meant, ...wordingOf({ theme, kinds: entry.kinds, own, couldMeanOthers, keepsSecret }) };
}

/** A choice between a count and its neighbours; the targets are where the letters stand. */
function countingProblem(form: Form, entry: Entry, question: string): Content {
  const { data } = boardOf(entry);
  // Black's area begins at the left edge and ends at white's wall.
  const area = data.reduce((sum, _, y) => sum + data.findIndex((column) => column[y] === -1), 0);
  const lead = 2 * area - data.length ** 2;
  const [[right]] = entry.lines;
  const place = inReadingOrder(form, entry.targets).findIndex(({ x, y }) => x === right.x && y === right.y);
  const sayLead = (more: number) => form.words(`${more > 0 ? '黑' : '白'}棋多${Math.abs(more)}点`);
  // From the right letter on the lead shrinks, so that in a close game the others name another winner.
  const step = lead > 0 === place > 0 ? 2 : -2;
  const options = entry.targets.map(
    (_, i) => `${LETTERS[i]}是${entry.kinds.includes('lead') ? sayLead(lead + step * (i - place)) : area + i - place}`,
  );
  return {
    _desc: describe(form, entry, lettered(form, entry.targets)),
    _content: `${form.words(question)}${options.join('，')}。`,
    _answers: [circle(form, right)],
    _boardtype: form.boardType,
    _status: 0,
  };
}

export function searchedProblem({ theme, turned, recoloured, keepsSecret }: ProblemName, entry: Entry): Content {
  const form = formOf(entry.window, turned, recoloured);
  const { text, points, asksForMarks, meant } = wordingFor(theme, entry, keepsSecret);
  if (['count', 'lead'].some((kind) => entry.kinds.includes(kind))) return countingProblem(form, entry, text);
  const answer = (line: Point[]) =>
    line.map((point, i) => (asksForMarks ? circle(form, point) : stone(form, point, i % 2 === 0 ? 1 : -1))).join();
  return {
    _desc: describe(form, entry, points ? meant.map((point) => triangle(form, point)) : []),
    _content: form.words(text),
    _answers: entry.lines.map(answer),
    _boardtype: form.boardType,
    _status: asksForMarks ? ANY_ORDER : 0,
  };
}
