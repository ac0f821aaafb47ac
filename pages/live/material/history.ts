/** The load history: what was last imported or sent, kept on the device. */
import { encodeBase64 } from '@/cipher';
import { File } from '@/platform/files';
import { LocalStorage } from '@/platform/storage';
import { getSec } from '@/utils/time';

export interface HistoryEntry {
  type: string;
  title: string;
  /** an SGF text in base64, a problem's id or a game's */
  data: string;
  time: number;
}

const NAME = 'kuvox/load_history.bat';
/** Of the file; the list in memory is never cut. */
const MOST = 30;

const myReadFile = (path: string) => new Promise<string | false>((resolve) => File.readFile(path, resolve));
const myWriteFile = (path: string, text: string) => new Promise<boolean>((done) => File.writeFile(path, text, done));

const inFile = {
  read: () => myReadFile(File.documentPath + NAME),
  /** The old file stays until the new one is whole. */
  async write(text: string) {
    const path = File.documentPath + NAME;
    if (!(await myWriteFile(`${path}.new`, text))) return false;
    return new Promise<boolean>((resolve) => File.rename(`${path}.new`, path, resolve));
  },
};

const inStorage = {
  read: () => LocalStorage.getItem(NAME, ''),
  write: (text: string) => LocalStorage.setItem(NAME, text).then(() => true),
};

const place = File.supportFile ? inFile : inStorage;

const isEntry = (entry?: Partial<HistoryEntry>): entry is HistoryEntry =>
  [entry?.type, entry?.title, entry?.data].every((text) => typeof text === 'string') && typeof entry?.time === 'number';

async function read(): Promise<HistoryEntry[]> {
  try {
    return JSON.parse((await place.read()) || '[]').filter(isEntry);
  } catch {
    return [];
  }
}

let kept: Promise<HistoryEntry[]> | undefined;
let lastWrite = Promise.resolve(true);

/** Oldest first; read once, at its first use. */
export const get_history_list = () => (kept ??= read());

/** Records an item, unless it has no title; tells whether the history was written. */
export async function add_load_item(type: string, title: string, content: string): Promise<boolean> {
  const list = await get_history_list();
  if (title) {
    const data = type === 'sgf' && content.startsWith('(;') ? encodeBase64(content) : content;
    const earlier = list.findIndex((entry) => entry.data === data);
    if (earlier >= 0) list.splice(earlier, 1);
    list.push({ type, title, data, time: getSec() });
  }
  lastWrite = lastWrite.then(() => place.write(JSON.stringify(list.slice(-MOST)))).catch(() => false);
  return lastWrite;
}
