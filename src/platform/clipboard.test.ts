import { afterEach, expect, test, vi } from 'vitest';
import { copyToClipboard, getFromClipboard } from './clipboard';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['', ''],
  [undefined, undefined],
])(
  'a browser whose clipboard reads as %j gives that, until the app has copied something itself',
  async (read, seen) => {
    const readText = async () => read ?? Promise.reject(new Error('no leave'));
    vi.stubGlobal('navigator', { clipboard: { readText, writeText: async () => {} } });
    await copyToClipboard('');
    expect(await getFromClipboard()).toBe(seen);
    await copyToClipboard('own');
    expect(await getFromClipboard()).toBe(read ?? 'own');
  },
);
