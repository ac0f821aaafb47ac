export { getVideoProgress, type PlaybackStatus } from './film';
export { FilmTitle } from './FilmTitle';
export { useSilence } from './useSilence';
export { type PlayerHandle, VideoPlayer, type VideoPlayerProps } from './VideoPlayer';
