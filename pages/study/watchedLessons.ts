import { getLearnerId } from '@/models/session';
import { LocalStorage } from '@/platform/storage';

/** The lessons whose film this device has shown to the end, by their problem sets. */
const key = () => `accomplishs${getLearnerId()}`;

async function watchedLessons(): Promise<string[]> {
  const list = await LocalStorage.getItem(key(), []);
  return Array.isArray(list) ? list : [];
}

export const wasWatched = async (id: string) => (await watchedLessons()).includes(id);

export async function rememberWatched(id: string) {
  const list = await watchedLessons();
  if (!list.includes(id)) await LocalStorage.setItem(key(), [...list, id]);
}
