/** What the live board loads as a fresh position: SGF text, a problem or a stored game, each turned into one record. */
import { utf8Text } from '@/cipher';
import { getBoard } from './geometry';
import { handicapStones, has_crosscut } from './handicap';
import type { Problem } from './problem';
import { BLACK, WHITE } from './rules';
import { MAX_SIZE, parseSgf, parseSGFVertex } from './sgf';
import type { SgfNode } from './sgf';

export interface BoardData {
  size: number;
  /** x, y and colour of each stone set before any move */
  handicap: number[];
  /** the moves; a pass has x or y below 0 */
  record: { x: number; y: number; v: number }[];
  marks?: MarkEntry[];
  black?: string;
  white?: string;
  /** the game's name */
  result_txt?: string;
}

/** The kind (of `exercise_cmd_type`), column and row from 1, row 1 at the bottom, and the value. */
export type MarkEntry = [kind: number, column: number, row: number, value: number | string, ...more: string[]];

const STONE = 0;
const NUMBER = 1;
const FLAG = 2;
const LETTER = 3;
const SYMBOLS: [property: string, flag: number][] = [
  ['CR', 5],
  ['SQ', 3],
  ['TR', 0],
];

const isBoardSize = (size: number) => size >= 1 && size <= MAX_SIZE;

/** SGF as text or bytes; nothing when it cannot be read. */
export function load_sgf_2_boarddata(content?: string | Uint8Array | null): BoardData | undefined {
  if (!content?.length) return undefined;
  try {
    const text = typeof content === 'string' ? content : utf8Text(content);
    const root = parseSgf(text)[0];
    const size = parseInt(root.props.SZ?.[0] ?? '19', 10) || 19;
    if (!isBoardSize(size)) throw new Error(`a board of ${size} lines`);
    return {
      size,
      handicap: [...setupStones(root, 'AB', BLACK, size), ...setupStones(root, 'AW', WHITE, size)],
      record: mainLine(root, size),
      marks: getMark(root, size),
      black: getChineseValue(text, 'PB'),
      white: getChineseValue(text, 'PW'),
      result_txt: getChineseValue(text, 'GN'),
    };
  } catch (error) {
    console.warn('error load_sgf_2_boarddata:', error);
    return undefined;
  }
}

function setupStones(root: SgfNode, property: string, colour: number, size: number): number[] {
  return (root.props[property] ?? []).flatMap((value) => {
    const { x, y } = parseSGFVertex(value, size);
    return [x, y, colour];
  });
}

function mainLine(root: SgfNode, size: number): BoardData['record'] {
  const record: BoardData['record'] = [];
  for (let node = root.children[0]; node; node = node.children[0]) {
    const { B: black, W: white } = node.props;
    if (black) record.push({ ...parseSGFVertex(black[0], size), v: BLACK });
    else if (white) record.push({ ...parseSGFVertex(white[0], size), v: WHITE });
  }
  return record;
}

function getMark({ props }: SgfNode, size: number): MarkEntry[] {
  const labels = (props.LB ?? []).map((value): MarkEntry => {
    const text = value.split(':')[1] ?? '';
    const { x, y } = parseSGFVertex(value, size);
    return [getMarkType(text), x + 1, y + 1, text];
  });
  const symbols = SYMBOLS.flatMap(([property, flag]) =>
    (props[property] ?? []).map((value): MarkEntry => {
      const { x, y } = parseSGFVertex(value, size);
      return [FLAG, x + 1, y + 1, flag];
    }),
  );
  return [...labels, ...symbols];
}

function getMarkType(label: string): number {
  if (/^\d+$/.test(label)) return NUMBER;
  return /^[A-Za-z]+$/.test(label) ? LETTER : FLAG;
}

/** The first bracketed text after the first place where the two letters stand, taken from the raw text. */
function getChineseValue(text: string, property: string): string {
  const from = text.indexOf(property);
  const start = from < 0 ? -1 : text.indexOf('[', from);
  const end = start < 0 ? -1 : text.indexOf(']', start);
  return end < 0 ? '' : text.slice(start + 1, end);
}

/** A problem's stones as moves in the order of its description; its marks keep their texts. */
export function problemBoardData(problem: Pick<Problem, '_desc' | '_boardtype'>): BoardData | undefined {
  if (!(problem._boardtype >= 0 && problem._boardtype <= 7)) return undefined;
  const window = getBoard(problem._boardtype, 0);
  const record: BoardData['record'] = [];
  const marks: MarkEntry[] = [];
  for (const item of problem._desc.split(',')) {
    if (!item) continue;
    const [kind, column, row, value = '', ...more] = item.split('#');
    const { x, y } = window.fix_xy(parseInt(column, 10), parseInt(row, 10));
    if (Number(kind) === STONE) record.push({ x: x - 1, y: y - 1, v: parseInt(value, 10) });
    else marks.push([Number(kind), x, y, value, ...more]);
  }
  return { size: window.get_width(), handicap: [], record, marks };
}

/** What a stored game's entry packet says about its board and moves. */
interface StoredGame {
  /** each step's last item is the move, the captured stones stand before it */
  _record: readonly { item: readonly { _x: number; _y: number; _v: number; _s: number }[] }[];
  /** JSON with the board's size and the room's version */
  _extra: string;
  /** JSON whose `extra` is the game's settings string */
  _common_extra: string;
}

interface RoomExtra {
  board_size?: number | string;
  ver?: number;
}

/** Nothing when the extras are no JSON, hold no settings or name no possible board. */
export function gameBoardData({ _record, _extra, _common_extra }: StoredGame): BoardData | undefined {
  try {
    const room = JSON.parse(_extra) as RoomExtra;
    const { extra } = JSON.parse(_common_extra || '{}') as { extra: string };
    const settings = Object.fromEntries(extra.split('|').map((pair) => pair.split('=', 2)));
    const size = Number(room.board_size || 19);
    if (!isBoardSize(size)) return undefined;
    const handicap = parseInt(settings.handicap ?? '0', 10) || 0;
    return {
      size,
      handicap: get_zhanji_handicaps(size, handicap, has_crosscut(settings, room.ver)),
      record: _record.flatMap(({ item }) => {
        const move = item.at(-1);
        if (!move) return [];
        return [move._s === 0 ? { x: -1, y: -1, v: move._v } : { x: move._x, y: move._y, v: move._v }];
      }),
    };
  } catch {
    return undefined;
  }
}

/** Handicap stones or the cross-cut as a flat list of x, y and colour. */
export function get_zhanji_handicaps(size: number, count: number, crosscut = false): number[] {
  return handicapStones(size, count, crosscut).flat();
}
