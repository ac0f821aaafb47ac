import type { OwlLook } from '../art/kit/index.ts';

/** What Dr. Owl does from one moment to another. He may do several things at once. */
export interface Act {
  kind: 'speak' | 'point' | 'think' | 'cheer' | 'sorry';
  from: number;
  until: number;
  words?: string;
}

/** A child reads this many letters in a second, and he speaks as fast. */
export const READING = 4;
/** Seconds in which a wing goes up or down, and how far up, in degrees. */
const LIFT = 0.2;
const POINTING = 70;
const CHEERING = 125;

/** 0 before a moment, 1 when `length` seconds have passed since. */
export const since = (now: number, moment: number, length: number) =>
  Math.round(Math.min(Math.max((now - moment) / length, 0), 1) * 100) / 100;

export function owlAt(time: number, acts: Act[]): OwlLook {
  const now = acts.filter(({ from, until }) => from <= time && time < until);
  const does = (kind: Act['kind']) => now.find((act) => act.kind === kind);
  const lifted = (kind: Act['kind']) =>
    Math.max(
      ...acts.map((act) =>
        act.kind === kind ? Math.min(since(time, act.from, LIFT), 1 - since(time, act.until, LIFT)) : 0,
      ),
    );
  const spoken = does('speak');
  const letters = spoken ? (time - spoken.from) * READING : 0;
  const cheer = CHEERING * lifted('cheer');
  return {
    beak: letters % 1 < 0.5 && /\p{L}/u.test(spoken?.words?.[Math.floor(letters)] ?? '') ? 'open' : 'shut',
    eyes: does('sorry') ? 'sad' : does('cheer') ? 'happy' : does('think') ? 'think' : 'open',
    left: cheer,
    right: Math.max(cheer, POINTING * lifted('point')),
  };
}
