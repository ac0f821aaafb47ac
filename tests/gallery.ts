import type { Page } from '@playwright/test';
import { open } from './page';
import type { Visitors } from './school';

export const GALLERY = '/pages/dev/gallery';

/** The developers' page on which boxes, the wait layer and touches can be tried over each other. */
export async function atGallery(school: Visitors, viewport?: { width: number; height: number }): Promise<Page> {
  const { page } = await school.atHome({ viewport });
  await open(page, GALLERY);
  return page;
}
