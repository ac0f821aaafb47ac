/** The pictures of all screens. */
export { AnimatedImage } from './AnimatedImage';
export { Ground } from './Ground';
export { Image, type PictureProps } from './Image';
export { ImageBackground } from './ImageBackground';
export { countArrivals, makeWay, prefetch } from './prefetch';
export { useIsMissed } from './useIsMissed';
