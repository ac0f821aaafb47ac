/**
 * The record of a game: its moves and passes, and the position that is shown of it. The rooms play, scroll and try on it,
 * and the server judges with it.
 *
 * A record never changes: each verb gives a new one, which shares the columns that stayed, so that whoever draws the board
 * sees by comparison what to draw anew.
 */
import type { Point } from './geometry';
import { handicapStones } from './handicap';
import { BLACK, WHITE, capturesOf, checkRange, emptyGrid, isValidMove } from './rules';
import type { Grid, Ko, Stone } from './rules';

/** What an item does to the board, numbered as on the wire. */
export const [PASS, PUT, UNPUT] = [0, 1, 2];

/** A stone or a pass of the colour `_v`; `_s` tells which. */
export interface Move {
  _x: number;
  _y: number;
  _v: number;
  _s: number;
}

/** `idx` is the stone's own move number. */
export type NumberedMove = Move & { idx: number };

export interface RecordEntry extends Ko {
  /** the captured stones, then the move itself */
  item: NumberedMove[];
  /** the stones played so far: a pass takes no number */
  idx: number;
  /** so far captured by black, and by white */
  capturedstone: readonly [number, number];
}

/** A point on which nothing stands: its stone, and its move number. */
export const defaultQiZiInfo = { v: 0, idx: -1 } as const;

export interface GameRecord {
  size: number;
  /** what stands on the board before the first move */
  setup: readonly Stone[];
  firstColour: number;
  recordList: readonly RecordEntry[];
  /** the entries that the board shows; none at the live end */
  scrollIdx?: number;
  stones: Grid;
  /** the move number of each stone; -1 for set-up stones and empty points */
  numbers: Grid;
  /** in try mode: the real record, where to return to it, and the move count from which tried stones are numbered */
  editBkCache?: { recordList: readonly RecordEntry[]; returnTo: number; startNumber: number };
}

/** The start position: handicap stones, after which white begins, or else the cross-cut when it is wanted. */
export function newRecord(size: number, handicap = 0, crosscut = false): GameRecord {
  const setup = handicapStones(size, handicap, crosscut);
  const stones = emptyGrid(size);
  for (const [x, y, colour] of setup) if (checkRange(size, x, y)) stones[x][y] = colour;
  const numbers = stones.map((column) => column.map((): number => defaultQiZiInfo.idx));
  return { size, setup, firstColour: handicap >= 2 ? WHITE : BLACK, recordList: [], stones, numbers };
}

export const stoneAt = (_x: number, _y: number, _v: number): Move => ({ _x, _y, _v, _s: PUT });
export const passOf = (_v: number): Move => ({ _x: 0, _y: 0, _v, _s: PASS });

export const moveOf = (entry: RecordEntry): NumberedMove => entry.item[entry.item.length - 1];
const isStoneEntry = (entry: RecordEntry) => moveOf(entry)._s !== PASS;

const positionOf = (record: GameRecord) => record.scrollIdx ?? record.recordList.length;
const lastShown = (record: GameRecord): RecordEntry | undefined => record.recordList[positionOf(record) - 1];

/** The stones played up to the shown position. */
export const shouCountOf = (record: GameRecord) => lastShown(record)?.idx ?? 0;

/** The stones played in the whole record. */
export const stoneCountOf = (record: GameRecord) => record.recordList.at(-1)?.idx ?? 0;

const NO_CAPTURES = [0, 0] as const;

/** Captured by black and by white, up to the shown position. */
export const captureStoneOf = (record: GameRecord) => lastShown(record)?.capturedstone ?? NO_CAPTURES;

/** The colour to move. */
export function getCurClr(record: GameRecord): number {
  const last = lastShown(record);
  return last ? -moveOf(last)._v : record.firstColour;
}

/** Whether the record ends with a pass. */
export function isLastPutNull({ recordList }: GameRecord): boolean {
  return recordList.length > 0 && !isStoneEntry(recordList[recordList.length - 1]);
}

/** The point of the last stone up to the shown position. */
export function lastPosOf(record: GameRecord): Point | undefined {
  for (let at = positionOf(record) - 1; at >= 0; at -= 1) {
    const { _x, _y, _s } = moveOf(record.recordList[at]);
    if (_s !== PASS) return { x: _x, y: _y };
  }
  return undefined;
}

/** The first stone that follows the shown position and its colour; without one, the colour to move. */
export function getNextPutRecord(record: GameRecord): [next: NumberedMove | undefined, colour: number] {
  const entry = record.recordList.slice(positionOf(record)).find(isStoneEntry);
  return entry ? [moveOf(entry), moveOf(entry)._v] : [undefined, getCurClr(record)];
}

/** Whether the rules allow a stone there at the shown position. */
export const canPlay = (record: GameRecord, x: number, y: number, colour = getCurClr(record)) =>
  isValidMove(record.stones, x, y, colour, lastShown(record));

/**
 * Plays a stone or a pass after the shown position, in place of whatever followed it. It is not judged: see `canPlay`.
 * A stone off the board is ignored.
 */
export function playMove(record: GameRecord, move: Move): GameRecord {
  if (move._s !== PASS && !checkRange(record.size, move._x, move._y)) return record;
  const at = positionOf(record);
  const recordList = [...record.recordList.slice(0, at), entryFor(record, move)];
  const editBkCache = record.editBkCache && {
    ...record.editBkCache,
    returnTo: Math.min(record.editBkCache.returnTo, at),
  };
  return showPosition({ ...record, recordList, scrollIdx: at, editBkCache }, at + 1);
}

function entryFor(record: GameRecord, { _x, _y, _v, _s }: Move): RecordEntry {
  const [shown, capturedstone] = [shouCountOf(record), captureStoneOf(record)];
  if (_s === PASS) {
    return { item: [{ _x, _y, _v, _s, idx: shown }], ko_x: -1, ko_y: -1, ko_v: 0, idx: shown, capturedstone };
  }
  const { dead_nodes, ko_x, ko_y } = capturesOf(record.stones, _x, _y, _v);
  const dead = dead_nodes.map(([x, y, colour]) => ({ _x: x, _y: y, _v: colour, _s: UNPUT, idx: record.numbers[x][y] }));
  const [byBlack, byWhite] = capturedstone;
  return {
    item: [...dead, { _x, _y, _v, _s: PUT, idx: shown + 1 }],
    ko_x,
    ko_y,
    ko_v: -_v,
    idx: shown + 1,
    capturedstone: _v === BLACK ? [byBlack + dead.length, byWhite] : [byBlack, byWhite + dead.length],
  };
}

/** Plays a record as it travels. Only the last item of each entry counts: captures and ko follow from the rules. */
export function playAll(record: GameRecord, entries: readonly (Move | { item: readonly Move[] })[]): GameRecord {
  return entries.reduce<GameRecord>((played, entry) => {
    const move = 'item' in entry ? entry.item.at(-1) : entry;
    if (!move) return played;
    return playMove(played, { _x: move._x, _y: move._y, _v: move._v === BLACK ? BLACK : WHITE, _s: move._s });
  }, record);
}

/** An agreed undo: the last two entries go, or as many as there are. */
export function takeBack(record: GameRecord, entries = 2): GameRecord {
  return cutAfterShown(showPosition(record, Math.max(record.recordList.length - entries, 0)));
}

/** Shows the position after a number of stones. A pass stays with the stone before it. */
export function scrollTo(record: GameRecord, shouCount: number): GameRecord {
  const next = record.recordList.findIndex(({ idx }) => idx > Math.max(shouCount, 0));
  const shown = showPosition(record, next < 0 ? record.recordList.length : next);
  const { editBkCache } = shown;
  if (!editBkCache || editBkCache.startNumber <= shouCountOf(shown)) return shown;
  return { ...shown, editBkCache: { ...editBkCache, startNumber: shouCountOf(shown) } };
}

/** Try mode goes on from the shown position and keeps the real record aside. */
export function beginTrial(record: GameRecord): GameRecord {
  if (record.editBkCache) return record;
  const editBkCache = { recordList: record.recordList, returnTo: positionOf(record), startNumber: shouCountOf(record) };
  return { ...cutAfterShown(record), editBkCache };
}

/** Back to the real record: to its end, or to the earliest position where the trial left it. */
export function endTrial(record: GameRecord, toLiveEnd: boolean): GameRecord {
  if (!record.editBkCache) return record;
  const { recordList, returnTo } = record.editBkCache;
  const real = { ...showPosition(record, returnTo), recordList, scrollIdx: returnTo, editBkCache: undefined };
  return showPosition(real, toLiveEnd ? recordList.length : returnTo);
}

function cutAfterShown(record: GameRecord): GameRecord {
  return { ...record, recordList: record.recordList.slice(0, positionOf(record)), scrollIdx: undefined };
}

/** Applies or undoes entries until `position` of them are shown. */
function showPosition(record: GameRecord, position: number): GameRecord {
  const [stones, numbers] = [record.stones.slice(), record.numbers.slice()];
  const change = ({ _x, _y, _v, _s, idx }: NumberedMove, standsIf: number) => {
    if (_s === PASS) return;
    if (stones[_x] === record.stones[_x]) [stones[_x], numbers[_x]] = [stones[_x].slice(), numbers[_x].slice()];
    [stones[_x][_y], numbers[_x][_y]] = _s === standsIf ? [_v, idx] : [defaultQiZiInfo.v, defaultQiZiInfo.idx];
  };
  const { recordList } = record;
  for (let at = positionOf(record); at < position; at += 1) recordList[at].item.forEach((item) => change(item, PUT));
  for (let at = positionOf(record); at > position; at -= 1) {
    recordList[at - 1].item.forEach((item) => change(item, UNPUT));
  }
  return { ...record, stones, numbers, scrollIdx: position < recordList.length ? position : undefined };
}

/** The stones from which a counting can be forced. The factor falls a hair short of 350 in 361: 19 lines need 345. */
export const getQzDmMinCount = (size: number) => Math.floor((0.9695290858725761 * size * size) / 5) * 5;

/** Whether a counting can be forced. */
export const canQzDm = (record: GameRecord) =>
  isLastPutNull(record) || shouCountOf(record) >= getQzDmMinCount(record.size);
