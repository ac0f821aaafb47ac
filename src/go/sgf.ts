/** Reading and writing SGF, the text form of game records. */

export interface SgfNode {
  /** property values by name, with their escapes resolved */
  props: Record<string, string[]>;
  /** the main line first */
  children: SgfNode[];
}

const LETTERS = 'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** The most lines that two letters can name. */
export const MAX_SIZE = LETTERS.length;

/** The root nodes of the text's game trees; throws when there is none or a value doesn't end. */
export function parseSgf(text: string): SgfNode[] {
  const roots: SgfNode[] = [];
  // Where each open "(" began, and the node that the next one follows.
  const branches: (SgfNode | undefined)[] = [];
  let last: SgfNode | undefined;
  let name = '';
  let fresh = true;
  for (let at = 0; at < text.length; at += 1) {
    const char = text[at];
    if (char === '(') {
      branches.push(last);
    } else if (char === ')') {
      last = branches.pop();
      if (branches.length === 0) last = undefined;
    } else if (char === ';' && branches.length > 0) {
      const node: SgfNode = { props: Object.create(null) as SgfNode['props'], children: [] };
      (last ? last.children : roots).push(node);
      last = node;
      name = '';
    } else if (char === '[') {
      const end = valueEnd(text, at + 1);
      if (last && name) (last.props[name] ??= []).push(unescape(text.slice(at + 1, end)));
      at = end;
      fresh = true;
    } else if (char >= 'A' && char <= 'Z') {
      name = fresh ? char : name + char;
      fresh = false;
    }
  }
  if (roots.length === 0) throw new Error('no game tree');
  return roots;
}

function valueEnd(text: string, start: number): number {
  for (let at = start; at < text.length; at += 1) {
    if (text[at] === '\\') at += 1;
    else if (text[at] === ']') return at;
  }
  throw new Error(`a value that begins at ${start} has no end`);
}

/** A backslash keeps the next character as it stands, or joins two lines. */
const unescape = (value: string) =>
  value.replace(/\\(\r\n|\n\r|[\s\S])/g, (_, next: string) => next.replace(/[\r\n]/g, ''));

/** Two letters to a board point, rows turned to count from the bottom; (-1, -1) for an empty or strange value. */
export function parseSGFVertex(value: string, size: number): { x: number; y: number } {
  const x = LETTERS.indexOf(value[0]);
  const row = LETTERS.indexOf(value[1]);
  return x < 0 || row < 0 ? { x: -1, y: -1 } : { x, y: size - 1 - row };
}

/** A board point as two letters; empty for a pass. */
export function stringifyVertex(x: number, y: number, size: number): string {
  const column = LETTERS[x];
  const row = LETTERS[size - 1 - y];
  return column && row ? column + row : '';
}

type Props = [name: string, values: string[]][];

/** One line of nodes as SGF text without line breaks. */
function stringifySgf(nodes: Props[]): string {
  const value = (text: string) => `[${text.replace(/[\\\]]/g, '\\$&')}]`;
  const node = (props: Props) => `;${props.map(([name, values]) => name + values.map(value).join('')).join('')}`;
  return `(${nodes.map(node).join('')})`;
}

export interface GameText {
  size: number;
  komi: number;
  /** the app's name as the device reports it */
  app: string;
  /** GN */
  title?: string;
  black?: string;
  white?: string;
  setup?: readonly { _x: number; _y: number; v: number }[];
  /** `_s` 0 is a pass */
  moves: readonly { _x: number; _y: number; _v: number; _s: number }[];
}

/** A game as SGF text. */
export function recordList2SGF(game: GameText): string {
  const { size, komi, app, title = '', black = '黑方', white = '白方', setup = [], moves } = game;
  const stones = (name: string, isBlack: boolean): Props => {
    const points = setup.filter(({ v }) => (v === 1) === isBlack).map(({ _x, _y }) => stringifyVertex(_x, _y, size));
    return points.length > 0 ? [[name, points]] : [];
  };
  const root: Props = [
    ['GM', ['1']],
    ['FF', ['4']],
    ['CA', ['UTF-8']],
    ['GN', [title]],
    ['KM', [String(komi)]],
    ['SZ', [String(size)]],
    ['AP', [app]],
    ['PB', [black]],
    ['PW', [white]],
    ...stones('AB', true),
    ...stones('AW', false),
  ];
  const line = moves.map(({ _x, _y, _v, _s }): Props => [
    [_v === 1 ? 'B' : 'W', [_s === 0 ? '' : stringifyVertex(_x, _y, size)]],
  ]);
  return stringifySgf([root, ...line]);
}
