/**
 * Which pictures a browser has. An element that named one before would stay bare where it can't be fetched. So every address is
 * fetched here first, and again after a failure.
 */
import { statusEvent } from '@/api/conn';
import eventBus from '@/utils/event';
import { watchLine } from './deadLine';
import { ask, type Fetched, goOn, isAnyWanted, noteAnswer } from './turns';

interface Picture extends Fetched {
  /** Held in memory: the browser would ask for some of them again, also without a network. */
  image: HTMLImageElement;
  isHere: boolean;
  isMissed: boolean;
  /** to the next try, and what waits for it */
  pause: number;
  retry?: ReturnType<typeof setTimeout>;
}

/** A picture is missed after this time, though it may still come. */
const LATE_MS = 2000;
/** It doubles with each failure: some pictures are gone for good. */
const FIRST_PAUSE_MS = 1000;

const pictures = new Map<string, Picture>();
const listeners = new Set<(uri: string) => void>();

export const isMissed = (uri?: string): boolean => Boolean(uri && pictures.get(uri)?.isMissed);

/** For good: it is held in memory. */
export const hasCome = (uri: string): boolean => Boolean(pictures.get(uri)?.isHere);

/** Whether all that a screen wants have been answered, and some were. */
export const arePicturesHere = (): boolean => pictures.size > 0 && !isAnyWanted();

/** Tells whenever a picture is missed or has come. Returns the remover. */
export function onArrivals(listener: (uri: string) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** For a screen that shows it. */
export function want(uri: string): void {
  const picture = pictures.get(uri) ?? add(uri);
  if (picture.isWanted) return;
  picture.isWanted = true;
  setTimeout(() => picture.isHere || note(picture, true), LATE_MS);
  goOn();
}

/** For a screen that may show it soon. */
export function fetchAhead(uri: string): void {
  if (!pictures.has(uri)) add(uri);
}

function add(uri: string): Picture {
  const image = new window.Image();
  const picture: Picture = { uri, image, isWanted: false, isHere: false, isMissed: false, pause: FIRST_PAUSE_MS };
  pictures.set(uri, picture);
  image.onload = () => {
    picture.isHere = true;
    note(picture, false);
    noteAnswer(picture);
  };
  image.onerror = () => {
    note(picture, true);
    noteAnswer(picture);
    picture.retry = setTimeout(() => retry(picture), picture.pause);
    picture.pause *= 2;
  };
  ask(picture);
  return picture;
}

function note(picture: Picture, isMissed: boolean): void {
  picture.isMissed = isMissed;
  for (const listener of [...listeners]) listener(picture.uri);
}

function retry(picture: Picture): void {
  clearTimeout(picture.retry);
  picture.retry = undefined;
  ask(picture);
}

function retryAll(): void {
  for (const picture of pictures.values()) {
    if (!picture.retry) continue;
    picture.pause = FIRST_PAUSE_MS;
    retry(picture);
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('online', retryAll);
  eventBus.on(statusEvent, (conn) => conn.isConnected() && retryAll());
  watchLine();
}
