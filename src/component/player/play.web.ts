import type { VideoPlayer, VideoView } from 'expo-video';

const elementOf = (view: VideoView | null) => view?.nativeRef.current as unknown as HTMLVideoElement | null;

/**
 * Starts a film or lets it go on. Browsers refuse sound before the first tap on a page: the film then stays as it is, and
 * its play button waits for that tap.
 */
export function play(player: VideoPlayer, view: VideoView | null) {
  const film = elementOf(view);
  if (film) film.play().catch(() => undefined);
  else player.play();
}

/** A browser tells of each part of a film that comes, long before it can play any. */
let parts = 0;
globalThis.document?.addEventListener('progress', () => parts++, true);

/**
 * Rises for as long as a film comes. It never counts as standing still (no NaN equals another) where the browser itself
 * holds it back: Safari loads no more than the length before the first tap.
 */
export const loadProgress = (_player: VideoPlayer, view: VideoView | null): number =>
  elementOf(view)?.networkState === HTMLMediaElement.NETWORK_IDLE ? NaN : parts;

/** A browser would go on with a film that has left the page, also where its request hangs, and has six connections. */
export const stopLoading = (player: VideoPlayer) => player.replace(null);
