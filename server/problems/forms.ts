/** Turning, mirroring and recolouring a position, and writing it in the problem grammar. */
import { linesOf } from './entry';
import type { Point, Window } from './entry';
import { turn } from './likeness';

const BOARD_TYPES = { '7': 7, '9': 6, '13': 5, '19': 4 };

/** The board type of a corner by its mirrors: lower left, lower right, upper left, upper right. */
const CORNERS = [2, 3, 0, 1];

/** One way to show a position: where its points go and which colours they take. */
export interface Form {
  boardType: number;
  /** the learner's colour, 1 black or -1 white */
  learner: number;
  place(point: Point): Point;
  /** a text written for black, in the learner's colour */
  words(text: string): string;
}

export function formOf(window: Window, turned: number, recoloured: boolean): Form {
  return {
    boardType: window === 'c' ? CORNERS[turned & 3] : BOARD_TYPES[window],
    learner: recoloured ? -1 : 1,
    place: (point) => turn(turned, point, linesOf(window) - 1),
    words: (text) => (recoloured ? text.replace(/[黑白]/g, (colour) => (colour === '黑' ? '白' : '黑')) : text),
  };
}

/** What `myBase64Encode` writes, in a quarter of the time: lists hold thousands of comments. */
const encode = (comment: string) => Buffer.from(comment).toString('base64url');

const item = (kind: number, form: Form, point: Point, value: number | string, comment?: string) => {
  const { x, y } = form.place(point);
  return [kind, x + 1, y + 1, value, ...(comment ? [encode(comment)] : [])].join('#');
};

/** `side` is 1 for the learner's stones and -1 for the opponent's. */
export const stone = (form: Form, point: Point, side: number, comment?: string) =>
  item(0, form, point, side * form.learner, comment);

const TRIANGLE = 0;
/** Says neither right nor wrong: a tap is marked before it is judged. */
const CIRCLE = 2;

export const triangle = (form: Form, point: Point) => item(2, form, point, TRIANGLE);
export const circle = (form: Form, point: Point, comment?: string) => item(2, form, point, CIRCLE, comment);
export const letter = (form: Form, point: Point, text: string) => item(3, form, point, text);

/** The position, learner's stones first, then the marks. */
export function describe(
  form: Form,
  { black, white }: { black: Point[]; white: Point[] },
  marks: string[] = [],
): string {
  return [
    ...black.map((point) => stone(form, point, 1)),
    ...white.map((point) => stone(form, point, -1)),
    ...marks,
  ].join();
}

/** What a problem says apart from its id. */
export interface Content {
  _desc: string;
  _content: string;
  _answers: string[];
  _boardtype: number;
  _status: number;
}

export const ANY_ORDER = 2;
export const RECORD = 4;
