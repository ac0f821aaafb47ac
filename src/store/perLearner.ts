import type { Reducer } from '@reduxjs/toolkit';
import { initLoginAckInfo } from './features/loginAck';
import { sharedStore } from './otherWindows';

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
) {
  type Own = Pick<State, Field>;
  type Whole = State & Owned<Own>;
  const ownOf = (state: State) => Object.fromEntries(fields.map((field) => [field, state[field]])) as Own;

  /** The state as it is when this learner uses the device; without one it stays. */
  function turnTo(state: Whole, learner?: number): Whole {
    if (learner === undefined || state.learner === learner) return state;
    if (state.learner === undefined) return { ...state, learner };
    const putAway = { ...state.putAway, [state.learner]: ownOf(state) };
    return { ...state, ...ownOf(getInitialState()), ...putAway[learner], learner, putAway };
  }

  const perLearnerReducer: Reducer<Whole> = (state, action) => {
    const next: Whole = reducer(state, action);
    return initLoginAckInfo.match(action) ? turnTo(next, action.payload._user_info._id) : next;
  };
  return { name, reducer: perLearnerReducer, storage: sharedStore(name, turnTo) };
}
