import type { ImageURISource } from 'react-native';
import { soon } from '../whenIdle';
import { fetchAhead } from './arrivals';

type Pictures = Readonly<Record<string, ImageURISource>> | readonly ImageURISource[];

/** A browser fetches a picture when it first shows: too late where the network may be gone by then. */
export function prefetch(...groups: Pictures[]): void {
  for (const { uri } of groups.flatMap((group) => Object.values(group))) if (uri) soon(() => fetchAhead(uri));
}

export { countArrivals, makeWay } from './turns';
