import { getPlaybacks } from '@/api/live';
import { getRouter } from '@/store';
import { coverWhile, showErrorToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';

/** Opens the films of the past live lessons. */
export async function openPlayback(): Promise<void> {
  const data = await coverWhile(getPlaybacks());
  if (Array.isArray(data)) getRouter()?.push(toMyHref('/pages/skill/playBack', { data }));
  else showErrorToast(data);
}
