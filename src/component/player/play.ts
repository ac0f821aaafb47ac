import type { VideoPlayer, VideoView } from 'expo-video';

/** Starts a film or lets it go on. */
export function play(player: VideoPlayer, _view: VideoView | null) {
  player.play();
}

/** Rises for as long as a film comes. */
export const loadProgress = (player: VideoPlayer, _view: VideoView | null): number => player.bufferedPosition;

/** The library has released it. */
export function stopLoading(_player: VideoPlayer) {}
