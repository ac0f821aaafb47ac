/**
 * What the device keeps of the store. The windows of a browser share it: each write lays what this window has changed over what
 * is stored by then, so an old window takes nothing from a newer one. And since it reads first, it replaces nothing that
 * can't be read.
 */
import { deviceStore } from '@/platform/deviceStore';
import type { DeviceStore } from '@/platform/deviceStore.types';

/** The fields of a slice by name, or the entries of one of them. */
export type Fields = Record<string, any>;

/**
 * What this window has read or written last, without what others had put there by then. After a read that failed it is what the
 * window has begun with instead: only what changes from then on is worth keeping.
 */
const known = new Map<string, string | null>();

let latest: Promise<unknown> = Promise.resolve();

/** Nothing comes between a read and the write after it. A browser's storage answers at once, a phone's doesn't. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = latest.then(step, step);
  latest = result;
  return result;
}

export const sharedStore: DeviceStore = {
  ...deviceStore,
  getItem: (key) =>
    inTurn(async () => {
      const text = await deviceStore.getItem(key);
      known.set(key, text);
      return text;
    }),
  setItem: (key, text) =>
    inTurn(async () => {
      const before = known.get(key);
      if (before === undefined) known.set(key, text);
      if (before === undefined || before === text) return;
      const stored = await deviceStore.getItem(key);
      await deviceStore.setItem(
        key,
        stored === before ? text : format(merge(parse(before), parse(text), parse(stored))),
      );
      known.set(key, text);
    }),
};

/** Reads what is stored by now. What this gives lays over it what this window has changed since it read or wrote it. */
export const catchUp = (key: string): Promise<(own: Fields) => Fields> =>
  inTurn(async () => {
    const before = known.get(key);
    // In case that it can't be read.
    known.delete(key);
    const stored = await deviceStore.getItem(key);
    known.set(key, stored);
    return (own) => merge(before === undefined ? own : parse(before), own, parse(stored));
  });

// ------------------------------------------------------------------------------------------------------- stored texts

/** Each field is a JSON text of its own. What makes no sense counts as nothing, as it does at the start. */
export function parse(text: string | null): Fields {
  try {
    return mapFields(JSON.parse(text ?? '{}'), (field) => JSON.parse(field));
  } catch {
    return {};
  }
}

export const format = (fields: Fields) => JSON.stringify(mapFields(fields, (field) => JSON.stringify(field)));

const mapFields = (fields: Fields, change: (field: any) => unknown): Fields =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, change(field)]));

// ------------------------------------------------------------------------------------------------------------ changes

const hasFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The question bank's answers to a subject: a digit for each problem, "0" while it is open. A single digit is a setting. */
const isSheet = (value: unknown): value is string => typeof value === 'string' && /^\d{2,}$/.test(value);

/** Lays over `stored` what has changed in `own` since `before`. */
function merge(before: Fields, own: Fields, stored: Fields): Fields {
  const merged = { ...stored };
  for (const [name, value] of Object.entries(own)) {
    const [was, now] = [before[name], stored[name]];
    if (hasFields(value) && hasFields(now)) merged[name] = merge(hasFields(was) ? was : {}, value, now);
    else if (isSheet(value) && isSheet(now)) merged[name] = mergeSheets(isSheet(was) ? was : '', value, now);
    else if (now === undefined || JSON.stringify(value) !== JSON.stringify(was)) merged[name] = value;
  }
  return merged;
}

/** An open problem never takes the place of an answer: a busy window sees late what another one has written. */
const mergeSheets = (before: string, own: string, stored: string) =>
  [...own]
    .map((answer, place) => {
      const other = stored[place] ?? '0';
      return answer === '0' || (other !== '0' && answer === before[place]) ? other : answer;
    })
    .join('');
