import { useEffect, useEffectEvent } from 'react';
import { isChallengeFinished, nextInnerLevel } from '@/school';
import getStore, { goBack } from '@/store';
import { selectBreakThrough, updateBreakThrough } from '@/store/features/messyState';
import { EVENT_NEXT_DICTIONARY } from '@/utils/constants';
import eventBus from '@/utils/event';
import { showToast } from '@/utils/feedback';
import { startTimer, stopTimer, type TimerHandle } from '@/utils/timers';
import { godtb } from './openInnerLevel';

/** The exercise screen on top closes itself right after it has told of the passed level. */
const SENDER_LEAVES = 0.1;

/** Moves the learner on when an inner level has been passed; `turnTo` shows another outer level. */
export function useLevelAdvance(turnTo: (outer: number) => void) {
  const nextDictionary = useEffectEvent((goesOn: boolean): TimerHandle | undefined => {
    const store = getStore();
    const passed = selectBreakThrough(store.getState());
    const next = nextInnerLevel(passed);
    store.dispatch(updateBreakThrough(next));

    if (isChallengeFinished(next)) {
      showToast('恭喜你,已全部通关');
      goBack();
      return;
    }
    const isNewOuter = next.pointOut !== passed.pointOut;
    if (goesOn) {
      if (isNewOuter) turnTo(next.pointOut);
      godtb(next.pointOut, next.pointInner);
    } else if (isNewOuter) {
      return startTimer(SENDER_LEAVES, () => goBack());
    }
  });

  useEffect(() => {
    let closing: TimerHandle | undefined;
    const unsubscribe = eventBus.on(EVENT_NEXT_DICTIONARY, (goesOn) => {
      closing = nextDictionary(goesOn);
    });
    return () => {
      unsubscribe();
      stopTimer(closing);
    };
  }, []);
}
