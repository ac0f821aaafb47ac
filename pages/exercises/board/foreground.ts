import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';

/** This clock mostly stands still while the device sleeps. The school's time is set on by the whole night at the next login. */
const secondsNow = () => performance.now() / 1000;

/** The seconds in the background so far, and when the app has gone there again. */
let away = 0;
let left: number | undefined;

/** Only differences mean something: the seconds that the app was on the screen. */
export const secondsOnScreen = () => (left ?? secondsNow()) - away;

// For the life of the app: it may come back when the board that saw it leave has gone.
eventBus.on(EVENT_APPSTATE, (state) => {
  if (state !== 'active') {
    left ??= secondsNow();
  } else if (left !== undefined) {
    away += secondsNow() - left;
    left = undefined;
  }
});
