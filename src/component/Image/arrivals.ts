/**
 * Which pictures a browser has. An element whose picture could not be fetched stays bare until its style changes. So
 * every address is watched here, fetched again, and shown wherever it was missed.
 */
import { statusEvent } from '@/api/conn';
import eventBus from '@/utils/event';
import { soon } from '../whenIdle';
import { watchLine } from './deadLine';

interface Picture {
  uri: string;
  /** Holds the picture in memory: the browser would ask for some of them again, also without a network. */
  image: HTMLImageElement;
  isMissed: boolean;
  /** to the next try */
  pause: number;
  timer?: ReturnType<typeof setTimeout>;
}

/** A picture is missed after this time, though its request may still be answered. */
const LATE_MS = 2000;
/** It doubles with each failure: some pictures are gone for good. */
const FIRST_PAUSE_MS = 1000;

const pictures = new Map<string, Picture>();
const listeners = new Set<() => void>();

export const isMissed = (uri?: string): boolean => Boolean(uri && pictures.get(uri)?.isMissed);

const awaited = () => [...pictures.values()].filter(({ image }) => !image.complete).length;

/** For good: it is held in memory. */
export const hasCome = (uri: string): boolean => Boolean(pictures.get(uri)?.image.naturalWidth);

/** Whether all that were asked for have been answered, and some were. */
export const arePicturesHere = (): boolean => pictures.size > 0 && !awaited();

/** Tells whenever a picture is missed or has come after all. Returns the remover. */
export function onArrivals(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The address of a picture as styles name it; from now on the picture is watched. */
export function addressOf(uri: string): string {
  if (!pictures.has(uri)) watch(uri);
  return `url(${JSON.stringify(uri)})`;
}

function watch(uri: string): void {
  const picture: Picture = { uri, image: new window.Image(), isMissed: false, pause: FIRST_PAUSE_MS };
  pictures.set(uri, picture);
  picture.image.onload = () => note(picture, false);
  picture.image.onerror = () => {
    note(picture, true);
    picture.timer = setTimeout(() => load(picture), picture.pause);
    picture.pause *= 2;
  };
  // Before any element asks for it: they all share this request, and so its fate.
  load(picture);
}

function load(picture: Picture): void {
  picture.image.src = picture.uri;
  clearTimeout(picture.timer);
  picture.timer = setTimeout(() => note(picture, true), LATE_MS);
}

function note(picture: Picture, isMissed: boolean): void {
  clearTimeout(picture.timer);
  if (picture.isMissed === isMissed) return;
  picture.isMissed = isMissed;
  if (!isMissed && arrived.push(picture.uri) === 1) soon(showArrived);
  for (const listener of [...listeners]) listener();
}

let arrived: string[] = [];

/** A style that has changed and changed back has its picture asked for again. One pass serves all that came together. */
function showArrived(): void {
  const uris = arrived;
  arrived = [];
  const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
  const elements = document.querySelectorAll<HTMLElement>('[style*="url("]');
  for (const { style } of [...(rules as CSSStyleRule[]), ...elements]) {
    for (const property of ['background-image', '-webkit-mask-image']) {
      const value = style?.getPropertyValue(property);
      if (!value || !uris.some((uri) => value.includes(uri))) continue;
      style.setProperty(property, 'none');
      style.setProperty(property, value);
    }
  }
}

function fetchMissed(): void {
  for (const picture of pictures.values()) {
    if (!picture.isMissed) continue;
    picture.pause = FIRST_PAUSE_MS;
    load(picture);
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('online', fetchMissed);
  eventBus.on(statusEvent, (conn) => conn.isConnected() && fetchMissed());
  watchLine(awaited);
}
