import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { celebrate } from './celebrate';
import { readResult, type ResultParams } from './practiceResult';

const log: string[] = [];

vi.mock('@/models/sounds', () => ({
  playAudio(file: string, onEnd?: () => void) {
    log.push(file.replace(/^x_|\.mp3$/g, ''));
    if (onEnd) setTimeout(onEnd, 1000);
  },
}));

beforeEach(() => {
  log.length = 0;
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

const lesson = { type: 'kehou', show_progress: { newProgress: 1, oldProgress: 0.2 } } as const;

function start(params: Partial<ResultParams>) {
  return celebrate(readResult({ ...lesson, how_star: 1, ...params }), (news) =>
    log.push(...Object.entries(news).map(([what, state]) => `${what}=${state}`)),
  );
}

const pet_decorator = { giftid: 100, number: 2 };
const stars = ['stars=1', 'star_1', 'progress=true'];
const gift = [...stars, 'gift=true', 'gift'];

test.each<[string, Partial<ResultParams>, string[]]>([
  ['no gift, nothing but stars', { succTotal: 10 }, [...stars, 'gift=false']],
  ['80 per cent and a gift', { succTotal: 8, errTotal: 2, pet_decorator }, gift],
  [
    '81 per cent and a gift',
    { succTotal: 81, errTotal: 19, pet_decorator },
    [...gift, 'stamp=true', 'gz', 'showFireworksGif=true', 'showFireworksGif=false'],
  ],
  [
    'a won game',
    { how_star: 3, pet_decorator, from_xiaqi: true },
    ['stars=1', 'star_1', 'stars=2', 'star_1', 'stars=3', 'star_1', 'progress=true', 'gift=true', 'gift'],
  ],
])('%s', async (_, params, expected) => {
  start(params);
  await vi.runAllTimersAsync();
  expect(log).toEqual(expected);
});

test('whoever leaves hears nothing more', async () => {
  const end = start({ how_star: 3, succTotal: 10, pet_decorator });
  await vi.advanceTimersByTimeAsync(800);
  end();
  await vi.runAllTimersAsync();
  expect(log).toEqual(['stars=1', 'star_1', 'stars=2']);
});
