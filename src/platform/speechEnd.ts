import { startTimer, stopTimer } from '@/utils/timers';

/**
 * The end of a text that a device reads. Not every device says that it has ended, or that it won't speak: a slow voice is no
 * longer waited for, but may go on.
 */
export function awaitEnd(text: string, onEnd: (success: boolean) => void) {
  let isAwaited = true;
  const forget = () => {
    isAwaited = false;
    stopTimer(patience);
  };
  const end = (success: boolean) => {
    if (!isAwaited) return;
    forget();
    onEnd(success);
  };
  const patience = startTimer(2 + 0.3 * text.length, () => end(false));
  return { end, forget };
}
