import { useSyncExternalStore } from 'react';
import type { ImageSourcePropType, ImageURISource } from 'react-native';
import { isMissed, onArrivals } from './arrivals';

export const useIsMissed = (picture: ImageSourcePropType) =>
  useSyncExternalStore(onArrivals, () => isMissed((picture as ImageURISource).uri));
