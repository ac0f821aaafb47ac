import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { getSecTs } from '@/utils/time';

/** When the app was away, in Unix seconds; the last span may still be open. */
const away: { from: number; to: number }[] = [];

// For the life of the app: it may come back when the board that saw it leave has gone.
eventBus.on(EVENT_APPSTATE, (state) => {
  const last = away.at(-1);
  const isAway = last?.to === Infinity;
  if (state === 'active' && isAway) last.to = getSecTs();
  else if (state !== 'active' && !isAway) away.push({ from: getSecTs(), to: Infinity });
});

/** The whole seconds since a moment that the app was on the screen. */
export function foregroundSeconds(since: number): number {
  const now = getSecTs();
  const lost = away.reduce((sum, { from, to }) => sum + Math.max(0, Math.min(to, now) - Math.max(from, since)), 0);
  return Math.max(0, Math.floor(now - since - lost));
}
