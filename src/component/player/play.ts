import type { VideoPlayer, VideoView } from 'expo-video';

/** Starts a film or lets it go on. */
export function play(player: VideoPlayer, _view: VideoView | null) {
  player.play();
}

/** How far a film has come, in seconds. */
export const loadedTo = (player: VideoPlayer, _view: VideoView | null): number => player.bufferedPosition;

/** The library has released it. */
export function stopLoading(_player: VideoPlayer) {}
