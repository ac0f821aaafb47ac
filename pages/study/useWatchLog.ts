import { useEffect, useEffectEvent, useRef } from 'react';
import { log } from '@/api/log';
import { getVideoProgress, type PlaybackStatus } from '@/component/player';
import { getUid } from '@/models/user';
import { beginStretch, endStretch, isWorthTelling, notWatched } from './watchTime';

/** No film is watched while the device sleeps, and this clock mostly stands still then. */
const secondsNow = () => Math.floor(performance.now() / 1000);

/** Counts the time in which a lesson's film plays and tells the school of it, at the latest when the page closes. */
export function useWatchLog(lesson: number, address: string) {
  const time = useRef(notWatched);
  const percent = useRef(0);

  const finish = () => {
    time.current = endStretch(time.current, secondsNow());
    if (!isWorthTelling(time.current, percent.current)) return;
    const { seconds } = time.current;
    log('video', `uid=${getUid()}|vid=${lesson}|secs=${seconds}|progress=${percent.current}`);
    time.current = notWatched;
  };

  const finishAtLast = useEffectEvent(finish);
  useEffect(() => {
    log('open', `view=VideoStudy|uid=${getUid()}`);
    return () => finishAtLast();
  }, []);
  useEffect(() => {
    // The other version of the film has to load first, and nobody watches that.
    return () => {
      time.current = endStretch(time.current, secondsNow());
    };
  }, [address]);

  return {
    follow(status: PlaybackStatus) {
      percent.current = getVideoProgress(status);
      time.current = (status.isPlaying ? beginStretch : endStretch)(time.current, secondsNow());
    },
    finish,
    fail(message: string) {
      log('errvideo', `uid=${getUid()}|vid=${lesson}|progress=${percent.current}|err=${message}`);
      finish();
    },
  };
}
