/** What a player thinks of each point before any reading. One more means a move about e times as likely to be right. */
import type { Board } from './board';
import { shapes } from './shapes';
import type { Tactics } from './tactics';

const { good, clumsy, link } = shapes;

const CAPTURE = 1.6;
const RESCUE = 2.2;
const LOST_LADDER = -2;
const LADDER = 0.7;
const ATARI = 0.7;
const SELF_ATARI = -4;
const SACRIFICE = -2.5;
/** a point that the other side can't take anyway */
const NO_HURRY = -1.2;
const GOOD_SHAPE = 1;
const CLUMSY_SHAPE = -1;
const LINK = 0.3;

/** By `Layout.distance` from the last move; the move before it counts less. */
const NEAR = [0, 0, 2, 1.6, 1.2, 0.9, 0.8, 0.6, 0.4];
const NEAR_BEFORE = 0.4;

/** By the gap to the nearest friend (rows) and enemy (columns): touching, diagonal, a jump, a knight's move, near, far. */
const COMPANY = [
  [1.2, 0.5, -1.0, -1.3, -2.3, -2.3],
  [1.2, 1.1, 0.3, 0.2, -1.3, -2.0],
  [-0.3, 0.3, 1.1, 1.3, 0.3, -1.3],
  [-1.2, 0.1, 1.3, 1.0, -0.3, -1.0],
  [-2.3, -1.3, 0.2, 0.1, -0.2, -0.6],
  [-2.5, -1.0, -0.5, 0.5, -0.8, -0.6],
];
const FAR = 5;
/** The row or column of `COMPANY` for a distance. */
const GAP = [0, 0, 0, 1, 2, 3, 4, 4, 4];

/** By the gap to the nearest stone, halved (rows), and the line (columns): in the open, the third and fourth are best. */
const LINES = [
  [0, -0.5, 0.3, 0.1, 0],
  [0, -2.7, -0.5, 1.3, 0.7],
  [0, -3.0, -2.2, 2.0, 1.7],
];

const weightOf = (stones: number) => Math.min(1 + (stones - 1) / 5, 2);

export function firstSight(tactics: Tactics): Float32Array {
  const { board } = tactics;
  const { layout, last, beforeLast } = board;
  const sight = new Float32Array(layout.cells);
  for (let i = 0; i < board.emptyCount; i++) {
    const point = board.empties[i];
    sight[point] = placeOf(board, point) + shapeOf(tactics, point);
  }
  if (last) for (const near of layout.around(last)) sight[near >> 4] += NEAR[near & 15];
  if (beforeLast) for (const near of layout.around(beforeLast)) sight[near >> 4] += NEAR_BEFORE * NEAR[near & 15];
  for (const chain of layout.points) {
    if (board.head[chain] !== chain) continue;
    if (board.liberties[chain] === 1) seeAtari(tactics, chain, sight);
    if (board.liberties[chain] === 2) seeLadders(tactics, chain, sight);
  }
  return sight;
}

function placeOf({ layout, colour, toPlay }: Board, point: number): number {
  const around = layout.around(point);
  let friend = FAR;
  let enemy = FAR;
  for (let i = 0; i < around.length && (friend === FAR || enemy === FAR); i++) {
    const stone = colour[around[i] >> 4];
    if (stone === toPlay) friend = Math.min(friend, GAP[around[i] & 15]);
    else if (stone) enemy = Math.min(enemy, GAP[around[i] & 15]);
  }
  const line = layout.line[point];
  return COMPANY[friend][enemy] + (line < 5 ? LINES[Math.min(friend, enemy) >> 1][line] : 0);
}

function shapeOf(tactics: Tactics, point: number): number {
  const { toPlay } = tactics.board;
  const shape = tactics.board.shape[point];
  if (tactics.isSelfAtari(point)) return tactics.isSacrifice(point) ? SACRIFICE : SELF_ATARI;
  return (
    (good[shape] & toPlay ? GOOD_SHAPE : 0) +
    (clumsy[shape] & toPlay ? CLUMSY_SHAPE : 0) +
    (link[shape] & toPlay ? LINK : 0) +
    (tactics.isSelfAtari(point, 3 - toPlay) ? NO_HURRY : 0)
  );
}

function seeAtari(tactics: Tactics, chain: number, sight: Float32Array) {
  const { board } = tactics;
  const weight = weightOf(board.stones[chain]);
  const liberty = board.liberty(chain);
  if (board.colour[chain] !== board.toPlay) {
    sight[liberty] += CAPTURE * weight;
    return;
  }
  const capture = tactics.counterCapture(chain);
  if (capture) sight[capture] += RESCUE * weight;
  sight[liberty] += tactics.canRun(chain) ? RESCUE * weight : LOST_LADDER;
}

/** Gives atari or gets away from one, above all where a ladder would follow. */
function seeLadders(tactics: Tactics, chain: number, sight: Float32Array) {
  const { board } = tactics;
  const one = board.liberty(chain);
  for (const point of [one, board.otherLiberty(chain, one)]) {
    if (board.colour[chain] === board.toPlay && tactics.libertiesAfter(point, board.toPlay, 3) < 3) continue;
    sight[point] += tactics.isLadder(chain, point) ? ATARI + LADDER * weightOf(board.stones[chain]) : ATARI;
  }
}
