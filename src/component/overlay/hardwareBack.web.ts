/** In a browser, Escape and the browser's own back stand for the hardware back button. */
import type { BackSubscription } from './hardwareBack';

let listeners: { ask: () => boolean }[] = [];

export function onHardwareBack(listener: () => boolean): BackSubscription {
  const entry = { ask: listener };
  listeners.push(entry);
  return {
    remove() {
      listeners = listeners.filter((other) => other !== entry);
    },
  };
}

/** Newest first, until one has taken the press. */
const isTaken = () => [...listeners].reverse().some(({ ask }) => ask());

function followEscape() {
  const onKeyDown = (event: KeyboardEvent) => {
    // An input method's own keys have the code 229. Safari tells of them when the composition has ended.
    const isForApp = event.key === 'Escape' && !event.repeat && !event.isComposing && event.keyCode !== 229;
    if (isForApp && isTaken()) event.preventDefault();
  };
  // Text fields keep their keys to themselves, so the window is asked first.
  window.addEventListener('keydown', onKeyDown, true);
}

/** The first change of the history after the app's own call is the app's, if it comes in this time: a busy page hears late. */
const OWN_MOVE_MS = 5000;

/** The browser tells of its back only when it has gone there: whoever takes the press has it come forward again. */
function followBrowserBack() {
  const { history } = window;
  const go = history.go.bind(history);
  let ownMoveAt = -Infinity;
  let comingForward = false;

  // The router goes back through the history too, after the screen has changed; that is no press.
  history.go = (delta) => {
    ownMoveAt = performance.now();
    go(delta);
  };

  // An entry beneath the first screen: without it, back would leave the page before anybody was asked.
  if (!history.state) {
    history.replaceState({ floor: true }, '');
    history.pushState(null, '');
  }

  // Asked before the router, which follows only what is left to it.
  const onPopState = (event: PopStateEvent) => {
    const own = performance.now() - ownMoveAt < OWN_MOVE_MS;
    ownMoveAt = -Infinity;
    if (comingForward) {
      comingForward = false;
      event.stopImmediatePropagation();
    } else if (!own && isTaken()) {
      comingForward = true;
      event.stopImmediatePropagation();
      go(1);
    } else if (event.state?.floor) {
      event.stopImmediatePropagation();
      go(-1);
    }
  };
  window.addEventListener('popstate', onPopState, true);
}

if (typeof document !== 'undefined') {
  followEscape();
  followBrowserBack();
}
