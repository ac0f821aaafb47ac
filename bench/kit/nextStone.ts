import type { Page } from '@playwright/test';

/** Starts to watch; what it returns gives the ms from the next such event of a finger until a new stone is laid out. */
export async function nextStone(page: Page, event: 'pointerdown' | 'pointerup'): Promise<() => Promise<number>> {
  const watch = await page.evaluateHandle(`({ ms: new Promise((resolve) => addEventListener('${event}', () => {
    const start = performance.now();
    const watcher = new MutationObserver((changes) => {
      const isStone = (node) => /^(black|white) /.test(node.dataset?.testid ?? '');
      if (!changes.some(({ addedNodes }) => [...addedNodes].some(isStone))) return;
      watcher.disconnect();
      document.body.offsetHeight;
      resolve(performance.now() - start);
    });
    watcher.observe(document.body, { childList: true, subtree: true });
  }, { capture: true, once: true })) })`);
  return () => watch.evaluate((waiting) => (waiting as { ms: Promise<number> }).ms);
}
