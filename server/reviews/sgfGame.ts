import {
  BLACK,
  BOARD_SIZES,
  canPlay,
  checkRange,
  type GameRecord,
  hasLiberty,
  newRecord,
  parseSgf,
  parseSGFVertex,
  passOf,
  playMove,
  type SgfNode,
  type Stone,
  stoneAt,
  WHITE,
} from '@/go';
import { refused } from '../core/refusal';

const MOST_MOVES = 1000;

const unreadable = () => refused('棋谱无法识别');

/** The main line of an SGF text, played through by the rules. */
export function readSgfGame(text: string): { record: GameRecord; komi: number } {
  const nodes = mainLine(text);
  const { SZ = ['19'], KM = ['6.5'] } = nodes[0].props;
  const [size, komi] = [Number(SZ[0]), Number(KM[0])];
  if (!BOARD_SIZES.includes(size) || !(Math.abs(komi) <= size * size)) throw unreadable();

  const moves = nodes.flatMap(({ props: { B, W } }) =>
    B || W ? [{ colour: B ? BLACK : WHITE, at: (B ?? W)[0] }] : [],
  );
  if (moves.length > MOST_MOVES) throw refused('棋谱太长');
  let record = startOf(nodes[0], size);
  for (const { colour, at } of moves) {
    const { x, y } = parseSGFVertex(at, size);
    // Older programs write a pass as "tt".
    const isPass = at === '' || at === 'tt';
    if (!isPass && !canPlay(record, x, y, colour)) throw refused('棋谱中有不合规则的着法');
    record = playMove(record, isPass ? passOf(colour) : stoneAt(x, y, colour));
  }
  return { record, komi };
}

function mainLine(text: string): SgfNode[] {
  const nodes: SgfNode[] = [];
  try {
    for (let node = parseSgf(text)[0]; node; node = node.children[0]) nodes.push(node);
  } catch {
    throw unreadable();
  }
  return nodes;
}

function startOf({ props: { AB = [], AW = [] } }: SgfNode, size: number): GameRecord {
  const stonesAt = (points: string[], colour: number) =>
    points.map((at) => parseSGFVertex(at, size)).map(({ x, y }): Stone => [x, y, colour]);
  const setup = [...stonesAt(AB, BLACK), ...stonesAt(AW, WHITE)];
  const record = newRecord(size);
  for (const [x, y, colour] of setup) {
    if (!checkRange(size, x, y) || record.stones[x][y]) throw unreadable();
    record.stones[x][y] = colour;
  }
  if (!setup.every(([x, y]) => hasLiberty(record.stones, x, y))) throw unreadable();
  const isHandicap = AB.length >= 2 && AW.length === 0;
  return { ...record, setup, firstColour: isHandicap ? WHITE : BLACK };
}
