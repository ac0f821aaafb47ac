/** Everything that classes lay over the screen is opened here, so that all of it gives way to a game. */
import type { ReactElement } from 'react';
import { PortalsManager, Wrap } from '@/component/overlay';
import { PacketType } from '@/protocol';
import eventBus from '@/utils/event';
import { type BoxOptions, showAskBoxTs } from '@/utils/feedback';

const CLOSE_ALL = 'class.dialogs.close';

export const closeClassDialogs = () => void eventBus.emit(CLOSE_ALL);

/** `open` returns its overlay's remover, and tells when the overlay is gone. */
function untilGame(open: (onClosed: () => void) => (() => void) | void): () => void {
  const close = () => remove?.();
  // A player who sits at a desk of another class is sent into the room without a notice on this screen.
  const listeners = [CLOSE_ALL, PacketType.wq_enter_room_ack].map((event) => eventBus.on(event, close));
  const remove = open(() => listeners.forEach((stop) => stop()));
  return close;
}

export const pushClassOverlay = (overlay: ReactElement) =>
  untilGame((onClosed) => PortalsManager.push(overlay, true, onClosed));

export const showClassDialog = (dialog: ReactElement) => pushClassOverlay(<Wrap>{dialog}</Wrap>);

/** A question; or, by `show`, another box. */
export function showClassBox(options: BoxOptions, onConfirm?: () => unknown, show = showAskBoxTs): void {
  untilGame((onDismiss) => {
    const callback = (isConfirmed: boolean) => {
      onDismiss();
      if (isConfirmed) onConfirm?.();
    };
    return show({ ...options, callback, onDismiss });
  });
}
