/**
 * The pictures' way to a browser: those on the screen come before those that are only fetched ahead, and on a slow line they take
 * turns. A browser has six connections to a school, and films, sounds and calls must always find one, also where the line has died
 * and every request hangs.
 */
import { onStandstill } from '@/utils/standstill';
import { startTimer } from '@/utils/timers';

export interface Fetched {
  uri: string;
  image: Pick<HTMLImageElement, 'src' | 'complete' | 'removeAttribute'>;
  /** on a screen, and not only fetched ahead */
  isWanted: boolean;
}

const AT_ONCE = 4;
/** Bytes of a picture in each ms: as many come over a good line, or the browser has kept it. */
const QUICK = 60;
/** Seconds; one that takes longer tells of a weak line. */
const MOMENT = 1;
/** Seconds without any picture after which those under way are asked for anew. On a very slow line they need longer. */
const PATIENCE = 10;
const LONGEST_PATIENCE = 40;

let waiting: Fetched[] = [];
const underWay = new Set<Fetched>();
/** Then those on the screen needn't take turns: a busy page would lose time between them. */
let isQuick = false;
let films = 0;
let answers = 0;
let patience = PATIENCE;
let stopWatching: (() => void) | undefined;

const room = () => (films ? 1 : AT_ONCE);

export function ask(picture: Fetched): void {
  // Any other host has connections of its own.
  if (new URL(picture.uri, location.href).origin !== location.origin) picture.image.src = picture.uri;
  else {
    waiting.push(picture);
    goOn();
  }
}

/** It has come, or failed. */
export function noteAnswer(picture: Fetched): void {
  if (!underWay.delete(picture)) return;
  // Measured by the browser, however busy the page is.
  const latest = performance.getEntriesByName(picture.image.src).at(-1) as PerformanceResourceTiming | undefined;
  if (latest && latest.encodedBodySize > QUICK * latest.duration) isQuick = true;
  answers++;
  patience = PATIENCE;
  goOn();
}

export const isAnyWanted = (): boolean => [...waiting, ...underWay].some(({ isWanted }) => isWanted);

/** As long as this rises, a line is slow and not dead. */
export const countArrivals = (): number => answers;

/** A film that loads needs the line more than what is fetched ahead. Returns what ends this. */
export function makeWay(): () => void {
  films++;
  return () => {
    films--;
    goOn();
  };
}

/** To be called whenever a picture may have its turn. */
export function goOn(): void {
  for (;;) {
    const wanted = waiting.find(({ isWanted }) => isWanted);
    const next = wanted ?? (films ? undefined : waiting[0]);
    if (!next || (underWay.size >= room() && !(isQuick && wanted))) break;
    waiting = waiting.filter((other) => other !== next);
    underWay.add(next);
    next.image.src = next.uri;
    startTimer(MOMENT, () => isComing(next) && takeTurns());
  }
  if (underWay.size) stopWatching ??= onStandstill(patience, () => answers, startAnew);
  else stopWatching = void stopWatching?.();
}

const isComing = (picture: Fetched) => underWay.has(picture) && !picture.image.complete;

function takeTurns(): void {
  if (!isQuick) return;
  isQuick = false;
  // The browser has asked for the earliest.
  giveUp([...underWay].filter(isComing).slice(room()));
}

function startAnew(): void {
  stopWatching = undefined;
  patience = Math.min(2 * patience, LONGEST_PATIENCE);
  giveUp([...underWay]);
  goOn();
}

function giveUp(late: Fetched[]): void {
  for (const picture of late) {
    underWay.delete(picture);
    picture.image.removeAttribute('src');
  }
  waiting.push(...late);
}
