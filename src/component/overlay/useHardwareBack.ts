import { useEffect, useEffectEvent } from 'react';
import { onHardwareBack } from './hardwareBack';
import { PortalsManager, useIsInOverlay } from './PortalsManager';

/** The hardware back button does what the visible way on does. `isOn`: false while another screen lies above. */
export function useHardwareBack(goOn: () => void, isOn = true) {
  const press = useEffectEvent(goOn);
  const isInOverlay = useIsInOverlay();
  useEffect(() => {
    if (!isOn) return;
    const listener = onHardwareBack(() => {
      // A screen may come up beneath a dialog; the dialog goes first.
      if (!isInOverlay && PortalsManager.portals.length > 0) return false;
      press();
      return true;
    });
    return () => listener.remove();
  }, [isOn, isInOverlay]);
}
