import {
  board,
  bubble,
  darkBrown,
  inset,
  layers,
  lettersCss,
  meadowLand,
  owl,
  put,
  stone,
  svg,
  tones,
} from '../art/kit/index.ts';
import type { Film, Point } from './script.ts';
import type { Frame } from './timeline.ts';

/** As wide as the player's box on the lesson page asks for. The page says the lesson's title; several may share a film. */
export const width = 1300;
export const height = 720;

// The player lays its way back over the upper left corner, and its controls along the lower edge.
const boardPlace = { x: 628, y: 34, width: 640, height: 652 };
const bubblePlace = { x: 46, y: 150, width: 530, height: 316 };
const owlPlace = { x: 51, y: 474, width: 236, height: 226 };
/** Space between the edge of the board and its first line, as a share of its side. */
const MARGIN = 0.06;

export const css = `${lettersCss}
*{margin:0;padding:0}body{width:${width}px;height:${height}px;overflow:hidden;position:relative}
.box{position:absolute;display:block}.fill{left:0;top:0;width:100%;height:100%}
.middle{display:flex;align-items:center;justify-content:center;text-align:center}
.letters{font-family:"ZCOOL KuaiLe","Noto Sans CJK SC";line-height:1.1;white-space:nowrap;paint-order:stroke fill}
.words{font:44px/1.35 "ZCOOL KuaiLe","Noto Sans CJK SC";color:${darkBrown};-webkit-text-stroke:.6px ${darkBrown};text-wrap:balance}.words i{font-style:normal;display:inline-block}
svg{overflow:visible}`;

interface Grid {
  /** of the whole board, of which a film may show a corner only */
  side: number;
  step: number;
  place(point: Point): { x: number; y: number };
}

function gridOf(lines: number, corner = lines): Grid {
  const seen = boardPlace.width;
  const side = corner === lines ? seen : (seen * (lines - 1 + 2)) / (corner + 0.6);
  const pad = corner === lines ? side * MARGIN : side / (lines + 1);
  const step = (side - 2 * pad) / (lines - 1);
  return { side, step, place: ([x, y]) => ({ x: pad + x * step, y: seen - pad - y * step }) };
}

/** What stays the same through a scene. */
export function background({ corner }: Film, lines: number): string {
  const { side } = gridOf(lines, corner);
  const isCut = side > boardPlace.width;
  const margin = isCut ? 1 / (lines + 1) : MARGIN;
  const wood = isCut
    ? put(
        { ...boardPlace, height: boardPlace.width, style: 'overflow:hidden;border-radius:19px' },
        inset({ x: 0, y: boardPlace.width - side, width: side, height: side }, board({ lines, margin, round: 0 })),
      )
    : inset(boardPlace, board({ lines, margin, thick: true }));
  return meadowLand()({ width, height }) + wood;
}

export function foreground(frame: Frame, lines: number, corner?: number): string {
  const { step, place } = gridOf(lines, corner);
  const spot = (point: Point, size: number, content: string, style = '') => {
    const { x, y } = place(point);
    return put({ x: x - size / 2, y: y - size / 2, width: size, height: size, style }, content);
  };
  const stones = frame.stones.map(({ at, colour, size, shown }) =>
    spot(at, step * 0.98 * size, stone(colour)({ width: step, height: step }), `opacity:${shown}`),
  );
  const last = frame.last ? spot(frame.last, step * 0.24, '', `border-radius:50%;background:${tones.red.bottom}`) : '';
  const marks = frame.marks.flatMap(({ kind, points, shown }) =>
    points.map((point) => spot(point, step, markDrawings[kind]!, `opacity:${shown}`)),
  );
  const mood = frame.isOver ? 'happy' : 'open';
  return (
    put(
      { ...boardPlace, height: boardPlace.width, style: `overflow:hidden;border-radius:19px` },
      stones.join('') + last + marks.join(''),
    ) +
    inset(owlPlace, owl({ eyes: mood, right: frame.isOver ? 120 : 0, left: frame.isOver ? 120 : 0 })) +
    (frame.words ? inset(bubblePlace, layers(bubble({ tip: 'down', at: 0.25 }), words(frame.words))) : '')
  );
}

/** A line ends behind a comma rather than within a word. */
const words = (text: string) => () => {
  const clauses = text.match(/[^，。！；：]+[，。！；：…]*/g) ?? [];
  return `<div class="box middle" style="left:16px;right:16px;top:12px;bottom:56px"><span class="words">${clauses.map((clause) => `<i>${clause}</i>`).join('')}</span></div>`;
};

const ring = (colour: string) =>
  svg('0 0 100 100', `<circle cx="50" cy="50" r="47" fill="none" stroke="${colour}" stroke-width="9"/>`);
const dot = (colour: string, r = 17) =>
  svg('0 0 100 100', `<circle cx="50" cy="50" r="${r}" fill="${colour}" stroke="#fff" stroke-width="5"/>`);
const square = (colour: string, line: string) =>
  svg(
    '0 0 100 100',
    `<rect x="33" y="33" width="34" height="34" rx="7" fill="${colour}" stroke="${line}" stroke-width="4"/>`,
  );

const markDrawings: Record<string, string> = {
  liberty: dot(tones.green.bottom),
  stone: ring(tones.orange.bottom),
  point: dot(tones.blue.bottom, 22),
  forbidden: svg(
    '0 0 100 100',
    `<path d="M28 28L72 72M72 28L28 72" stroke="#fff" stroke-width="24" stroke-linecap="round"/><path d="M28 28L72 72M72 28L28 72" stroke="${tones.red.bottom}" stroke-width="14" stroke-linecap="round"/>`,
  ),
  black: square('#26282e', '#fff'),
  white: square('#fff', '#6b4a22'),
};
