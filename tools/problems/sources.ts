/** Where positions come from. Each source lays one out and gives the problems that it sets. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import type { Draw } from '../../server/problems/chance';
import { plotOf } from '../../server/problems/likeness';
import { distance, isLegal, pointsNear } from './chains';
import { boot, eyeSpace, invadedCorner, namedSpace, pocketOf, shutIn, standOff } from './enclosures';
import { groupProblem, largestInside } from './makeGroups';
import { bare, tacticProblem } from './makeTactics';
import { crossing, melee } from './melee';
import { layOut } from './patterns';
import { fromDiagram, setUp, stonesOn, taskOf } from './position';
import { BLACK, EMPTY, SearchBoard, WHITE } from './searchBoard';
import { seeds } from './seeds';
import { selfPlay } from './selfPlay';
import type { Found, Shelf } from './shelves';
import { glanceAt, questionsOf } from './tactics';

export interface Workshop {
  draw: Draw;
  shelf(theme: ProblemTheme): Shelf;
}

export type Source = (workshop: Workshop) => Iterable<Found | undefined>;

const pick = <T>(list: readonly T[], draw: Draw): T | undefined => list[draw(list.length)];

/** What a position in the open asks, once its idle stones are gone. Themes with a good stock are looked at less often. */
function* inTheOpen(board: SearchBoard, questions: number[][], { draw, shelf }: Workshop, always = false) {
  for (const targets of isLegal(board) ? questions : []) {
    const tactic = glanceAt(board, targets);
    if (!tactic || (!always && draw(1 + Math.floor(shelf(tactic.theme).entries.length / 150) ** 2) > 0)) continue;
    const small = bare(board, tactic, draw);
    yield small && tacticProblem(small, targets);
  }
}

function* shutInGroups(board: SearchBoard | undefined, owners: number[]) {
  for (const owner of owners) {
    const target = board && largestInside(board, pocketOf(board), owner);
    if (target) yield groupProblem(board, target);
  }
}

export const fromPattern =
  (theme: ProblemTheme): Source =>
  (workshop) => {
    const layout = layOut(theme, workshop.draw);
    if (!layout) return [];
    const { board, targets } = layout;
    return inTheOpen(
      board,
      targets.length > 0 ? [targets] : questionsOf(board).filter(({ length }) => length > 1),
      workshop,
    );
  };

export const fromMelee: Source = (workshop) => {
  const board = melee(workshop.draw);
  return inTheOpen(board, questionsOf(board), workshop);
};

export const fromCrossing: Source = (workshop) => {
  const { board, targets } = crossing(workshop.draw);
  return inTheOpen(board, [targets], workshop, true);
};

/** A position of a quick game. */
export const fromGame: Source = (workshop) => {
  const board = new SearchBoard(9);
  selfPlay(board, 10 + 2 * workshop.draw(12), workshop.draw);
  return inTheOpen(board, questionsOf(board), workshop);
};

const fromSpace =
  (layOutSpace: typeof eyeSpace): Source =>
  ({ draw }) => {
    const owner = draw(2) + 1;
    return shutInGroups(layOutSpace(owner, draw), [owner]);
  };
export const fromEyeSpace = fromSpace(eyeSpace);
export const fromNamedSpace = fromSpace(namedSpace);
export const fromBoot: Source = ({ draw }) => shutInGroups(boot(draw), [WHITE]);
export const fromInvasion: Source = ({ draw }) => shutInGroups(invadedCorner(draw), [BLACK]);
export const fromStandOff: Source = ({ draw }) => shutInGroups(standOff(draw), [WHITE, BLACK]);

/** A few points near the target change, and the whole may move by a line. */
function* varyInTheOpen(from: SearchBoard, targets: number[], workshop: Workshop) {
  const { draw } = workshop;
  const [dx, dy] = draw(3) === 0 ? [draw(3) - 1, draw(3) - 1] : [0, 0];
  const stones = stonesOn(from).map(({ x, y, colour }) => ({ x: x + dx, y: y + dy, colour }));
  if (stones.some(({ x, y }) => Math.min(x, y) < 0 || Math.max(x, y) >= from.size)) return;
  const board = setUp(from.size, stones);
  const moved = targets.map((p) => p + dx + dy * board.width);
  for (let changes = 1 + draw(4); changes > 0; changes -= 1) {
    const taken = board.points().filter((p) => board.cells[p] !== EMPTY);
    const p = pick([...taken, ...pointsNear(board, taken, 1)], draw)!;
    if (!moved.includes(p)) board.set(p, draw(3));
  }
  const tactic = isLegal(board) && glanceAt(board, moved);
  if (!tactic) return;
  const small = bare(board, tactic, draw);
  const found = small && tacticProblem(small, moved);
  // The crane's nest is one shape: it only varies by what stands around it.
  yield found?.entry.kinds.includes('crane') && stones.length < 17 ? tacticProblem(board, moved) : found;
}

/** A few points in the pocket change, it may grow or shrink, and its walls are built anew. */
function varyShutIn(from: SearchBoard, target: number, draw: Draw) {
  const pocket = new Set(pocketOf(from));
  const walls = from.points().filter((p) => from.cells[p] !== EMPTY && !pocket.has(p));
  const board = new SearchBoard(from.size);
  for (const p of pocket) board.set(p, from.cells[p]);
  for (let changes = 1 + draw(3); changes > 0; changes -= 1) {
    const p = pick([...pocket, ...pointsNear(board, [...pocket], 1)], draw)!;
    const leaves = pocket.has(p) && draw(4) === 0;
    board.set(p, leaves ? EMPTY : draw(3));
    pocket[leaves ? 'delete' : 'add'](p);
  }
  const nearestWall = (p: number) => walls.reduce((a, b) => (distance(from, p, b) < distance(from, p, a) ? b : a));
  return shutInGroups(
    shutIn(board, pocket, (p) => from.cells[nearestWall(p)]),
    [from.cells[target]],
  );
}

/** Varies a seed or a problem of a kind that is lacking: the neighbours of a rare position are the best place to find more. */
export const fromVariation =
  (themes: readonly ProblemTheme[]): Source =>
  (workshop) => {
    const { draw, shelf } = workshop;
    const lacking = themes.flatMap((theme) =>
      shelf(theme)
        .lacking()
        .map((kind) => (kind ? `${theme}.${kind}` : theme) as ProblemTag),
    );
    const tag = pick(lacking, draw);
    if (!tag) return [];
    const kind = tag.split('.')[1];
    const { entries } = shelf(themeOfTag(tag));
    const ofKind = entries.filter(({ kinds }) => !kind || kinds.includes(kind));
    const seed =
      draw(1 + (ofKind.length >> 2)) === 0 &&
      pick(
        seeds.filter(([of]) => of === tag),
        draw,
      )?.[1];
    // Each plot has the same chance, however many problems tell it already.
    const parents = ofKind.length > 0 ? ofKind : entries;
    const plot = pick([...new Set(parents.map(plotOf))], draw);
    const entry = pick(
      parents.filter((parent) => plotOf(parent) === plot),
      draw,
    );
    if (!seed && !entry) return [];
    const { board, targets } = seed ? fromDiagram(seed, seed.indexOf(' ')) : taskOf(entry!);
    return board.size === 9 ? varyInTheOpen(board, targets, workshop) : varyShutIn(board, targets[0], draw);
  };
