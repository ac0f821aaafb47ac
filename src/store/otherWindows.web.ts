/**
 * The windows of a browser share what the device keeps. Each writes only what it has changed itself, into what is stored by
 * then: so an old window takes nothing from a newer one, and no child anything from another. A browser's storage answers at
 * once, so nothing comes between a read and the write after it.
 */
import { KEY_PREFIX, REHYDRATE } from 'redux-persist';
import { deviceStore } from '@/platform/deviceStore';
import type { CatchUp, Fields, SharedStore } from './otherWindows.types';
import { getStore } from './registry';

const slices: CatchUp[] = [];

export const catchUp: CatchUp = async () => {
  await Promise.all(slices.map((catchUpSlice) => catchUpSlice()));
};

export const sharedStore: SharedStore = (slice, turnTo) => {
  /** what this window has read or written last, without what others had put there by then */
  let last: string | null = null;

  function withChanges(own: Fields, stored: string | null): Fields {
    const [before, now] = [last, stored].map((text) => turnTo(parse(text), own.learner) as Fields);
    return merge(before, own, now);
  }

  slices.push(async () => {
    const stored = await deviceStore.getItem(KEY_PREFIX + slice);
    if (stored === last) return;
    const { dispatch, getState } = getStore();
    const payload = withChanges((getState() as Fields)[slice] as Fields, stored);
    last = stored;
    dispatch({ type: REHYDRATE, key: slice, payload });
  });

  return {
    ...deviceStore,
    async getItem(key) {
      return (last = await deviceStore.getItem(key));
    },
    async setItem(key, text) {
      const stored = await deviceStore.getItem(key);
      await deviceStore.setItem(key, stored === last ? text : format(withChanges(parse(text), stored)));
      last = text;
    },
  };
};

// ------------------------------------------------------------------------------------------------------- stored texts

/** Each field is a JSON text of its own. What can't be read counts as nothing, as it does at the start. */
function parse(text: string | null): Fields {
  try {
    return mapFields(JSON.parse(text ?? '{}'), (field) => JSON.parse(field as string));
  } catch {
    return {};
  }
}

const format = (fields: Fields) => JSON.stringify(mapFields(fields, (field) => JSON.stringify(field)));

const mapFields = (fields: Fields, change: (field: unknown) => unknown): Fields =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, change(field)]));

// ------------------------------------------------------------------------------------------------------------ changes

const hasFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The question bank's answers to a subject: a digit for each problem, "0" while it is open. */
const isSheet = (value: unknown): value is string => typeof value === 'string' && /^\d+$/.test(value);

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

const mergeSheets = (before: string, own: string, stored: string) =>
  [...own].map((answer, place) => (answer === (before[place] ?? '0') ? (stored[place] ?? answer) : answer)).join('');
