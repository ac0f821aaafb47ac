import { useEffect, useEffectEvent } from 'react';
import { course_idx, event_course_progress_change, getClipListData, getStudyInfo, playCourseDtb } from '@/models/user';
import { parseStage } from '@/school';
import { EVENT_GO_VIDEO, EVENT_JUMT_COURESE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { startTimer, stopTimer, type TimerHandle } from '@/utils/timers';
import { openStage } from './openStage';

/** The exercise screens ask for the stage that follows theirs. */
function goOn(stage?: string) {
  if (!stage) return;
  const { lesson, stage: number } = parseStage(stage);
  if (number >= 1) return void playCourseDtb(stage);
  const video = getClipListData()[course_idx[lesson] - 1];
  if (video) openStage(video, video.name);
}

/** What the rest of the app tells the path. */
export function useCourseEvents(scrollToLesson: (lesson: number) => void) {
  const scroll = useEffectEvent(scrollToLesson);
  useEffect(() => {
    let timer: TimerHandle | undefined;
    const scrollSoon = (delay: number, lesson: () => number) => {
      stopTimer(timer);
      timer = startTimer(delay, () => scroll(lesson()));
    };
    const removers = [
      eventBus.on(event_course_progress_change, (changes) => {
        if (changes[0]?.index && !changes[0].noScrollTo) scrollSoon(0.5, () => getStudyInfo().index);
      }),
      eventBus.on(EVENT_JUMT_COURESE, (lesson) => {
        if (lesson) scrollSoon(0, () => lesson);
      }),
      eventBus.on(EVENT_GO_VIDEO, goOn),
    ];
    return () => {
      stopTimer(timer);
      removers.forEach((remove) => remove());
    };
  }, []);
}
