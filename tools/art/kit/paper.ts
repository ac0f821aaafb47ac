/** What every drawing is made of: a box of HTML at a place, and SVG inside it. */

export interface Size {
  width: number;
  height: number;
}

/** Draws a picture: gets its size from the list, gives HTML that fills it. */
export type Drawing = (size: Size) => string;
/** A picture that moves: its frames, and how long each shows, in milliseconds. */
export interface Animation {
  frames: Drawing[];
  delay: number;
}
export type Drawings = Record<string, Drawing | Animation>;

export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
  /** degrees, clockwise */
  turn?: number;
  /** mirrored left to right */
  flip?: boolean;
  style?: string;
}

/** A box at a place of its parent, in the picture's units. */
export function put({ x, y, width, height, turn = 0, flip = false, style = '' }: Place, content = ''): string {
  const transform = turn || flip ? `transform:rotate(${turn}deg)${flip ? ' scaleX(-1)' : ''};` : '';
  return `<div class="box" style="left:${x}px;top:${y}px;width:${width}px;height:${height}px;${transform}${style}">${content}</div>`;
}

/** A box of one style that fills the picture, perhaps with a drawing on it. */
export const flat =
  (style: string, content?: Drawing): Drawing =>
  (size) =>
    put({ x: 0, y: 0, ...size, style }, content?.(size));

/** Puts a drawing of another size into a place. */
export const inset = (place: Place, drawing: Drawing): string =>
  put(place, drawing({ width: place.width, height: place.height }));

/** The largest place of the given proportions inside a box, with a margin as a share of the box's short side. */
export function fit({ width, height }: Size, ratio = 1, margin = 0): Place {
  const space = Math.min(width, height) * margin;
  const wide = Math.min(width - 2 * space, (height - 2 * space) * ratio);
  const high = wide / ratio;
  return { x: (width - wide) / 2, y: (height - high) / 2, width: wide, height: high };
}

/** An SVG that fills its box. */
export const svg = (viewBox: string, body: string, style = ''): string =>
  `<svg class="box fill" viewBox="${viewBox}" style="${style}" xmlns="http://www.w3.org/2000/svg">${body}</svg>`;

let serial = 0;
/** An id for a gradient or a clip; one page holds many drawings. */
export const uniqueId = (): string => `u${++serial}`;

type Stop = [offset: number, colour: string, opacity?: number];
const stops = (list: Stop[]) =>
  list
    .map(([at, colour, opacity = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');

/** Defines a gradient; `fill` refers to it. */
export function linear(list: Stop[], direction = 'x1="0" y1="0" x2="0" y2="1"') {
  const id = uniqueId();
  return { fill: `url(#${id})`, defs: `<linearGradient id="${id}" ${direction}>${stops(list)}</linearGradient>` };
}
export function radial(list: Stop[], where = 'cx=".35" cy=".3" r=".8"') {
  const id = uniqueId();
  return { fill: `url(#${id})`, defs: `<radialGradient id="${id}" ${where}>${stops(list)}</radialGradient>` };
}

/** Numbers that look random and are the same at every run. */
export function dice(seed: number): () => number {
  let state = seed * 2654435761 + 1;
  return () => {
    state = Math.imul(state ^ (state >>> 15), 2246822519) + 0x9e3779b9;
    return ((state ^ (state >>> 13)) >>> 0) / 2 ** 32;
  };
}
