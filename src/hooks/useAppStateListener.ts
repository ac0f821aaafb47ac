import { useEffect } from 'react';
import { AppState } from 'react-native';
import type { AppStateStatus } from 'react-native';
import { holdMusic, startMusic, stopMusic } from '@/models/sounds';
import { hideNavigationBarModule } from '@/platform/native';
import { Appcfg } from '@/utils/appcfg';
import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { getSec } from '@/utils/time';

let lastKnown: AppStateStatus = AppState.currentState;
/** Held while the app is out of sight: a screen that closes there starts no music. */
let releaseMusic: ReturnType<typeof holdMusic> | undefined;

function endSilence() {
  releaseMusic?.(false);
  releaseMusic = undefined;
}

function follow(state: AppStateStatus) {
  const hasReturned = lastKnown !== 'active' && state === 'active';
  if (hasReturned) {
    hideNavigationBarModule();
    endSilence();
    startMusic();
  } else {
    releaseMusic ??= holdMusic();
    // When the app was last left. Exercises count their time by the event below.
    Appcfg.forgroundTime = getSec();
  }
  void eventBus.emit(EVENT_APPSTATE, state);
  lastKnown = state;
}

/** Follows the app to the background and back while the calling screen is there; returns the last known state. */
export function useAppStateListener(): AppStateStatus {
  useEffect(() => {
    // Nobody followed the app since the last screen that did.
    lastKnown = AppState.currentState;
    if (lastKnown === 'active') startMusic();
    const subscription = AppState.addEventListener('change', follow);
    return () => {
      subscription.remove();
      endSilence();
      stopMusic();
    };
  }, []);
  return lastKnown;
}
