import type { VideoPlayer } from 'expo-video';

/** What a player tells its owner of the film, in milliseconds. */
export interface PlaybackStatus {
  positionMillis: number;
  durationMillis: number;
  isPlaying: boolean;
  /** true in the one report that tells of the end */
  didJustFinish: boolean;
}

const inMillis = (seconds: number) => (Number.isFinite(seconds) ? Math.round(seconds * 1000) : 0);

export const statusOf = (player: VideoPlayer, isPlaying = player.playing): PlaybackStatus => ({
  positionMillis: inMillis(player.currentTime),
  durationMillis: inMillis(player.duration),
  isPlaying,
  didJustFinish: false,
});

/** How far a film has been played, in whole percent; 0 as long as nobody knows its length. */
export const getVideoProgress = ({ positionMillis, durationMillis }: PlaybackStatus) =>
  durationMillis > 0 ? Math.floor((positionMillis / durationMillis) * 100) : 0;

export function seek(player: VideoPlayer, millis: number) {
  player.currentTime = millis / 1000;
}

export const isAtEnd = ({ duration }: Pick<VideoPlayer, 'duration'>, seconds: number) =>
  duration > 0 && seconds >= duration - 0.05;

/** A film at its end begins anew. */
export function rewindAtEnd(player: VideoPlayer) {
  if (isAtEnd(player, player.currentTime)) player.currentTime = 0;
}

export function setRate(player: VideoPlayer, rate: number) {
  player.playbackRate = rate;
}

export function setMuted(player: VideoPlayer, isMuted: boolean) {
  player.muted = isMuted;
}

/** "1:05" */
export function timeText(millis: number): string {
  const seconds = Math.floor(millis / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
