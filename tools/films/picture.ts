import {
  board,
  bubble,
  darkBrown,
  flat,
  inset,
  layers,
  lettersCss,
  meadowLand,
  owl,
  put,
  stone,
  svg,
  tones,
  words,
  type Drawing,
  type OwlLook,
  type Place,
} from '../art/kit/index.ts';
import { flightTo, heapIn, lid } from './lid.ts';
import { namesIn, phrasesOf, type Colour, type Film, type Point } from './script.ts';
import type { Frame } from './timeline.ts';

/** As wide as the player's box on the lesson page asks for. The page says the lesson's title; several may share a film. */
export const width = 1300;
export const height = 720;

interface Places {
  board: Place;
  bubble: Place;
  owl: Place;
  question: Place;
  lid: Place;
}

// While it is touched, the player lays its way back over the upper left corner, and its controls along the lower edge.
const besideBoard: Places = {
  board: { x: 628, y: 34, width: 640, height: 640 },
  bubble: { x: 32, y: 110, width: 568, height: 312 },
  owl: { x: 32, y: 430, width: 282, height: 270 },
  question: { x: 378, y: 388, width: 190, height: 190 },
  lid: { x: 338, y: 588, width: 270, height: 118 },
};
const aboveBoard: Places = {
  board: { x: 30, y: 284, width: 1240, height: 409 },
  bubble: { x: 280, y: 44, width: 740, height: 216 },
  owl: { x: 1030, y: 56, width: 236, height: 226 },
  question: { x: 85, y: 36, width: 150, height: 150 },
  lid: { x: 40, y: 184, width: 220, height: 96 },
};
const placesOf = ({ side }: Film) => (side ? aboveBoard : besideBoard);
const isCut = ({ corner, side }: Film) => !!(corner || side);
/** Space between the edge of the board and its first line, as a share of its side. */
const MARGIN = 0.06;
const THICKNESS = 12;
/** Points this close together are hard to tell apart on a phone. */
const SMALL = 47;

export const css = `${lettersCss}
*{margin:0;padding:0}body{width:${width}px;height:${height}px;overflow:hidden;position:relative}
.box{position:absolute;display:block}.fill{left:0;top:0;width:100%;height:100%}
.middle{display:flex;align-items:center;justify-content:center;text-align:center}
.letters{font-family:"ZCOOL KuaiLe","Noto Sans CJK SC";line-height:1.1;white-space:nowrap;paint-order:stroke fill}
.words{font:50px/1.28 "ZCOOL KuaiLe","Noto Sans CJK SC";color:${darkBrown};-webkit-text-stroke:.6px ${darkBrown};text-wrap:balance}.words i{font-style:normal;display:inline-block}
.words b{font-weight:inherit;margin:0 .12em;position:relative;isolation:isolate}.words i:has(b){margin-right:-.24em}
.pen{position:absolute;z-index:-1;inset:.06em auto -.02em -.12em;border-radius:.24em;background:#ffd95a}
svg{overflow:visible}`;

interface Grid {
  /** of the whole board, of which a film may show a part only */
  side: number;
  margin: number;
  step: number;
  place(point: Point): { x: number; y: number };
}

function gridOf(film: Film, lines: number): Grid {
  const { width, height } = placesOf(film).board;
  const { corner = lines } = film;
  const margin = isCut(film) ? 1 / (lines + 1) : MARGIN;
  const side = corner < lines ? (width * (lines + 1)) / (corner + 0.6) : width;
  const step = (side * (1 - 2 * margin)) / (lines - 1);
  return {
    side,
    margin,
    step,
    place: ([x, y]) => ({ x: side * margin + x * step, y: height - side * margin - y * step }),
  };
}

/** A drawing at its place in the picture. Two with the same name and size look the same. */
export interface Sprite {
  name: string;
  place: Place;
  draw: Drawing;
  /** from 0, not to be seen, to 1 */
  shown: number;
  /** looks so for this one picture only */
  once?: boolean;
}

const sprite = (name: string, place: Place, draw: Drawing, shown = 1): Sprite => ({ name, place, draw, shown });

/** All that is to be seen at a moment; the first one fills the picture. */
export function spritesOf(frame: Frame, film: Film, lines: number): Sprite[] {
  const places = placesOf(film);
  const { step, place } = gridOf(film, lines);
  const spot = (name: string, point: Point, size: number, draw: Drawing, shown?: number) => {
    const { x, y } = place(point);
    const corner = { x: places.board.x + x - size / 2, y: places.board.y + y - size / 2 };
    return sprite(name, { ...corner, width: size, height: size }, draw, shown);
  };
  // Where many small stones stand close together, marks are larger.
  const [halo, sign] = (step < SMALL ? [1.5, 1.6] : [1.18, 1]).map((size) => size * step) as [number, number];
  const isMeant = new Set(frame.marks.flatMap(({ kind, at }) => (kind === 'stone' ? [String(at)] : [])));
  const stones = (meant: boolean) =>
    frame.stones
      .filter(({ at }) => isMeant.has(String(at)) === meant)
      .map(({ at, colour, size, shown }) => spot(`stone ${colour}`, at, step * 0.98 * size, stone(colour), shown));
  const marks = (size: number, ...kinds: string[]) =>
    frame.marks
      .filter(({ kind }) => kinds.includes(kind))
      .map(({ kind, at, shown }) => spot(kind, at, size, () => markDrawings[kind]!, shown));
  const taken = takenStones(frame, film, lines);
  const sprites = [
    sprite(`ground ${lines} ${film.corner} ${film.side}`, { x: 0, y: 0, width, height }, ground(film, lines)),
    ...(frame.taken ? [sprite('lid', places.lid, lid)] : []),
    ...taken.waiting,
    ...stones(false),
    ...marks(halo, 'stone'),
    ...stones(true),
    ...(frame.last ? [spot('last', frame.last, sign * 0.24, disc)] : []),
    ...marks(sign, 'liberty', 'point', 'forbidden', 'black', 'white'),
    sprite(`owl ${film.side} ${JSON.stringify(frame.owl)}`, places.owl, teacher(frame.owl, film)),
  ];
  if (frame.pass) sprites.push(sprite(`pass ${frame.pass}`, scaled(places.question, 0.9), passing(frame.pass)));
  if (frame.question) sprites.push(sprite('question', scaled(places.question, frame.question), ask));
  if (frame.words) {
    const isWriting = namesIn(frame.words).some(([from, until]) => from < frame.pen && frame.pen < until);
    const words = sprite(`${frame.words} ${frame.pen}`, places.bubble, say(frame, film));
    sprites.push({ ...words, once: isWriting });
  }
  return [...sprites, ...taken.moved];
}

/** Stones lie no larger in the lid than this. */
const TAKEN = 42;

/** Those that still wait on the board, under what is played there next, and those that fly or have come into the lid. */
function takenStones({ taken = [] }: Frame, film: Film, lines: number): { waiting: Sprite[]; moved: Sprite[] } {
  const { board, lid } = placesOf(film);
  const { step, place } = gridOf(film, lines);
  const large = step * 0.98;
  const small = Math.min(TAKEN, large);
  const heap = heapIn(lid, small);
  const stones = taken.map(({ at, colour, flown }, i) => {
    const { x, y } = place(at);
    const middle = flightTo(lid, { x: board.x + x, y: board.y + y }, heap[i]!, flown);
    const size = large + (small - large) * flown + step * 0.25 * Math.sin(Math.PI * flown);
    const corner = { x: middle.x - size / 2, y: middle.y - size / 2 };
    const drawn = sprite(`stone ${colour}`, { ...corner, width: size, height: size }, stone(colour));
    return { flown, front: heap[i]!.front, drawn };
  });
  const moved = stones.filter(({ flown }) => flown).sort((a, b) => a.front - b.front);
  return {
    waiting: stones.filter(({ flown }) => !flown).map(({ drawn }) => drawn),
    moved: moved.map(({ drawn }) => drawn),
  };
}

const scaled = ({ x, y, width, height }: Place, by: number): Place => ({
  x: x + (width * (1 - by)) / 2,
  y: y + (height * (1 - by)) / 2,
  width: width * by,
  height: height * by,
});

/** The meadow and the board. */
function ground(film: Film, lines: number): Drawing {
  const place = placesOf(film).board;
  const { side, margin } = gridOf(film, lines);
  const wood = isCut(film)
    ? put(
        { ...place, style: 'overflow:hidden;border-radius:19px' },
        inset({ x: 0, y: place.height - side, width: side, height: side }, board({ lines, margin, round: 0 })),
      )
    : inset({ ...place, height: place.height + THICKNESS }, board({ lines, margin, thick: true }));
  return (size) => meadowLand()(size) + wood;
}

const disc = flat(`border-radius:50%;background:${tones.red.bottom}`);

/** Dr. Owl, with room for his wings. He points at the board. */
const teacher =
  (look: OwlLook, { side }: Film): Drawing =>
  (size) =>
    put({ x: 0, y: 0, ...size, flip: side }, owl({ ...look, viewBox: '-3.500 -7.400 39.200 37.700' })(size));

const ask: Drawing = ({ height }) =>
  words('?', { size: height * 0.8, colour: tones.orange.top, contour: '#fff', shadow: tones.orange.edge });

/** The stone that isn't played, beside the board. */
const passing = (colour: Colour): Drawing =>
  layers(stone(colour), ({ height }) =>
    words('停一手', { size: height * 0.27, colour: colour === 1 ? '#fff' : darkBrown, style: 'top:-.1em' }),
  );

/** A line ends behind a phrase rather than within a word. A pen marks what has a name. */
function say({ words, pen }: Frame, { side }: Film): Drawing {
  const names = namesIn(words);
  let read = 0;
  const phrases = phrasesOf(words).map((phrase) => {
    const start = read;
    read += phrase.length;
    const name = names.find(([from]) => start <= from && from < read);
    if (!name) return `<i>${phrase}</i>`;
    const [from, until] = name.map((letter) => letter - start) as typeof name;
    const marked = Math.min(Math.max((pen - start - from) / (until - from), 0), 1);
    const line = marked ? `<u class="pen" style="width:calc(${marked} * (100% + .24em))"></u>` : '';
    return `<i>${phrase.slice(0, from)}<b>${line}${phrase.slice(from, until)}</b>${phrase.slice(until)}</i>`;
  });
  const inside = side ? 'left:36px;right:90px;top:0;bottom:0' : 'left:36px;right:36px;top:8px;bottom:60px';
  const written = `<div class="box middle" style="${inside}"><span class="words">${phrases.join('')}</span></div>`;
  return layers(bubble(side ? { tip: 'right', at: 0.5 } : { tip: 'down', at: 0.25 }), () => written);
}

/** Lies under the stones that are meant, and over the others. */
const glow = (colour: string) =>
  svg('0 0 100 100', `<circle cx="50" cy="50" r="48" fill="${colour}" stroke="#fff" stroke-width="4"/>`);
const square = (colour: string, line: string) =>
  svg(
    '0 0 100 100',
    `<rect x="33" y="33" width="34" height="34" rx="7" fill="${colour}" stroke="${line}" stroke-width="4"/>`,
  );

const markDrawings: Record<string, string> = {
  liberty: svg(
    '0 0 100 100',
    `<circle cx="50" cy="50" r="25" fill="${tones.green.bottom}" stroke="#fff" stroke-width="6"/><ellipse cx="43" cy="41" rx="9" ry="6" fill="#fff" fill-opacity=".75" transform="rotate(-35 43 41)"/>`,
  ),
  stone: glow(tones.orange.bottom),
  point: svg(
    '0 0 100 100',
    `<circle cx="50" cy="50" r="22" fill="${tones.blue.bottom}" stroke="#fff" stroke-width="5"/>`,
  ),
  forbidden: svg(
    '0 0 100 100',
    `<path d="M28 28L72 72M72 28L28 72" stroke="#fff" stroke-width="24" stroke-linecap="round"/><path d="M28 28L72 72M72 28L28 72" stroke="${tones.red.bottom}" stroke-width="14" stroke-linecap="round"/>`,
  ),
  black: square('#26282e', '#fff'),
  white: square('#fff', '#6b4a22'),
};
