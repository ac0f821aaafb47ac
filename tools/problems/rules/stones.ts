/** The first problems of all: the board, liberties, atari and joining. */
import { beside, chainsBeside, emptyPoints } from '../chains';
import { BLACK, EMPTY, WHITE } from '../searchBoard';
import type { Exercise } from './sketch';

export const board: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const centre = board.at(4, 4);
  const stars = [centre, board.at(2, 2), board.at(2, 6), board.at(6, 2), board.at(6, 6)];
  const kind = ['place', 'colour', 'stars', 'centre'][draw(4)];
  const black: number[] = [];
  for (let pairs = kind === 'colour' ? 2 + draw(3) : 1 + draw(2); pairs > 0; pairs -= 1) {
    sketch.put([sketch.spot(2, 4)], WHITE);
    black.push(sketch.spot(2, 4));
    sketch.put(black, BLACK);
  }
  const point = sketch.spot();
  const answers = {
    place: [point],
    colour: black,
    stars: stars.filter((p) => board.cells[p] === EMPTY),
    centre: [centre],
  };
  return { kinds: [kind], targets: kind === 'place' ? [point] : [], lines: [answers[kind as keyof typeof answers]] };
};

export const liberties: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const touching = draw(4);
  const target = sketch.chain(sketch.anywhere(), 1 + draw(touching ? 4 : 2), BLACK);
  sketch.put(sketch.some(board.libertiesOf(target), touching), WHITE);
  const answer = board.libertiesOf(target);
  const rank = board.stonesOf(target).length > 3 ? 2 : 1;
  return sketch.isCalm(target) && { kinds: [touching ? 'touched' : 'alone'], rank, targets: [target], lines: [answer] };
};

/** Either of the two ataris is right; neither puts black's own stone into atari. */
export const atari: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const target = sketch.chain(sketch.spot(), 1 + draw(3), WHITE);
  sketch.put(sketch.some(board.libertiesOf(target), board.count(target) - 2), BLACK);
  const answers = board.libertiesOf(target);
  sketch.put(
    sketch.some(
      sketch.rim(BLACK).filter((p) => !answers.includes(p)),
      draw(2),
    ),
    WHITE,
  );
  const areSound =
    board.count(target) === 2 && answers.every((p) => board.after(p, BLACK, () => sketch.isCalm(target)));
  return areSound && sketch.isCalm() && { targets: [target], lines: answers.map((p) => [p]) };
};

/** Two chains with one point between them, which white is about to take. */
export const join: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const joint = sketch.spot(3);
  const targets = sketch.some(beside(board, joint), 2).map((p) => sketch.chain(p, 1 + draw(3), BLACK, [joint]));
  const isShared = (p: number) => chainsBeside(board, p, BLACK).length === 2;
  sketch.put(
    emptyPoints(board).filter((p) => p !== joint && isShared(p)),
    WHITE,
  );
  sketch.put(
    sketch.some(
      sketch.rim(BLACK).filter((p) => p !== joint),
      1 + draw(2),
    ),
    WHITE,
  );
  const isSafe = board.after(joint, BLACK, () => board.count(joint) >= 4);
  return isShared(joint) && isSafe && sketch.isCalm() && { targets, lines: [[joint]] };
};
