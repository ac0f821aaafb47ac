import { now } from './clock';

/** A screen's arguments travel as one JSON text in the route parameter "json". */
export interface RouteTarget {
  pathname: string;
  params: { json: string };
}

/** Longer texts make addresses that browsers and their histories cut. */
const LONGEST = 1500;
/** The arguments that stay in memory, oldest first; so many screens are never open at once. */
const KEPT = 50;
const kept = new Map<string, string>();
/** A key in the browser's history must not find another screen's arguments after a reload. */
let lastKey = now();

/** Arguments are missing, as those kept in memory are after a reload: the root layout takes the user home. */
export class RouteParamsGone extends Error {
  override name = 'RouteParamsGone';
}

/** Large arguments, and those marked `secret` (passwords, voice tokens), stay in memory under a short key. */
export function toMyHref(pathname: string, params: object, secret = false): RouteTarget {
  const text = JSON.stringify(params);
  const encoded = encodeURIComponent(text);
  if (!secret && encoded.length <= LONGEST) return { pathname, params: { json: encoded } };

  const key = `kept${++lastKey}`;
  kept.set(key, text);
  if (kept.size > KEPT) kept.delete(kept.keys().next().value!);
  return { pathname, params: { json: key } };
}

/** For what is over when its screen closes: a browser's forward button finds no arguments there, and leads home. */
export const forgetMyParams = (json = ''): void => void kept.delete(json);

/** Another learner has come, who finds none of the former one's screens there. */
export const forgetAllParams = (): void => kept.clear();

/** Takes what the router hands over, decoded or not. Plain parameters pass unchanged. */
export function parseMyParams<T = Record<string, any>>(params: object): T {
  const { json } = params as { json?: string };
  if (!json) return params as T;
  if (/^kept\d+$/.test(json)) {
    const text = kept.get(json);
    if (text === undefined) throw new RouteParamsGone(json);
    return JSON.parse(text);
  }
  try {
    return JSON.parse(json);
  } catch {
    return JSON.parse(decodeURIComponent(json));
  }
}

/** For a screen that is nothing without its arguments: its bare address leads home. */
export function requireMyParams<T = Record<string, any>>(params: object): T {
  if (!(params as { json?: string }).json) throw new RouteParamsGone();
  return parseMyParams<T>(params);
}
