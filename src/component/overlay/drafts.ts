import { useEffect, useEffectEvent, useState } from 'react';
import { ownUser } from '@/api/session';

/** By their writer and name, for as long as the app runs. */
const kept = new Map<string | undefined, unknown>();
const open = new Set<() => void>();

/** The app is about to take all overlays away. */
export const keepDrafts = () => open.forEach((keep) => keep());

/**
 * What somebody writes in an overlay. Closing the overlay gives it up. But what the app takes away, or the school doesn't
 * take, stands there again when the overlay next opens: `settle` says whether the text was taken, whenever that is known.
 * Without a name nothing is kept.
 */
export function useDraft<Text>(name: string | undefined, initial: Text) {
  const [key] = useState(() => name && `${ownUser()._id} ${name}`);
  const [text, setText] = useState(() => (kept.has(key) ? (kept.get(key) as Text) : initial));

  function settle(isTaken: boolean) {
    if (!isTaken && key) kept.set(key, text);
    // A late answer takes no newer text away.
    else if (kept.get(key) === text) kept.delete(key);
  }
  const keep = useEffectEvent(() => settle(false));
  useEffect(() => {
    kept.delete(key);
    const note = () => keep();
    open.add(note);
    return () => void open.delete(note);
  }, [key]);

  return [text, setText, settle] as const;
}
