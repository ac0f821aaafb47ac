import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getStaticFilePath, playAudioParent, playAudioUtil, setSoundSwitch } from './sound';

/** What the app uses of a browser's player. The test plays on it. */
class Player {
  src = '';
  loop = false;
  currentTime = 0;
  onended?: (() => void) | null;
  pause = vi.fn();
  removeAttribute() {}
  load() {}
  constructor() {
    players.push(this);
  }
  async play() {}
}
let players: Player[];

beforeEach(() => {
  players = [];
  vi.useFakeTimers();
  vi.stubGlobal('Audio', Player);
  vi.stubGlobal('document', { removeEventListener() {} });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  setSoundSwitch(() => true);
});

test('sounds are found by their key, however the path begins', () => {
  const pass = getStaticFilePath('assets/x_sound/x_pass.mp3');
  expect(pass).toBeDefined();
  expect(getStaticFilePath('./assets/x_sound/x_pass.mp3')).toBe(pass);
  expect(getStaticFilePath('/assets/x_sound/x_pass.mp3')).toBe('/assets/x_sound/x_pass.mp3');
  expect(getStaticFilePath('../../../assets/x_animate/sound_sd.mp3')).toBeDefined();
  expect(getStaticFilePath('https://cdn/a.mp3')).toBe('https://cdn/a.mp3');
  expect(getStaticFilePath(7)).toBe(7);
});

test('a sound ends once, by itself or stopped', () => {
  const onEnd = vi.fn();
  const stop = playAudioUtil('x_click.mp3', onEnd)!;
  const [click] = players;
  expect(click).toMatchObject({ src: getStaticFilePath('assets/x_sound/x_click.mp3'), loop: false });
  click.onended!();
  stop();
  expect(onEnd.mock.calls).toEqual([[true]]);
  expect(click.pause).toHaveBeenCalledTimes(1);

  const music = playAudioParent('assets/x_sound/x_bgm.mp3', onEnd, true);
  expect(players[1].loop).toBe(true);
  music();
  music();
  expect(onEnd.mock.calls).toEqual([[true], [true]]);
});

test.each([
  ['never comes', () => 0, false, [4, false]],
  ['comes late', (second: number) => Math.max(0, second - 3), false, [60, true]],
  ['is held by a phone call', (second: number) => Math.min(second, 2), false, [6, false]],
  ['is long', (second: number) => second, false, [60, true]],
  ['is music, which may come when it can', () => 0, true, undefined],
])('a sound that %s', (_, position, isLooped, end) => {
  const ends: [number, boolean?][] = [];
  let second = 0;
  playAudioParent('https://school/reading.mp3', (success) => ends.push([second, success]), isLooped);
  const [{ onended }] = players;
  while (++second < 60) {
    players[0].currentTime = position(second);
    vi.advanceTimersByTime(1000);
  }
  // A call has ended, say, and the player goes on.
  if (!isLooped) onended!();
  expect(ends).toEqual(end ? [end] : []);
});

test('an unknown name plays nothing and fails later', () => {
  const onEnd = vi.fn();
  playAudioUtil('assets/x_sound/x_click.mp3', onEnd);
  expect(onEnd).not.toHaveBeenCalled();
  vi.runAllTimers();
  expect(onEnd.mock.calls).toEqual([[false]]);
  expect(players).toEqual([]);
});

test('with sound off a sequence keeps its pace', () => {
  setSoundSwitch(() => false);
  const onEnd = vi.fn();
  expect(playAudioUtil('x_click.mp3', onEnd)).toBeUndefined();
  vi.advanceTimersByTime(1499);
  expect(onEnd).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(onEnd.mock.calls).toEqual([[]]);
  expect(players).toEqual([]);
});
