/** The readers of the operations' values. Each gives nothing for a text that isn't its kind of value. */
import { BOARD_SIZES } from '@/go';
import type { Point } from '@/go';
import type { Right } from './lesson';
import type { LoadItem } from './material';
import type { Move } from './record';

type Check = (value: unknown) => boolean;

/**
 * Nothing is converted: the text "3" fails, while negative numbers pass.
 */
const isWhole: Check = Number.isInteger;
const isText: Check = (value) => typeof value === 'string';
const isFlag: Check = (value) => typeof value === 'boolean';
const isColour: Check = (value) => value === 1 || value === -1;
/**
 * Only an absent field is excused; a null in the JSON is still checked and refused.
 */
const optional = (check: Check) => (value: unknown) => value === undefined || check(value);

function json(text: string): any {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A JSON object with these fields, and no others. */
function fields<Value>(checks: Record<keyof Value, Check>) {
  return (text: string): Value | undefined => {
    const given = json(text);
    const wanted = Object.entries<Check>(checks);
    // The first test also stops a JSON null, on which reading a field would throw.
    if (!given || !wanted.every(([name, check]) => check(given[name]))) return undefined;
    // Copies the wanted fields only, so {"uid":7,"a":1} is read as {uid: 7}; an absent optional
    // field becomes undefined, and defaults in destructuring still apply.
    return Object.fromEntries(wanted.map(([name]) => [name, given[name]])) as Value;
  };
}

export const text = (value: string) => value;

/**
 * Empty text means false, like "0". Undefined is kept for unreadable text, since `applyOperation`
 * drops the operation on undefined but applies it on false.
 */
export const flag = (value: string) => (/^[01]?$/.test(value) ? value === '1' : undefined);

/**
 * Nine digits at most keep the number exact; empty text and "1.5" are not read.
 */
export const whole = (value: string) => (/^-?\d{1,9}$/.test(value) ? Number(value) : undefined);

export const nonZero = (value: string) => (/^(-?\d+)?$/.test(value) ? Number(value) !== 0 : undefined);

/**
 * Compares as text, so "019" is no size.
 */
export const boardSize = (value: string) => BOARD_SIZES.find((size) => String(size) === value);

export function trySwitch(value: string): 'start' | 'restart' | 'end' | undefined {
  if (value === '1') return 'start';
  if (value === '0,1') return 'restart';
  return value === '0,0' || value === '0' ? 'end' : undefined;
}

/**
 * Reads "[3,15]" as x 3, y 15. Whether the point lies on the board isn't tested here.
 */
export function point(value: string): Point | undefined {
  const pair = json(value);
  return Array.isArray(pair) && pair.length === 2 && pair.every(isWhole) ? { x: pair[0], y: pair[1] } : undefined;
}

/** Empty, or a size and a signed number for each point. */
export function estimate(value: string): string | undefined {
  // The count of owners isn't compared with the size here; `refusalOf` does that against the
  // board. "2#" fails, as its one owner is empty.
  const [size, owners = ''] = value.split('#');
  const isOwner = (owner: string) => /^-?\d{1,4}(\.\d{1,20})?$/.test(owner);
  return !value || (/^\d+#[^#]*$/.test(value) && Number(size) > 0 && owners.split(',').every(isOwner))
    ? value
    : undefined;
}

/**
 * Negative coordinates and colour 0 are readable, because `stepOf` turns such a move into a pass.
 */
export const move = fields<Move>({ x: isWhole, y: isWhole, v: (v) => v === 0 || isColour(v) });

export interface MoveColor {
  is_alternate: boolean;
  color: number;
}

export const moveColor = fields<MoveColor>({ is_alternate: isFlag, color: isColour });

export const microphone = fields<{ is_open: boolean }>({ is_open: isFlag });

export const mute = fields<{ uid: number; duration: number }>({ uid: isWhole, duration: isWhole });

export const removal = fields<{ uid: number }>({ uid: isWhole });

export interface LoadOrder extends LoadItem {
  immediatelyLoad?: boolean;
  addToLoadList?: boolean;
}

export const loadOrder = fields<LoadOrder>({
  type: isText,
  data: isText,
  title: isText,
  immediatelyLoad: optional(isFlag),
  addToLoadList: optional(isFlag),
});

/** Without a user it takes the right back. The server adds the colours when it relays. */
export interface RightOrder extends Partial<Right> {
  _is_alternate?: boolean;
  _color?: number;
}

/**
 * The two colour fields must be listed: members read the relayed text with this same reader, which
 * drops unlisted fields.
 */
const rightFields = fields<RightOrder>({
  _uid: optional(isWhole),
  _right: optional(isWhole),
  _param: optional(isWhole),
  _is_alternate: optional(isFlag),
  _color: optional(isColour),
});

export const rightOrder = (value: string) => rightFields(value || '{}');
