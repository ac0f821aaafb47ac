/** Teaching material: an SGF text, a problem or a stored game, and the board that it makes. */
import { base64ToBytes } from '@/cipher';
import { BLACK, BOARD_SIZES, gameBoardData, load_sgf_2_boarddata, problemBoardData } from '@/go';
import type { BoardData, MarkEntry } from '@/go';
import { exercise_cmd_type, IBufStream, OBufStream, readGameRecord, tgExercise } from '@/protocol';
import { makeBoard } from './board';
import type { LiveBoard } from './board';
import { withMarks } from './marks';
import { lay, NullRecordNode, replay, setupStones, stepOf } from './record';
import type { RecordNode } from './record';

export type MaterialKind = 'sgf' | 'tmdesc' | 'zhanji';

export interface LoadItem {
  /** a `MaterialKind`; any other loads nothing */
  type: string;
  /** the material's bytes in base64 */
  data: string;
  title: string;
}

/** The most bytes of an item or a link as it is sent: the server closes a connection that sends 256 KB at once. */
export const LARGEST_ITEM = 200_000;

export function load_tm_2_boarddata(content: tgExercise | Uint8Array): BoardData | undefined {
  if (!(content instanceof Uint8Array)) return problemBoardData(content);
  const problem = new tgExercise();
  return problem.parseFromBuf(new IBufStream(content)) ? problemBoardData(problem) : undefined;
}

export function load_zhanji_2_boarddata(bytes: Uint8Array): BoardData | undefined {
  const { ack } = readGameRecord(bytes);
  return ack && gameBoardData(ack);
}

/** A problem as an item carries it; the fields that it lacks take the record's defaults. */
export function get_tm_arrbuffer(problem: Partial<tgExercise>): Uint8Array {
  const stream = new OBufStream();
  new tgExercise(problem).serializeToBuf(stream);
  return new Uint8Array(stream.getArrayBuffer());
}

const loaders = new Map<string, (bytes: Uint8Array) => BoardData | undefined>([
  ['sgf', load_sgf_2_boarddata],
  ['tmdesc', load_tm_2_boarddata],
  ['zhanji', load_zhanji_2_boarddata],
]);

/** The flags that the live board draws, by their numbers. */
const symbols = new Map(Object.entries({ 0: '!', 3: '@', 4: '!', 5: '*' }));

function labelOf([kind, , , value]: MarkEntry): string {
  if (kind === exercise_cmd_type.flag) return symbols.get(String(value)) ?? '';
  return kind === exercise_cmd_type.shuzi || kind === exercise_cmd_type.letter ? String(value) : '';
}

const [OPEN, CLOSE, NODE, VALUE, END, ESCAPE, COMMA] = new TextEncoder().encode('();[]\\,');

/** How much an item holds, known much sooner than what that is. */
interface Extent {
  /** an SGF's nodes, side lines too, or all that a problem's texts list */
  parts: number;
  /** the nodes behind the first one in the SGF's line that is read */
  steps: number;
  /** the values of the first node, among them all stones and marks */
  values: number;
}

export function extentOf({ type, data }: Pick<LoadItem, 'type' | 'data'>): Extent {
  const extent = { parts: 0, steps: 0, values: 0 };
  if (type === 'tmdesc') for (const byte of base64ToBytes(data)) extent.parts += byte === COMMA ? 1 : 0;
  return type === 'sgf' ? sgfExtent(base64ToBytes(data)) : extent;
}

/** Nodes go by their numbers here, from 1; as in reading, a line goes on with whatever comes first behind its newest node. */
function sgfExtent(text: Uint8Array): Extent {
  const extent = { parts: 0, steps: 0, values: 0 };
  const branches: number[] = [];
  let [last, lineEnd] = [0, 0];
  for (let at = 0; at < text.length; at++) {
    const byte = text[at];
    if (byte === OPEN) {
      branches.push(last);
    } else if (byte === CLOSE) {
      last = branches.pop() ?? 0;
    } else if (byte === NODE && branches.length) {
      extent.parts++;
      if (last === lineEnd) {
        if (last) extent.steps++;
        lineEnd = extent.parts;
      }
      last = extent.parts;
    } else if (byte === VALUE) {
      if (last === 1) extent.values++;
      while (at < text.length && text[at] !== END) at += text[at] === ESCAPE ? 2 : 1;
    }
  }
  return extent;
}

/** What the material holds, before any of it is played; nothing when it cannot be read. */
export function readMaterial({ type, data }: Pick<LoadItem, 'type' | 'data'>): BoardData | undefined {
  const content = loaders.get(type)?.(base64ToBytes(data));
  return content && BOARD_SIZES.includes(content.size) ? content : undefined;
}

/** The material at its last move, in a record that takes no more; nothing when it cannot be read. */
export function load_LiveLoadItem(type: string, data: string): LiveBoard | undefined {
  const content = readMaterial({ type, data });
  if (!content) return undefined;
  const { size } = content;
  const setup = setupStones(size, content.handicap);
  const position = replay(size, setup, []);
  const record: RecordNode[] = [];
  let color = BLACK;
  for (const { x, y, v } of content.record) {
    const played = { x, y, v: Math.sign(v) || 0 };
    // A problem's stones stand as they are described, even without a liberty.
    const step = stepOf(position.stones, record.at(-1) ?? NullRecordNode, played, type !== 'tmdesc');
    lay(position, step);
    record.push(step);
    color = -played.v || color;
  }
  const labels = (content.marks ?? []).map((mark) => ({ x: mark[1] - 1, y: mark[2] - 1, label: labelOf(mark) }));
  const shown = labels.filter(({ label }) => label);
  const marks = withMarks({}, size, shown);
  return makeBoard(size, { setup, record, cursor: record.length, can_append: false, color, marks });
}
