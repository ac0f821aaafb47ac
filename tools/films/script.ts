/**
 * How a film is written down. A scene begins with a diagram: X and O are stones, "." is an empty point, a small letter
 * names an empty point, another capital a black stone, a digit a white one. Its steps are what Dr. Owl says, each with
 * what happens on the board meanwhile:
 *
 *   Xa   black plays on a          Oa=2  white plays on a and takes two stones
 *   -Oa  white may not play on a   ~A    the liberties of the stones on A
 *   !A   looks at the stones on A  *a    looks at the point a
 *   +a   the territory around a    ?     asks the child, and waits before it goes on
 *   +    all territories           :(    Dr. Owl is sorry
 *   X-   black passes              /a    takes the dead stones of the chain on a off the board
 *
 * Points may also be named by their coordinates, as in Xc4. A letter keeps its point when a stone stands on it.
 * In his words a space is no gap: a line may end there, as behind a comma. What he names ("这叫打吃") gets marked.
 */
import { koOf, newBoard, addNode, putStone, type Board } from '../../src/go/board.ts';
import { handicapStones } from '../../src/go/handicap.ts';
import { BLACK, groupAt, isValidMove, WHITE } from '../../src/go/rules.ts';

export interface Film {
  /** lines of the board; 9 unless a diagram or this says otherwise */
  lines?: number;
  /** black stones that stand where our rooms put them, in scenes without a diagram */
  handicap?: number;
  /** told from White's side */
  asWhite?: true;
  /** shows only so many lines around the lower left corner */
  corner?: number;
  /** shows only the lower side, as wide as the picture */
  side?: boolean;
  scenes: Scene[];
}

/** How a step's moves fall: those of a fight can be followed one by one, those of an endgame run along the borders. */
type Pace = 'fight' | 'endgame';

export interface Scene {
  diagram?: string;
  steps: [words: string, moves?: string, pace?: Pace][];
}

export type Point = [x: number, y: number];
export type Colour = 1 | -1;

export type Action =
  | { kind: 'stone'; at: Point; colour: Colour; taken: Point[] }
  | { kind: 'pass'; colour: Colour }
  | { kind: 'removal'; colour: Colour; taken: Point[] }
  | { kind: 'question' | 'sorry' }
  | { kind: 'mark'; mark: 'liberty' | 'stone' | 'point' | 'forbidden' | 'black' | 'white'; points: Point[] };

export interface Step {
  words: string;
  actions: Action[];
  pace?: Pace;
}

export interface PlayedScene {
  lines: number;
  stones: { at: Point; colour: Colour }[];
  steps: Step[];
  /** the board after the last step */
  end: Board;
}

/** Letters in a line of his bubble, and lines. */
const LINE = 10;
const LINES = 3;

export const spoken = (words: string) => words.replaceAll(' ', '');

/** The parts of his words that stand in one line. */
export const phrasesOf = (words: string): string[] => words.match(/[^，。！？；：… ]+[，。！？；：…]*/g) ?? [];

/** From which letter to which he names something: "这就叫打吃", "是镇头". */
export function namesIn(words: string): [from: number, until: number][] {
  let read = 0;
  return phrasesOf(words).flatMap((phrase) => {
    const [, before, name] = /^(.*叫做?|(?:这.{0,2})?是)(.*[^的])[，。！]$/.exec(phrase) ?? [];
    const from = read + (before?.length ?? 0);
    read += phrase.length;
    return name ? [[from, from + name.length]] : [];
  });
}

function checkWords(words: string): void {
  let lines = 1;
  let length = 0;
  for (const phrase of phrasesOf(words)) {
    if (phrase.length > LINE) throw new Error(`"${phrase}" needs a space where a line may end`);
    length += phrase.length;
    if (length <= LINE) continue;
    lines++;
    length = phrase.length;
  }
  if (lines > LINES) throw new Error(`"${words}" is too long`);
}

const COLUMNS = 'abcdefghjklmnopqrst';

/** Plays a scene by the rules; what is written wrongly doesn't get filmed. */
export function playScene({ diagram, steps }: Scene, { lines: size = 9, handicap = 0 }: Film): PlayedScene {
  const rows = (diagram ?? '')
    .split('\n')
    .map((row) => row.trim())
    .filter(Boolean);
  const lines = rows.length ? Math.max(size, rows[0]!.length) : size;
  const board = newBoard(lines);
  const names = new Map<string, Point>();
  const stones: PlayedScene['stones'] = [];
  const set = (x: number, y: number, colour: number) => {
    addNode(board, x, y, colour);
    stones.push({ at: [x, y], colour: colour as Colour });
  };
  if (!rows.length) for (const stone of handicapStones(lines, handicap)) set(...stone);
  rows.forEach((row, i) => {
    if (row.length !== lines) throw new Error(`"${row}" is not ${lines} points long`);
    // A diagram with fewer rows shows the lower part of the board.
    const y = rows.length - 1 - i;
    [...row].forEach((letter, x) => {
      if (letter === '.') return;
      const colour = /[A-Z]/.test(letter) && letter !== 'O' ? BLACK : /[O\d]/.test(letter) ? WHITE : 0;
      if (!/[XO]/.test(letter)) names.set(letter, [x, y]);
      if (colour) set(x, y, colour);
    });
  });
  for (const { at } of stones)
    if (!groupAt(board.data, ...at).liberties.length) throw new Error(`no liberties at ${at} in\n${diagram}`);

  const pointOf = (name: string): Point => {
    const named = names.get(name);
    if (named) return named;
    const [, column = '', row = ''] = /^([a-t])(\d+)$/.exec(name) ?? [];
    if (!column) throw new Error(`no point "${name}" in\n${diagram}`);
    return [COLUMNS.indexOf(column), Number(row) - 1];
  };
  const perform = (token: string): Action | Action[] => {
    try {
      return act(board, token, pointOf);
    } catch (error) {
      throw new Error(`${token}: ${(error as Error).message}\n${draw(board)}`, { cause: error });
    }
  };
  return {
    lines,
    stones,
    steps: steps.map(([words, moves = '', pace]) => {
      checkWords(words);
      return { words, actions: moves.split(' ').filter(Boolean).flatMap(perform), pace };
    }),
    end: board,
  };
}

function act(board: Board, token: string, pointOf: (name: string) => Point): Action | Action[] {
  if (token === '?') return { kind: 'question' };
  if (token === ':(') return { kind: 'sorry' };
  if (token === '+') return territories(board);
  if (/^[XO]-$/.test(token)) {
    // Nothing is left that a ko could bind.
    board._his_list = [];
    return { kind: 'pass', colour: token === 'O-' ? WHITE : BLACK };
  }
  const [, sign = '', player, name = '', count = '0'] = /^([-~!*+/]?)([XO]?)(\w+?)(?:=(\d+))?$/.exec(token) ?? [];
  const at = pointOf(name || player!);
  const colour: Colour = player === 'O' ? WHITE : BLACK;
  const mark = (mark: Extract<Action, { kind: 'mark' }>['mark'], points: Point[]): Action => ({
    kind: 'mark',
    mark,
    points,
  });
  const chain = () => groupAt(board.data, ...at).stones.map(([x, y]): Point => [x, y]);
  if (/^[~!/]$/.test(sign) && !board.data[at[0]]![at[1]]) throw new Error('no stone there');
  switch (sign) {
    case '~':
      return mark('liberty', clockwise(groupAt(board.data, ...at).liberties, chain()));
    case '!':
      return mark('stone', chain());
    case '/': {
      const taken = chain();
      const colour = board.data[at[0]]![at[1]] as Colour;
      for (const [x, y] of taken) board.data[x]![y] = 0;
      return { kind: 'removal', colour, taken };
    }
    case '*':
      return mark('point', [at]);
    case '+':
      return territory(board, at);
    case '-':
      if (isValidMove(board.data, ...at, colour, koOf(board._his_list))) throw new Error('may well play there');
      return mark('forbidden', [at]);
  }
  const outcome = putStone(board, ...at, colour);
  const taken = board._his_list.at(-1)?.dead_nodes ?? [];
  if (!outcome) throw new Error('the rules refuse it');
  if (taken.length !== Number(count)) throw new Error(`takes ${taken.length}`);
  return { kind: 'stone', at, colour, taken: taken.map(([x, y]): Point => [x, y]) };
}

/** Points around others, from the top on. */
function clockwise(points: Point[], around: Point[]): Point[] {
  const middle = [0, 1].map((i) => around.reduce((sum, point) => sum + point[i]!, 0) / around.length) as Point;
  const angle = ([x, y]: Point) => (Math.atan2(x - middle[0], y - middle[1]) + 2 * Math.PI) % (2 * Math.PI);
  return points.toSorted((a, b) => angle(a) - angle(b));
}

/** The empty points around one, and whose stones enclose them. */
function regionOf({ data }: Board, at: Point) {
  // Seen as stones of a colour of their own, empty points are a group like any other.
  const filled = data.map((column) => column.map((value) => value || 2));
  const points = groupAt(filled, ...at).stones.map(([x, y]): Point => [x, y]);
  const owners = new Set(
    points.flatMap(([x, y]) => [data[x - 1]?.[y], data[x + 1]?.[y], data[x]![y - 1], data[x]![y + 1]].filter(Boolean)),
  );
  return { points, owner: owners.size === 1 ? [...owners][0] : undefined };
}

function territory(board: Board, at: Point): Action {
  const { points, owner } = regionOf(board, at);
  if (!owner) throw new Error('belongs to nobody');
  return { kind: 'mark', mark: owner === BLACK ? 'black' : 'white', points };
}

/** All that is closed, on either side. */
function territories(board: Board): Action[] {
  const empty = board.data.flatMap((column, x) => column.flatMap((value, y): Point[] => (value ? [] : [[x, y]])));
  const ofSide = (side: Colour) => empty.filter((at) => regionOf(board, at).owner === side);
  return [
    { kind: 'mark', mark: 'black', points: ofSide(BLACK) },
    { kind: 'mark', mark: 'white', points: ofSide(WHITE) },
  ];
}

export const draw = (board: Board): string =>
  Array.from({ length: board.size }, (_, i) =>
    board.data.map((column) => ({ 1: 'X', '-1': 'O' })[column[board.size - 1 - i]!] ?? '.').join(''),
  ).join('\n');
