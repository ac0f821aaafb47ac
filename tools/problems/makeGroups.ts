/** Problems of life and death, races, seki and ko, from closed corners and sides. */
import type { ProblemTheme } from '@/school';
import { beside, chainsOf, regionOf } from './chains';
import { isTidy, pocketOf } from './enclosures';
import { THREATS, koGoal, pocketGoal } from './goals';
import { groupKinds, isRooster, namedSpaceOf, rivalOf } from './groupKinds';
import { answerLines, isUrgent, rightMoves } from './lines';
import { PocketSearch } from './pocket';
import { afterLine, entryOf } from './position';
import { rankOf } from './ranks';
import { BLACK, BORDER, EMPTY, WHITE, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';
import type { Found } from './shelves';
import { kindsOf, playsUnderStones } from './tacticKinds';

/** Up to this many free points make the first problems of eyes. */
const SMALL_SPACE = 4;
const MOST_ROOM = 9;
const LIMITS = { moves: 4, choices: 3, lines: 6, replies: MOST_ROOM };

/** The largest chain of a colour inside the pocket. */
export function largestInside(board: SearchBoard, pocket: readonly number[], colour: number): number | undefined {
  const inside = chainsOf(board, colour).filter((p) => pocket.includes(p));
  return inside.sort((a, b) => board.stonesOf(b).length - board.stonesOf(a).length)[0];
}

/** Whether the chain falls when its enemy begins and `armed` has the ko threats. */
export function falls(board: SearchBoard, pocket: readonly number[], chain: number, armed: number): boolean {
  board.arm(armed, THREATS);
  const found = new PocketSearch(board, pocket, chain).falls(other(board.cells[chain]));
  board.arm(armed, 0);
  return found;
}

/** Black lives, but so does a white chain that shares a liberty with him and has no two eyes either. */
function isSeki(board: SearchBoard, pocket: readonly number[], target: number, rival: number | undefined): boolean {
  if (rival === undefined || board.cells[rival] !== WHITE) return false;
  const shared = board.libertiesOf(rival).filter((p) => board.libertiesOf(target).includes(p));
  const costsAll = (p: number) => board.after(p, BLACK, () => falls(board, pocket, target, WHITE)) ?? true;
  return shared.length > 0 && shared.every(costsAll) && !falls(board, pocket, rival, BLACK);
}

/** Whether black's stones enclose two spaces apart, without a white stone in them. */
function hasTwoEyes(board: SearchBoard, pocket: readonly number[]): boolean {
  const isEye = (space: number[]) =>
    space.every((p) => beside(board, p).every((q) => [EMPTY, BLACK, BORDER].includes(board.cells[q])));
  const spaces = pocket
    .filter((p) => board.cells[p] === EMPTY)
    .map((p) => regionOf(board, p, (cell) => cell === EMPTY));
  return new Set(spaces.filter(isEye).map((space) => Math.min(...space))).size >= 2;
}

/** It is no race when black simply joins his wall. */
export const isRace = (board: SearchBoard, pocket: readonly number[], rival: number, lines: number[][]) =>
  lines.every(([first]) => board.after(first, BLACK, () => board.stonesOf(rival).every((p) => pocket.includes(p))));

/** What the chain on `target` asks. */
export function groupProblem(board: SearchBoard, target: number): Found | undefined {
  const pocket = pocketOf(board);
  const room = pocket.filter((p) => board.cells[p] === EMPTY).length;
  if (room > MOST_ROOM || !pocket.includes(target) || !isTidy(board, target)) return undefined;
  const lives = board.cells[target] === BLACK;
  const search = new PocketSearch(board, pocket, target);
  const plain = pocketGoal(search);
  if (!isUrgent(plain)) return undefined;

  // A race is between two chains that are each shut in by a wall of the other's colour.
  const rival = rivalOf(board, target, pocket);
  const hasWall = (colour: number) => chainsOf(board, colour).some((p) => !pocket.includes(p));
  const facing = hasWall(BLACK) && hasWall(WHITE);
  if (facing && (rival === undefined || board.stonesOf(rival).length < 2 || board.count(target, 2) < 2))
    return undefined;
  if (facing && !lives && !falls(board, pocket, rival!, BLACK)) return undefined;

  const outright = rightMoves(plain, facing && !lives ? 3 : 1);
  const goal = outright ? plain : koGoal(search);
  const answers = outright ?? rightMoves(goal, 1);
  const lines = answers?.length ? answerLines(goal, answers, LIMITS) : undefined;
  if (!lines || (facing && !lives && !isRace(board, pocket, rival!, lines))) return undefined;

  const ends = (look: () => boolean) => lines.map((line) => afterLine(board, line, look));
  const sekis = lives && outright ? ends(() => isSeki(board, pocket, target, rival)) : [false];
  const named = facing ? undefined : namedSpaceOf({ board, target, first: lines[0][0] });
  const quiet = lines.every((line) => line.length === 1 && !afterLine(board, line, () => board.captured()));
  let theme: ProblemTheme = 'lifeDeath';
  if (!outright) theme = 'ko';
  else if (sekis.every(Boolean)) theme = 'seki';
  else if (sekis.some(Boolean) || (facing && lives)) return undefined;
  else if (playsUnderStones(board, lines[0])) theme = 'underStones';
  else if (facing) theme = 'race';
  else if (!lives && isRooster({ board, first: lines[0][0] })) theme = 'lifeDeath';
  else if (named) theme = 'eyeSpace';
  else if (quiet && (lives ? ends(() => hasTwoEyes(board, pocket))[0] : room <= SMALL_SPACE)) theme = 'eyes';
  if (theme === 'ko' && facing && lives) return undefined;

  const targets = facing || theme === 'seki' ? [target, rival!] : [target];
  const task = { targets, lines, shown: lines[0] };
  const kinds = theme === 'eyeSpace' ? [named!] : kindsOf(groupKinds, theme, board, task);
  if (theme === 'ko' && named === 'cornerFour') kinds.push(named);
  return { theme, entry: entryOf(board, { ...task, kinds, rank: rankOf(theme, room * 3 + 1, lines) }) };
}
