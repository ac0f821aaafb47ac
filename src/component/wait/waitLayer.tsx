import eventBus from '@/utils/event';
import { waitsGone } from '@/utils/feedback';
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

/**
 * The one wait layer of the app shows the latest text, above whatever has opened since. Returns what ends this wait, and
 * tells whether it still stood: whatever takes the layer away ends all of them.
 */
export function showWaitLayer(tips?: string): () => boolean {
  const wait = { tips };
  waits.set([...waits.get(), wait]);
  const former = removeLayer;
  const remove = PortalsManager.push(<WaitLayer />, false, () => remove === removeLayer && onGone(), false);
  removeLayer = remove;
  former?.();
  return () => {
    const stood = waits.get().includes(wait);
    waits.set(waits.get().filter((other) => other !== wait));
    if (!waits.get().length) removeLayer?.();
    return stood;
  };
}

/** Takes the layer away, and every wait with it. */
export const removeWaitLayer = () => removeLayer?.();

function onGone() {
  if (!waits.get().length) return;
  waits.set([]);
  void eventBus.emit(waitsGone);
}
