/**
 * Which stones are worth taking: one white chain in atari keeps two black ones apart, the others are larger and worth little.
 * GNU Go has to agree that only this capture joins black's chains.
 */
import { vertexText } from '../../../server/engine/gtp';
import type { Gtp } from '../../../server/engine/gtp';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Point } from '../../../server/problems/entry';
import type { Choice } from '../../../server/problems/notation';
import { chainsBeside, isLegal } from '../chains';
import { entryOf } from '../position';
import { Sketch } from '../rules/sketch';
import { BLACK, EMPTY, WHITE } from '../searchBoard';
import { pick } from './motifs';
import { setUpChoice } from './setUp';

const QUESTIONS = [
  '切断黑棋的白子是棋筋，别的是废子。黑先，怎样提掉棋筋？',
  '黑先，提掉哪里的白子，断开的黑棋就连上了？',
  '棋筋比废子重要。黑先，应该先提哪里？',
];

interface Position {
  choice: Choice;
  /** the two black chains that are kept apart */
  apart: Point[];
}

/** Two white stones aslant cut two black ones, and one of the white ones is nearly taken. */
function layOut(draw: Draw): Position | undefined {
  const sketch = new Sketch(draw);
  const { board } = sketch;
  const [right, up] = shuffled([1, board.width], draw).map((step) => (draw(2) === 0 ? step : -step));
  const tendon = sketch.spot(3);
  const [a, b, cutter] = [tendon - right, tendon - up, tendon - right - up];
  const last = tendon + right;
  sketch.put([tendon], WHITE);
  sketch.put([a, b, tendon + up], BLACK);
  sketch.chain(a, 1 + draw(3), BLACK, [last, cutter]);
  sketch.chain(b, 1 + draw(3), BLACK, [last, cutter]);
  sketch.chain(cutter, 2 + draw(3), WHITE, [last]);

  const wastes = [0, 1].slice(draw(2)).map(() => sketch.chain(sketch.spot(1, 2), 2 + draw(2), WHITE, [last]));
  const gaps = wastes.map((chain) => {
    const [gap, ...others] = shuffled(board.libertiesOf(chain), draw);
    sketch.put(
      others.filter((p) => p !== last),
      BLACK,
    );
    return gap;
  });
  const takers = (chain: number) => new Set(board.stonesOf(chain).flatMap((p) => chainsBeside(board, p, BLACK)));
  const idle = board.libertiesOf(cutter).find((p) => !gaps.includes(p) && p !== last);
  const letters = [last, ...gaps, ...(gaps.length < 2 && idle ? [idle] : [])];
  const isSound =
    isLegal(board) &&
    board.libertiesOf(tendon).join() === `${last}` &&
    board.count(cutter, 3) === 3 &&
    board.after(last, WHITE, () => board.count(tendon, 3) === 3) &&
    !board.stonesOf(a).includes(b) &&
    wastes.every((chain) => board.count(chain, 2) === 1 && takers(chain).size === 1) &&
    sketch.isCalm(tendon, ...wastes) &&
    new Set(letters).size === 3 &&
    letters.every((p) => board.cells[p] === EMPTY);
  if (!isSound) return undefined;
  const { window, black, white, lines } = entryOf(board, { targets: [], lines: [letters, [a, b]] });
  const [[answer, ...wrong], apart] = lines;
  const question = pick(QUESTIONS, draw);
  return { choice: { rank: 3, window, kind: 'tendon', black, white, right: answer, wrong, question }, apart };
}

/** Whether black's two chains hold together after a move of his, when white then saves the tendon if he still can. */
async function joins(gnuGo: Gtp, { choice, apart }: Position, move: Point): Promise<boolean> {
  const chains = apart.map(vertexText);
  await setUpChoice(gnuGo, choice, 9);
  await gnuGo.send('play', 'B', vertexText(move));
  if (move === choice.right) return (await gnuGo.send('disconnect', ...chains))[0] === '0';
  await gnuGo.send('play', 'W', vertexText(choice.right));
  return (await gnuGo.send('connect', ...chains))[0] !== '0';
}

export async function tendonChoices(draw: Draw, gnuGo: Gtp, wanted = 50): Promise<Choice[]> {
  const found: Choice[] = [];
  for (let tries = 0; tries < 1_000_000 && found.length < wanted; tries += 1) {
    const position = layOut(draw);
    if (!position || !(await joins(gnuGo, position, position.choice.right))) continue;
    let others = 0;
    for (const move of position.choice.wrong) others += Number(await joins(gnuGo, position, move));
    if (others === 0) found.push(position.choice);
  }
  return found;
}
