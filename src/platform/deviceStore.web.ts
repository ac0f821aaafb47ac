import { tellingWhenFull } from './fullStorage';

/** In Node, and where the browser forbids storage, values live as long as the page. */
const memory = new Map<string, string>();

function browserStorage(name: 'localStorage' | 'sessionStorage' = 'localStorage'): Storage | undefined {
  try {
    return globalThis.window?.[name];
  } catch {
    return undefined;
  }
}

/** Siblings use two windows: each remembers its own login ticket over a reload, and a new one takes the latest. */
const OWN = ['sid'];
const ownStorage = (key: string) => (OWN.includes(key) ? browserStorage('sessionStorage') : undefined);

export const deviceStore = tellingWhenFull({
  async getItem(key) {
    const storage = browserStorage();
    return ownStorage(key)?.getItem(key) ?? (storage ? storage.getItem(key) : (memory.get(key) ?? null));
  },
  async setItem(key, value) {
    // The window's own has room also where that of all is full.
    ownStorage(key)?.setItem(key, value);
    const storage = browserStorage();
    if (storage) storage.setItem(key, value);
    else memory.set(key, value);
  },
  async removeItem(key) {
    const storage = browserStorage();
    const own = ownStorage(key)?.getItem(key);
    ownStorage(key)?.removeItem(key);
    // What another window has put there since stays.
    if (!own || own === storage?.getItem(key)) storage?.removeItem(key);
    memory.delete(key);
  },
});
