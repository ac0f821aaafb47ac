/** What a move does, in words for a child. */
import { groupAt, putStone } from '@/go';
import type { Board } from '@/go';
import type { Point } from './entry';

/** What a sequence is about: the chain in question, whether it has anywhere to run, and whether it needs two eyes. */
export interface Story {
  target: Point;
  /** its colour */
  owner: number;
  isShutIn: boolean;
  needsEyes: boolean;
}

const colourName = (side: number) => (side === 1 ? '黑棋' : '白棋');

/** The chains of a colour beside a point. */
function chainsBeside({ data }: Board, { x, y }: Point, side: number) {
  const chains = [
    [x - 1, y],
    [x + 1, y],
    [x, y - 1],
    [x, y + 1],
  ]
    .filter(([column, row]) => data[column]?.[row] === side)
    .map(([column, row]) => groupAt(data, column, row));
  const names = chains.map(({ stones }) => stones.map(String).sort()[0]);
  return chains.filter((_, i) => names.indexOf(names[i]) === i);
}

/** A wall has more liberties than anything that it shuts in. */
const WALL = 7;

/** Plays a move and says what it did. */
export function playAndTell(board: Board, point: Point, side: number, story: Story): string {
  const { target, owner, isShutIn, needsEyes } = story;
  const friends = chainsBeside(board, point, side);
  const enemies = chainsBeside(board, point, -side);
  const taken = putStone(board, point.x, point.y, side);
  const { stones, liberties } = groupAt(board.data, point.x, point.y);
  if (taken !== true) return taken === 1 && stones.length === 1 && liberties.length === 1 ? '提劫' : `提掉${taken}子`;

  const left = `${liberties.length > 1 ? '现在有' : '只有'}${liberties.length}口气`;
  const ataris = enemies.filter((chain) => chain.liberties.length === 2);
  if (liberties.length === 1 && stones.length === 1) return '扑，送一子给对方吃';
  if (liberties.length === 1 && side !== owner && ataris.length === 0) return '多送一子给对方吃';
  if (isShutIn && friends.length > 1 && liberties.length >= WALL) return '和外面连上';
  if (friends.some((chain) => chain.liberties.length === 1))
    return `${friends.length > 1 ? '接上' : isShutIn ? '长' : '往外跑'}，${left}`;
  if (ataris.length > 0) return ataris.length > 1 ? '两边同时打吃' : '打吃';
  if (friends.length > 1) return `连上，${left}`;

  const atWall = [...friends, ...enemies].some((chain) => chain.liberties.length >= WALL);
  if (needsEyes && side === owner) return atWall ? '挡住，扩大眼位' : '占住做眼的地方';
  if (needsEyes) return atWall ? '从外面缩小眼位' : friends.length > 0 ? '长，破掉眼位' : '点进去，破掉眼位';

  const isTarget = ({ stones: chain }: { stones: number[][] }) =>
    chain.some(([x, y]) => x === target.x && y === target.y);
  const pressed = enemies.find(isTarget) ?? (friends.some(isTarget) ? undefined : enemies[0]);
  if (pressed) return `紧气，${colourName(-side)}还剩${pressed.liberties.length - 1}口气`;
  if (friends.length > 0) return `长，${left}`;
  return side === owner ? '往外跳，想找出路' : '拦在前面，堵住去路';
}
