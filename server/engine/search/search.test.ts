import { expect, test } from 'vitest';
import { groupAt, isValidMove, koOf, newBoard, putStone } from '@/go';
import { positionOf } from '../answers/replay';
import { gameFrom } from '../sparring';
import { Board } from './board';
import { Layout, sideOf } from './cells';
import { Random } from './random';
import { Tactics } from './tactics';

test.each([
  [5, 20],
  [9, 6],
  [19, 1],
])('on %i lines the fast board agrees with the rules over %i random games', (size, games) => {
  const random = new Random(size);
  const layout = new Layout(size);
  let kos = 0;
  for (let game = 0; game < games; game++) {
    let board = new Board(layout);
    const rules = newBoard(size);
    const captures = [0, 0, 0];
    for (let move = 0; move < 2 * size * size; move++) {
      const side = sideOf(board.toPlay);
      const ours = layout.points.map((point) => {
        const chain = board.head[point];
        if (!chain) return `${board.isLegal(point)}`;
        const liberty = board.liberties[chain] <= 2 && board.liberty(chain);
        return `${sideOf(board.colour[point])} ${board.stones[chain]} ${board.liberties[chain]} ${liberty}`;
      });
      const theirs = layout.points.map((point) => {
        const { x, y } = layout.point(point);
        if (!rules.data[x][y]) return `${isValidMove(rules.data, x, y, side, koOf(rules._his_list))}`;
        const { stones, liberties } = groupAt(rules.data, x, y);
        const liberty = liberties.length <= 2 && Math.max(...liberties.map(([a, b]) => layout.at(a, b)));
        return `${rules.data[x][y]} ${stones.length} ${liberties.length} ${liberty}`;
      });
      expect(ours.join()).toBe(theirs.join());
      const legal = layout.points.filter((point) => board.isLegal(point));
      if (!legal.length) break;
      const point = legal[random.below(legal.length)];
      const taken = putStone(rules, layout.x(point), layout.y(point), side);
      if (taken !== true) captures[board.toPlay] += Number(taken);
      board = board.clone();
      board.play(point);
      if (board.ko) kos++;
    }
    expect([...board.captures]).toEqual(captures);
  }
  expect(kos).toBeGreaterThan(0);
});

test.each([
  ['runs into the edge', '.........', false],
  ['finds a friend on its way', '......O..', true],
])('a ladder that %s', (_, row, escapes) => {
  const board = positionOf(
    gameFrom(`......... ......... ${row} ......... ......... ..X...... .XO...... ..XX..... .........`, -1),
  );
  expect(new Tactics(board).canRun(board.head[board.layout.at(2, 2)])).toBe(escapes);
});
