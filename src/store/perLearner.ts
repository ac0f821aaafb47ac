import type { Reducer } from '@reduxjs/toolkit';
import { initLoginAckInfo } from './features/loginAck';

interface Owned<Own> {
  /** who logged in last; nobody where an older version of the app has stored the state */
  learner?: number;
  /** what belongs to the device's other learners, by their ids */
  putAway?: Record<number, Own>;
}

/**
 * A device may serve several children. These fields of a slice belong to the child: they are put away when another one logs
 * in, and come back with their owner. Until then they stay, also while nobody is logged in.
 */
export function perLearner<State extends object, Field extends keyof State>(
  { name, reducer, getInitialState }: { name: string; reducer: Reducer<State>; getInitialState: () => State },
  fields: readonly Field[],
): { name: string; reducer: Reducer<State & Owned<Pick<State, Field>>> } {
  type Own = Pick<State, Field>;
  const ownOf = (state: State) => Object.fromEntries(fields.map((field) => [field, state[field]])) as Own;

  const perLearnerReducer: Reducer<State & Owned<Own>> = (state, action) => {
    const next: State & Owned<Own> = reducer(state, action);
    if (!initLoginAckInfo.match(action)) return next;
    const learner = action.payload._user_info._id;
    if (next.learner === undefined) return { ...next, learner };
    if (next.learner === learner) return next;
    const putAway = { ...next.putAway, [next.learner]: ownOf(next) };
    return { ...next, ...ownOf(getInitialState()), ...putAway[learner], learner, putAway };
  };
  return { name, reducer: perLearnerReducer };
}
