import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeHttp } from '@/api/wire.fixture';
import { genMD5, myBase64Encode } from '@/cipher';
import { playAudio } from '@/models/sounds';
import { File } from '@/platform/files';
import getStore from '@/store';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { newReader } from './readAloud';

/** The sounds that were started, each to be ended by the test. */
let playing: { path: string; end: () => void; stop: () => void }[] = [];
vi.mock('@/models/sounds', () => ({ playAudio: vi.fn() }));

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

beforeEach(() => {
  playing = [];
  files = new Map();
  vi.mocked(playAudio).mockImplementation((path, onEnd) => {
    const stop = vi.fn();
    playing.push({ path, end: () => onEnd?.(true), stop });
    return stop;
  });
});

afterEach(() => void getStore().dispatch(updatePersistUserModelState({ readSoundSex: '1' })));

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

test('what follows a reading comes once: after its end, when it is stopped for that, or when there is no voice', async () => {
  fakeHttp(spoken, 500);
  const reader = newReader();
  const heard: unknown[] = [];
  const listen = (name: string) => (cancelled: boolean, start: boolean) => void heard.push([name, cancelled, start]);

  reader.playText('一', listen('ended'), false);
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

  reader.playText('二', listen('silent'));
  await expect.poll(() => heard).toHaveLength(3);
  expect(heard).toEqual([
    ['ended', false, false],
    ['stopped', true, true],
    ['silent', false, true],
  ]);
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
