import type { ReactElement } from 'react';
import { PortalsManager } from '@/component/overlay';

const open = new Set<() => void>();

/** Opens a dialog that belongs to the room and goes with it; returns what closes it. */
export function showDialog(dialog: ReactElement): () => void {
  const close = PortalsManager.push(dialog, true, () => open.delete(close));
  open.add(close);
  return close;
}

export const closeDialogs = () => [...open].forEach((close) => close());
