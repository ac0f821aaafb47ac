/** Problems as a teacher reads them: a diagram with its wording and its answers. */
import { getBoard, isStone, parse_desc } from '@/go';
import type { Mark, Problem } from '@/go';
import { pointName } from '../../server/problems/notation';

const nameOf = (mark: Mark) => pointName({ x: mark._x, y: mark._y }) + mark.get_desc();

/** X and O are stones, small when they are marked; only the rows near stones are given. */
export function diagramOf(problem: Problem): string[] {
  const { cnt } = getBoard(problem._boardtype, 0);
  const rows = Array.from({ length: cnt }, () => Array<string>(cnt).fill('.'));
  for (const mark of parse_desc(problem._desc)) {
    const [row, key] = [rows[mark._y], String(mark.getKey())];
    if (isStone(mark)) row[mark._x] = mark._v === 1 ? 'X' : 'O';
    else row[mark._x] = key.length === 1 ? key : row[mark._x] === '.' ? '*' : row[mark._x].toLowerCase();
  }
  const isNear = (y: number) => rows.slice(Math.max(0, y - 1), y + 2).some((row) => row.some((point) => point !== '.'));
  const drawn = rows.flatMap((row, y) => (isNear(y) ? `${String(y + 1).padStart(2)} ${row.join('')}` : [])).reverse();
  const answers = problem._answers.map((answer) => parse_desc(answer).map(nameOf).join(' '));
  return [`${problem._content}  ${answers.join(' | ')}`, ...drawn];
}
