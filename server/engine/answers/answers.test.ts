import { describe, expect, test, vi } from 'vitest';
import { handicapStones } from '@/go';
import { ownOpinion } from '../gnuGo';
import { readVertex, vertexText } from '../gtp';
import { capturingChild, gameFrom, newGame, ownPlayer, playGame } from '../sparring';
import type { GameSoFar, Side } from '../types';
import { steady } from '../winRates';
import { answers } from './answers';
import { replay } from './replay';

vi.setConfig({ testTimeout: 180_000 });

function after(game: GameSoFar, record: string): GameSoFar {
  const sideAt = (i: number) => (i % 2 ? -game.toPlay : game.toPlay) as Side;
  const moves = record.split(' ').map((vertex, i) => ({ colour: sideAt(i), point: readVertex(vertex) }));
  return { ...game, moves, toPlay: sideAt(moves.length) };
}

const choices = (game: GameSoFar, level: number, tries = 4) =>
  Array.from({ length: tries }, (_, seed) => vertexText(answers.move(game, level, seed).point));

const walls = (row: string) => Array(7).fill(row).join(' ');

describe('the end of a game', () => {
  test.each([25, 15, 9])('level %i passes when the borders are closed, ahead or behind', (level) => {
    for (const toPlay of [1, -1] as const) {
      const opinion = answers.move(gameFrom(walls('..XO...'), toPlay, { komi: 0.5 }), level, 1);
      expect(opinion).toMatchObject({ point: null, isFinished: true, ahead: -1 });
    }
  });

  test('it closes a border before it passes', () => {
    const game = gameFrom('..XO... ..XO... ..XO... ..XO... ..XO... ..XO... ...O...', 1);
    expect(choices(game, 9)).toEqual(['C1', 'C1', 'C1', 'C1']);
  });

  test('it takes neutral points only while they can change the winner', () => {
    expect(answers.move(gameFrom(walls('..X.O..'), 1, { komi: 0.5 }), 9, 1).point?.x).toBe(3);
    expect(answers.move(gameFrom(walls('..X.O..'), 1, { komi: 7.5 }), 9, 1).point).toBeNull();
  });

  test('it does not pass while a neutral point is an atari', () => {
    const record = 'F5 F3 E4 E3 C4 D3 G7 C3 C6 G4 H5 H4 B4 B3 G5 A4 B7 J5 J6 J4 H6 A5 A6 B5 C5 D4 D5 F4 E5 A3';
    expect(choices(after(newGame(9), record), 9, 8)).not.toContain('pass');
  });

  test('it plays inside a territory when a life hangs on it', () => {
    const position = '...OX.. OOOOX.. XXXXX.. ....... XXXXXXX OOOOOOO .......';
    for (const toPlay of [1, -1] as const) expect(choices(gameFrom(position, toPlay), 9, 2)).toEqual(['B7', 'B7']);
  });

  test('it leaves a seki alone', () => {
    const position = '.XXX.OX OOOOOOX XXXXXXX ..X.X.. XXXXXXX OOOOOOO .O.O.O.';
    for (const toPlay of [1, -1] as const)
      expect(new Set(choices(gameFrom(position, toPlay), 9, 8))).toEqual(new Set(['pass']));
  });

  test('a game is hopeless when it is late and lost by far, and never for its handicap', async () => {
    const setup = handicapStones(9, 9).map(([x, y]) => ({ x, y, colour: 1 as const }));
    const hopeless: number[] = [];
    const { game } = await playGame(newGame(9, { setup, toPlay: -1, komi: 0 }), capturingChild(1), (game) => {
      const { point, isHopeless } = answers.move(game, 25, game.moves.length);
      if (isHopeless) hopeless.push(game.moves.length);
      return point;
    });
    expect(game.moves.slice(0, 20).filter((move) => !move.point)).toEqual([]);
    expect(hopeless[0]).toBeGreaterThan(40);
  });
});

describe('a move', () => {
  const atari = after(gameFrom('....... ..XX... .XOO... .XOOX.. ..XX... ....O.. .......', -1), 'F2');

  test('9级 takes what hangs, 25级 mostly overlooks it', () => {
    expect(new Set(choices({ ...atari, target: 3 }, 9))).toEqual(new Set(['E5']));
    expect(choices(atari, 25, 20).filter((move) => move === 'E5').length).toBeLessThan(10);
  });

  test.each([13, 19])('on %i lines it opens in the corners', async (size) => {
    const player = ownPlayer(25, size);
    const { game } = await playGame(
      newGame(size),
      (...args) => (args[0].moves.length < 4 ? player(...args) : 'resign'),
      player,
    );
    const corners = game.moves.map(({ point }) =>
      [point!.x, point!.y].map((at) => ({ 2: 0, 3: 0, [size - 4]: 1, [size - 3]: 1 })[at]).join(),
    );
    expect(corners.sort()).toEqual(['0,0', '0,1', '1,0', '1,1']);
  });

  test('it neither takes a ko back at once nor, after two passes, brings the position back', () => {
    const ko = gameFrom('....... ....... ..XO... .XO.O.. ..XO... ....... .......', 1);
    expect(choices(after(ko, 'D4'), 15)).not.toContain('C4');
    const { board, repeats } = replay(after(ko, 'D4 pass pass'));
    expect([board.layout.at(2, 3), board.layout.at(0, 0)].map(repeats)).toEqual([true, false]);
  });

  test('25级 loses to a child who knows only how to capture, and to 15级', async () => {
    for (const black of [capturingChild(1), capturingChild(2), ownPlayer(15, 3)]) {
      expect(ownOpinion(await playGame(newGame(9), black, ownPlayer(25, 1))).lead).toBeGreaterThan(0);
    }
  });
});

describe('a capture game', () => {
  test('it plays on where a game for territory is over, into its own eyes if it must', () => {
    const full = gameFrom('X.XXO.O XXXXOOO X.XXO.O XXXXOOO XXXXOOO XXXXOOO XXXXOOO', 1, { target: 1 });
    expect(answers.move(full, 25, 1)).toMatchObject({ point: { x: 1 }, isFinished: false });
  });

  test('9级 beats the child from the cross-cut, with either colour', async () => {
    const setup = handicapStones(9, 0, true).map(([x, y, colour]) => ({ x, y, colour: colour as Side }));
    const start = newGame(9, { setup, target: 3 });
    expect((await playGame(start, ownPlayer(9, 1), capturingChild(1))).winner).toBe(1);
    expect((await playGame(start, capturingChild(2), ownPlayer(9, 2))).winner).toBe(-1);
  });
});

describe('a review', () => {
  // White's large group has room for two eyes, and the game hangs on it.
  const start = gameFrom('....OOX OOOOOOX XXXXXXX ..X.X.. XXXXXXX OOOOOOO .......', 1);

  test('the win rate moves where a large group is thrown away, and only there', () => {
    const game = after(start, 'A4 A1 pass G1 G4 D7 B7 D1');
    const rates = steady(answers.winRates(game, 0, 8, Infinity));
    expect(rates.map((rate) => Math.round(rate * 2) / 2)).toEqual([0, 0, 0, 0, 0, 1, 1, 1]);
  });

  test('the recommendation punishes the mistake, and is to pass when the game is over', () => {
    const { line, winRate } = answers.recommend(after(start, 'A4 D7'));
    expect([vertexText(line[0]), Math.round(winRate)]).toEqual(['B7', 1]);
    expect(answers.recommend(gameFrom(walls('..XO...'), 1))).toEqual({ line: [], winRate: 0 });
  });
});
