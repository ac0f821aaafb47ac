import type { ReactElement } from 'react';
import { PortalsManager } from '@/component/overlay';

/** What closes each dialog of the open room; nothing while there is no room. */
let ofRoom: Set<() => void> | undefined;

/** Opens a dialog that belongs to the room and goes with it; returns what closes it. A late reply opens none. */
export function showDialog(dialog: ReactElement): () => void {
  const open = ofRoom;
  if (!open) return () => {};
  const close = PortalsManager.push(dialog, true, () => open.delete(close));
  open.add(close);
  return close;
}

/** Lets a room show dialogs; returns what closes them and ends that. */
export function allowDialogs(): () => void {
  const open = (ofRoom = new Set<() => void>());
  return () => {
    if (ofRoom === open) ofRoom = undefined;
    [...open].forEach((close) => close());
  };
}
