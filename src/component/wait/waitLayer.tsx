import { liveValue, useLiveValue } from '../liveValue';
import { PortalsManager } from '../overlay';
import { WaitingView } from './WaitingView';

interface Wait {
  tips?: string;
}

/** What the app waits for, in the order in which it began. */
const waits = liveValue<Wait[]>([]);
let removeLayer: (() => void) | undefined;

const WaitLayer = () => <WaitingView tips={useLiveValue(waits).at(-1)?.tips} />;

/** The one wait layer of the app shows the latest text, above whatever has opened since. Returns what ends this wait. */
export function showWaitLayer(tips?: string): () => void {
  const wait = { tips };
  waits.set([...waits.get(), wait]);
  removeLayer?.();
  removeLayer = PortalsManager.push(<WaitLayer />, false, undefined, false);
  return () => goOnWith(waits.get().filter((other) => other !== wait));
}

/** Ends every wait. */
export const removeWaitLayer = () => goOnWith([]);

function goOnWith(left: Wait[]) {
  if (!left.length) removeLayer?.();
  waits.set(left);
}
