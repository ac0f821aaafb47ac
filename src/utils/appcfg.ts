import type { RemoteConfig } from '@/school';

/** The remote configuration, and what the app notes beside it. The root screen empties it, the start-up fills it. */
export const Appcfg: RemoteConfig & {
  /** when the app last left the foreground, in seconds */
  forgroundTime?: number;
  /** whether the user has agreed to the terms */
  protocol_default_check?: boolean;
} = {};

/** Readers keep the object itself, so its content is exchanged and never the object. */
export function setAppcfg(next: RemoteConfig) {
  for (const key of Object.keys(Appcfg)) delete Appcfg[key as keyof RemoteConfig];
  Object.assign(Appcfg, next);
}

/** The window in points, renewed by the root layout; `viewScale` turns points into design units. */
export const Getapp = { width: 0, height: 0, scale: 1, fontScale: 1, viewScale: 1 };
