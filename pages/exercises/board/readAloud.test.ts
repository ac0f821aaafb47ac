import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeHttp } from '@/api/wire.fixture';
import { genMD5, myBase64Encode } from '@/cipher';
import { playAudio } from '@/models/sounds';
import { File } from '@/platform/files';
import { findSpeech } from '@/platform/speech';
import getStore from '@/store';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { setAppcfg } from '@/utils/appcfg';
import { isReadAloud, newReader } from './readAloud';

/** The sounds that were started, each to be ended by the test. */
let playing: { path: string; end: (success?: boolean) => void; stop: () => void }[] = [];
vi.mock('@/models/sounds', () => ({ playAudio: vi.fn() }));
vi.mock('@/platform/speech', () => ({ findSpeech: vi.fn() }));

/** A device's files; null plays the browser, which has none. */
let files: Map<string, string> | null;
vi.mock('@/platform/files', () => ({
  File: {
    get supportFile() {
      return files !== null;
    },
    documentPath: 'file:///documents/',
    isExits: (path: string, callback: (exists: boolean) => void) => callback(files!.has(path)),
    writeFile(path: string, data: string, callback: () => void) {
      files!.set(path, data);
      callback();
    },
  },
}));

function play(path: string, onEnd?: (success: boolean) => void) {
  const stop = vi.fn();
  playing.push({ path, end: (success = true) => onEnd?.(success), stop });
  return stop;
}

beforeEach(() => {
  playing = [];
  files = new Map();
  vi.mocked(playAudio).mockImplementation(play);
  vi.mocked(findSpeech).mockResolvedValue(undefined);
});

afterEach(() => {
  setAppcfg({});
  getStore().dispatch(updatePersistUserModelState({ readSoundSex: '1', isSoundOn: true }));
});

const mp3 = 'ID3\u00ff\u00fb';
const spoken = { data: myBase64Encode(mp3, true) };

test('a text is fetched once for each voice and then comes from the device', async () => {
  const calls = fakeHttp(spoken);
  const reader = newReader();
  const path = (sex: string) => `${File.documentPath}tm_video/${genMD5('黑先')}_${sex}.mp3`;
  const read = () => reader.playText('黑先', () => {});
  read();
  await expect.poll(() => playing).toHaveLength(1);
  expect([...files!]).toEqual([[path('1'), mp3]]);
  read();
  expect(playing).toHaveLength(2);

  getStore().dispatch(updatePersistUserModelState({ readSoundSex: '0' }));
  read();
  await expect.poll(() => playing).toHaveLength(3);
  expect(playing.map((sound) => sound.path)).toEqual([path('1'), path('1'), path('0')]);
  expect(calls.map(({ json }) => json)).toEqual([
    { txt: '黑先', sex: '1' },
    { txt: '黑先', sex: '0' },
  ]);
});

test('what follows a reading comes once, after its end or when it is stopped for that', async () => {
  fakeHttp(spoken);
  const reader = newReader();
  const heard: string[] = [];
  const listen = (name: string) => () => void heard.push(name);

  reader.playText('一', listen('ended'));
  await expect.poll(() => playing).toHaveLength(1);
  playing[0].end();
  expect(reader.cancelPlayText(true)).toBe(false);

  reader.playText('一', listen('replaced'));
  reader.playText('一', listen('stopped'));
  expect(playing[1].stop).toHaveBeenCalled();
  expect([reader.cancelPlayText(true), reader.cancelPlayText(true)]).toEqual([true, false]);
  playing[2].end();

  reader.playText('一', listen('dropped'));
  reader.cancelPlayText(false);
  playing[3].end(false);
  expect(heard).toEqual(['ended', 'stopped']);
});

test('a reading stopped while its voice is still on the way is never heard', async () => {
  const calls = fakeHttp(spoken);
  const reader = newReader();
  reader.playText('一', () => {});
  reader.cancelPlayText(false);
  await expect.poll(() => files!.size).toBe(1);
  expect([calls.length, playing.length]).toEqual([1, 0]);
});

test('a browser streams the text, whatever signs are in it', () => {
  files = null;
  newReader().playText('A&B，哪里？', () => {});
  const address = new URL(playing[0].path);
  expect(Object.fromEntries(address.searchParams)).toEqual({ txt: 'A&B，哪里？', bd: '1', sex: '1' });
});

const deviceVoice = () =>
  vi.mocked(findSpeech).mockResolvedValue((text, pitch, onEnd) => play(`${text} at ${pitch}`, onEnd));

test('a school without a voice is not asked for one: the device reads, in a pitch for each choice', async () => {
  setAppcfg({ has_voice: false });
  expect(await isReadAloud()).toBe(false);
  deviceVoice();
  expect(await isReadAloud()).toBe(true);
  const calls = fakeHttp(spoken);
  const after = vi.fn();
  newReader().playText('黑先', after);
  await expect.poll(() => playing).toHaveLength(1);
  getStore().dispatch(updatePersistUserModelState({ readSoundSex: '0' }));
  newReader().playText('黑先', () => {});
  await expect.poll(() => playing).toHaveLength(2);
  expect([playing.map(({ path }) => path), calls.length]).toEqual([['黑先 at 1.1', '黑先 at 0.7'], 0]);
  expect(after).not.toHaveBeenCalled();
  playing[0].end();
  expect(after).toHaveBeenCalledOnce();
});

test('the device also steps in for a school that is too busy', async () => {
  fakeHttp({ errcode: 15, errmsg: '暂时不能朗读' });
  deviceVoice();
  newReader().playText('黑先', () => {});
  await expect.poll(() => playing.map(({ path }) => path)).toEqual(['黑先 at 1.1']);
});

test('a voice that is given up late has left the learner the time to read', async () => {
  vi.useFakeTimers();
  try {
    setAppcfg({ has_voice: false });
    deviceVoice();
    const after = vi.fn();
    newReader().playText('黑先，怎样吃白棋？？', after);
    await vi.advanceTimersByTimeAsync(1500);
    playing[0].end(false);
    await vi.advanceTimersByTimeAsync(499);
    expect(after).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(after).toHaveBeenCalledOnce();
  } finally {
    vi.useRealTimers();
  }
});

test.each([
  ['no voice at all', { has_voice: false }, true, true, 2000],
  ['a text that was read before', { has_voice: false }, true, false, 0],
  ['sound off', {}, false, true, 2000],
])('%s: what follows waits for a silent reader', async (_, config, isSoundOn, pauses, ms) => {
  vi.useFakeTimers();
  try {
    setAppcfg(config);
    getStore().dispatch(updatePersistUserModelState({ isSoundOn }));
    const after = vi.fn();
    newReader().playText('黑先，怎样吃白棋？？', after, pauses);
    await vi.advanceTimersByTimeAsync(Math.max(0, ms - 1));
    expect(after).toHaveBeenCalledTimes(ms ? 0 : 1);
    await vi.advanceTimersByTimeAsync(1);
    expect([after.mock.calls.length, playing.length]).toEqual([1, 0]);
  } finally {
    vi.useRealTimers();
  }
});
