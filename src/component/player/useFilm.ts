import { useEventListener } from 'expo';
import { useVideoPlayer } from 'expo-video';
import type { PlayerError, StatusChangeEventPayload, VideoView } from 'expo-video';
import { useIsFocused } from 'expo-router';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { onStandstill } from '@/utils/standstill';
import { schedule, unSchedule } from '@/utils/timers';
import { countArrivals, makeWay } from '../Image';
import { isAtEnd, type PlaybackStatus, rewindAtEnd, seek, statusOf } from './film';
import { loadProgress, play, stopLoading } from './play';

export interface FilmReports {
  /** when the film can be played for the first time */
  onLoad?: () => void;
  onPlaybackStatusUpdate?: (status: PlaybackStatus) => void;
  /** Returns what takes the complaint back, should the film come after all. */
  onError?: (error: PlayerError) => (() => void) | void;
}

/** Seconds between two reports of a film that plays. */
const REPORT_PACE = 0.25;

/** Seconds in which nothing comes of a film that loads, nor of the pictures beside it: then it has failed. */
const PATIENCE = 15;

/** One film from its loading to its end, shown in `view`; it starts by itself. */
export function useFilm(uri: string, view: RefObject<VideoView | null>, reports: FilmReports) {
  const player = useVideoPlayer(uri);
  const hasLoaded = useRef(false);
  const hasEnded = useRef(false);
  const takeBack = useRef<(() => void) | void>(undefined);
  const [phase, setPhase] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [status, setStatus] = useState<PlaybackStatus>(() => statusOf(player, false));
  const { isPlaying, positionMillis, durationMillis } = status;

  const report = (next: PlaybackStatus) => {
    setStatus(next);
    reports.onPlaybackStatusUpdate?.(next);
  };

  /** Once for each time that the film gets there. */
  const reportEnd = (last: PlaybackStatus) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    report({ ...last, isPlaying: false, didJustFinish: true });
  };

  const onStatus = ({ status: state, error }: Pick<StatusChangeEventPayload, 'status' | 'error'>) => {
    if (state === 'error') {
      // Its request may fail after it was given up.
      if (phase === 'failed') return;
      setPhase('failed');
      takeBack.current = reports.onError?.(error ?? { message: '' });
    } else if (state === 'readyToPlay') {
      setPhase('ready');
      takeBack.current?.();
      if (hasLoaded.current) return;
      hasLoaded.current = true;
      report(statusOf(player));
      play(player, view.current);
      reports.onLoad?.();
    } else if (state === 'loading' && !isAtEnd(player, player.currentTime)) {
      // At its end a film has nothing left to load, which iOS calls loading too.
      setPhase('loading');
    }
  };
  useEventListener(player, 'statusChange', onStatus);
  const catchUp = useEffectEvent(() => onStatus(player));
  // eslint-disable-next-line react-hooks/set-state-in-effect -- a quick film is ready before anybody listens
  useEffect(() => catchUp(), [player]);

  const giveUp = useEffectEvent(() => onStatus({ status: 'error' }));
  useEffect(() => {
    if (phase !== 'loading') return;
    const letOthersOn = makeWay();
    const position = () => loadProgress(player, view.current) + countArrivals();
    const forget = onStandstill(PATIENCE, position, () => giveUp());
    return () => {
      letOthersOn();
      forget();
    };
  }, [phase, player, view]);
  useEffect(() => () => stopLoading(player), [player]);

  useEventListener(player, 'playingChange', (change) => report(statusOf(player, change.isPlaying)));
  useEventListener(player, 'playToEnd', () => {
    // Safari still calls it loading when a film was drawn to its end.
    setPhase('ready');
    reportEnd(statusOf(player));
  });

  const reportNow = useEffectEvent(() => report(statusOf(player)));
  useEffect(() => {
    if (!isPlaying) return;
    const pace = schedule(REPORT_PACE, () => reportNow());
    return () => unSchedule(pace);
  }, [isPlaying]);

  // Another screen may open over the film by itself: a game begins, say.
  const isSeen = useIsFocused();
  useEffect(() => {
    if (!isSeen && isPlaying) player.pause();
  }, [isSeen, isPlaying, player]);

  return {
    player,
    phase,
    status,
    isOver: isAtEnd({ duration: durationMillis / 1000 }, positionMillis / 1000),
    play() {
      rewindAtEnd(player);
      hasEnded.current = false;
      play(player, view.current);
    },
    pause: () => player.pause(),
    seek(millis: number) {
      seek(player, millis);
      hasEnded.current = false;
      const next = { ...statusOf(player), positionMillis: millis };
      // Not every player tells that a paused film was drawn to its end.
      if (isAtEnd(player, millis / 1000)) reportEnd(next);
      else report(next);
    },
  };
}

export type Film = ReturnType<typeof useFilm>;
