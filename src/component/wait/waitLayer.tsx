import { PortalsManager } from '../overlay';
import { WaitingView } from './WaitingView';

let removeCurrent: (() => void) | undefined;

/** The one wait layer of the app; the latest text replaces the earlier one. */
export function showWaitLayer(tips?: string) {
  removeCurrent?.();
  removeCurrent = PortalsManager.push(<WaitingView tips={tips} />, false, undefined, false);
}

export function removeWaitLayer() {
  removeCurrent?.();
  removeCurrent = undefined;
}
