import { expect, onTestFinished, test, vi } from 'vitest';
import { fakeScreen } from '@/api/wire.fixture';
import { LocalStorage } from './storage';

test('values come back as what they were', async () => {
  for (const value of ['text', '', true, 0, [1, 'a'], { day: { '20240506': '1' } }, null]) {
    await LocalStorage.setItem('key', value);
    expect(await LocalStorage.getItem('key', 'default')).toEqual(value);
  }
  await LocalStorage.removeItem('key');
  expect(await LocalStorage.getItem('key', 'default')).toBe('default');
  expect(await LocalStorage.getItem('key')).toBeUndefined();
});

test('what a full device has no room for is not lost without a word, and the window keeps its login', async () => {
  const shown = fakeScreen();
  const full = () => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  const own = new Map<string, string>();
  vi.stubGlobal('window', {
    localStorage: { getItem: () => null, setItem: full },
    sessionStorage: { getItem: (key: string) => own.get(key) ?? null, setItem: own.set.bind(own) },
  });
  onTestFinished(() => void vi.unstubAllGlobals());
  for (const key of ['sid', 'answers']) await expect(LocalStorage.setItem(key, 'text')).rejects.toThrow('full');
  expect(shown).toEqual(['toast 这台设备存满了,新的记录可能留不住!']);
  expect([await LocalStorage.getItem('sid'), await LocalStorage.getItem('answers')]).toEqual(['text', undefined]);
});
