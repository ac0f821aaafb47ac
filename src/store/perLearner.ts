import type { Reducer } from '@reduxjs/toolkit';
import { KEY_PREFIX, REHYDRATE } from 'redux-persist';
import type { DeviceStore } from '@/platform/deviceStore.types';
import { initLoginAckInfo } from './features/loginAck';
import { getStore } from './registry';
import { catchUp, type Fields, format, parse, sharedStore } from './sharedStore';

interface Owned {
  /** who logged in last; nobody before the first login, and whoever that is finds what is there by then */
  learner?: number;
}

/** For each slice, what `readLearner` does. */
const readers: ((learner: number) => Promise<() => void>)[] = [];

/** Reads what the device keeps of a child. What this gives puts it into the store, in place of the former child's. */
export async function readLearner(learner: number): Promise<() => void> {
  const turns = await Promise.all(readers.map((read) => read(learner)));
  return () => turns.forEach((turn) => turn());
}

/**
 * A device may serve several children. These fields of a slice belong to the child: the device keeps a value for each child,
 * and beside them one for the slice's other fields. In the store they stay until another child logs in.
 */
export function perLearner<State extends object>(
  { name, reducer, getInitialState }: { name: string; reducer: Reducer<State>; getInitialState: () => State },
  fields: readonly (keyof State & string)[],
) {
  type Whole = State & Owned;
  const key = KEY_PREFIX + name;
  const keyOf = (learner: number) => `${key}.${learner}`;
  const isOwn = (field: string) => (fields as readonly string[]).includes(field);
  const ownOf = (all: object): Fields => Object.fromEntries(Object.entries(all).filter(([field]) => isOwn(field)));
  const sharedOf = (all: object): Fields => Object.fromEntries(Object.entries(all).filter(([field]) => !isOwn(field)));

  const perLearnerReducer: Reducer<Whole> = (state, action) => {
    const next: Whole = reducer(state, action);
    if (!initLoginAckInfo.match(action)) return next;
    const learner = action.payload._user_info._id;
    const isOthers = next.learner !== undefined && next.learner !== learner;
    return { ...next, ...(isOthers && ownOf(getInitialState())), learner };
  };

  const storage: DeviceStore = {
    ...sharedStore,
    async getItem() {
      const stored = parse(await sharedStore.getItem(key));
      if (stored.learner === undefined) return format(stored);
      const own = await sharedStore.getItem(keyOf(stored.learner)).catch(() => null);
      return format({ ...sharedOf(stored), ...parse(own) });
    },
    async setItem(_, text) {
      const all = JSON.parse(text);
      if (all.learner === undefined) return sharedStore.setItem(key, text);
      await sharedStore.setItem(keyOf(all.learner), JSON.stringify(ownOf(all)));
      await sharedStore.setItem(key, JSON.stringify(sharedOf(all)));
    },
  };

  readers.push(async (learner) => {
    // What can't be read at the moment begins anew, and is taken in by a later login.
    const asItIs = () => (own: Fields) => own;
    const overShared = await catchUp(key).catch(asItIs);
    const overOwn = await catchUp(keyOf(learner)).catch(asItIs);
    return () => {
      const { dispatch, getState } = getStore();
      const state = (getState() as Fields)[name] as Whole;
      const shared = overShared(sharedOf(state));
      const isOwner = (state.learner ?? shared.learner ?? learner) === learner;
      const own = { ...ownOf(getInitialState()), ...overOwn(isOwner ? ownOf(state) : {}) };
      dispatch({ type: REHYDRATE, key: name, payload: { ...shared, ...own, learner } });
    };
  });

  return { name, reducer: perLearnerReducer, storage };
}
