import { createContext, use } from 'react';
import type { ReactElement } from 'react';
import { ErrorGuard } from '../ErrorGuard';
import { keepDrafts } from './drafts';
import { onHardwareBack } from './hardwareBack';
import type { BackSubscription } from './hardwareBack';
import { addElement } from './OverlayHost';
import type { ElementHandle } from './OverlayHost';
import { noteUncovering } from './uncovering';

interface Portal {
  view: ElementHandle;
  /** the subscription of its hardware-back listener */
  handler: BackSubscription;
  onClosed?: () => void;
  isBox: boolean;
}

const onScreen = () => {};
const CloseContext = createContext(onScreen);

/** For what is shown in an overlay: closes just that overlay, whatever lies above it. */
export const useCloseOverlay = () => use(CloseContext);

export const useIsInOverlay = () => use(CloseContext) !== onScreen;

/** All are gone before the first one's answer is given, whatever that sets off. */
function destroy(...portals: Portal[]) {
  for (const { view, handler } of portals) {
    view.destroy();
    handler.remove();
  }
  if (portals.some(({ isBox }) => isBox)) noteUncovering();
  for (const { onClosed } of portals) onClosed?.();
}

/** The stack of everything that lies above the screens: dialogs, sheets, lists, the wait layer. */
export class PortalsManager {
  /** oldest first */
  static portals: Portal[] = [];

  /**
   * Shows an element above all others and returns what removes it again; a second call does nothing.
   * `closable`: whether hardware back may close it. `onClosed` runs once when it is gone, however it went.
   * `isBox`: false for what no tap can have opened or closed.
   */
  static push(element: ReactElement, closable = true, onClosed?: () => void, isBox = true): () => void {
    const remove = () => {
      const position = PortalsManager.portals.indexOf(portal);
      if (position < 0) return;
      PortalsManager.portals.splice(position, 1);
      destroy(portal);
    };
    const portal: Portal = {
      view: addElement(
        <CloseContext value={remove}>
          <ErrorGuard onError={remove}>{element}</ErrorGuard>
        </CloseContext>,
      ),
      handler: onHardwareBack(() => {
        if (closable) PortalsManager.pop();
        return true;
      }),
      onClosed,
      isBox,
    };
    PortalsManager.portals.push(portal);
    if (isBox) noteUncovering();
    return remove;
  }

  /** Closes the newest. A dialog closes itself with `useCloseOverlay` or its remover instead. */
  static pop() {
    const portal = PortalsManager.portals.pop();
    if (portal) destroy(portal);
  }

  static clear() {
    keepDrafts();
    destroy(...PortalsManager.portals.splice(0));
  }
}
