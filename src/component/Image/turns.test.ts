import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ask, goOn, makeWay, noteAnswer } from './turns';

/** Pictures whose requests are under way, by name, in the order of their beginning. */
let underWay: string[];
const pictures = new Map<string, ReturnType<typeof picture>>();

function picture(name: string, isWanted: boolean) {
  const image = {
    complete: false,
    set src(uri: string) {
      underWay.push(uri);
    },
    removeAttribute: () => void underWay.splice(underWay.indexOf(name), 1),
  };
  return { uri: name, image, isWanted };
}

function askFor(names: string, isWanted = false) {
  for (const name of names) {
    pictures.set(name, picture(name, isWanted));
    ask(pictures.get(name)!);
  }
}

function come(names: string) {
  for (const name of names) {
    underWay.splice(underWay.indexOf(name), 1);
    noteAnswer(pictures.get(name)!);
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('location', new URL('http://school/'));
  underWay = [];
});

afterEach(() => {
  while (underWay.length) come(underWay[0]);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('four come at a time, those on a screen first', () => {
  askFor('abcdef');
  askFor('xyz', true);
  expect(underWay.join('')).toBe('abcd');
  come('ba');
  expect(underWay.join('')).toBe('cdxy');
  // A screen opens that shows one of those fetched ahead.
  pictures.get('f')!.isWanted = true;
  goOn();
  come('cd');
  expect(underWay.join('')).toBe('xyfz');
});

test('on a good line a screen gets its pictures at once, until one takes longer', () => {
  const timing = { encodedBodySize: 20_000, duration: 200 } as PerformanceResourceTiming;
  vi.spyOn(performance, 'getEntriesByName').mockReturnValueOnce([timing]);
  askFor('abcdef');
  come('a');
  askFor('vwxyz', true);
  expect(underWay.join('')).toBe('bcdevwxyz');
  vi.advanceTimersByTime(1000);
  expect(underWay.join('')).toBe('bcde');
  come('b');
  expect(underWay.join('')).toBe('cdev');
});

test('while a film loads, nothing is fetched ahead, and a screen gets its pictures one by one', () => {
  askFor('abcdef');
  const end = makeWay();
  askFor('xy', true);
  come('abcd');
  expect(underWay.join('')).toBe('x');
  come('xy');
  expect(underWay).toEqual([]);
  end();
  expect(underWay.join('')).toBe('ef');
});

test('where none comes any more, those under way are asked for anew, behind the others', () => {
  askFor('abcdef');
  vi.advanceTimersByTime(9000);
  come('a');
  vi.advanceTimersByTime(9000);
  expect(underWay.join('')).toBe('bcde');
  vi.advanceTimersByTime(2000);
  expect(underWay.join('')).toBe('fbcd');
  // A slow line needs longer.
  vi.advanceTimersByTime(19_000);
  expect(underWay.join('')).toBe('fbcd');
  vi.advanceTimersByTime(1000);
  expect(underWay.join('')).toBe('efbc');
});

test("another host's pictures hold up none of the school's", () => {
  for (const name of ['1', '2', '3', '4']) ask(picture(`http://elsewhere/${name}`, true));
  askFor('abcd');
  expect(underWay.slice(4).join('')).toBe('abcd');
  underWay.splice(0, 4);
});
