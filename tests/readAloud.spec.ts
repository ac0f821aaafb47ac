/*
 * Checks how a browser's own speech reads a game's text aloud when the school offers no voice. A
 * fake speech engine, put into the page before the app loads, logs what is spoken and leaves it to
 * the test to end the reading. Both tests open the same game and look for its first move: one
 * holds it back until the reading ends, the other has no fitting voice and measures the pause
 * instead.
 */
import type { Page } from '@playwright/test';
import { courseOf } from '../src/school';
import { problemSet } from './board';
import { button, goHome, open, text } from './page';
import { expect, test, type Visitors } from './school';

interface Said {
  text: string;
  lang?: string;
}

/** A browser with voices of these languages, which it names after a second, in a school that has none. */
async function withVoices(school: Visitors, languages: string[]): Promise<Page> {
  const { page } = await school.atHome();
  // The real answer passes with one field changed. Route and init script act only on loads that
  // come after them, hence the reload below.
  await page.route(/wqhttps\/appcfg/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), has_voice: false } });
  });
  await page.addInitScript((languages) => {
    class Utterance {
      voice?: { lang: string };
      onend?: () => void;
      constructor(readonly text: string) {}
    }
    const said: Said[] = [];
    const voices = languages.map((lang) => ({ lang, voiceURI: lang, localService: true }));
    const speechSynthesis = {
      getVoices: () => (performance.now() > 1000 ? voices : []),
      speak({ text, voice, onend }: Utterance) {
        if (text) said.push({ text, lang: voice?.lang });
        // The test ends it.
        Object.assign(window, { endReading: onend });
      },
      cancel() {},
    };
    // The browser's own speechSynthesis has no setter, so a plain assignment would not replace it.
    for (const [name, value] of Object.entries({ said, speechSynthesis, SpeechSynthesisUtterance: Utterance }))
      Object.defineProperty(window, name, { value });
  }, languages);
  await page.reload();
  await goHome(page);
  return page;
}

const saidBy = (page: Page) => page.evaluate(() => (window as never as { said: Said[] }).said);

/** A game to watch before it is laid again. */
const record = Array.from({ length: 20 }, (_, lesson) => problemSet(courseOf(lesson + 1).kehou)?.problems ?? [])
  .flat()
  .find(({ _status }) => _status & 4)!;

const watch = async (page: Page) => {
  await open(page, '/pages/exercises/khlx', { eSet: [record], title: '看棋', type: 'kehou', index: '1_1' });
  await expect(text(page, record._content)).toBeVisible();
};
const firstMove = (page: Page) => page.getByText(/^1\.\S/);

test('without a voice at the school the browser reads with its own, and a game to watch waits for it', async ({
  school,
}) => {
  const page = await withVoices(school, ['en-US', 'zh-HK', 'zh-CN']);
  await watch(page);
  // zh-HK comes earlier in the list and is passed over. A single entry also means that the text
  // was read once.
  await expect.poll(() => saidBy(page)).toEqual([{ text: record._content, lang: 'zh-CN' }]);
  await expect(button(page, '读题')).toBeVisible();
  // toBeHidden passes at once, so without this pause a game that starts too early would go
  // unnoticed.
  await page.waitForTimeout(500);
  await expect(firstMove(page)).toBeHidden();
  await page.evaluate(() => (window as never as { endReading(): void }).endReading());
  await expect(firstMove(page)).toBeVisible();
});

test('where no voice speaks Chinese the sign goes, and a game to watch leaves time to read', async ({ school }) => {
  const page = await withVoices(school, ['en-US', 'zh-HK']);
  const opened = Date.now();
  await watch(page);
  await expect(firstMove(page)).toBeVisible();
  // Counted from before the page opens, so the bound is loose: a text of 20 characters must take
  // more than 3000 ms.
  expect(Date.now() - opened).toBeGreaterThan(150 * record._content.length);
  await expect(button(page, '读题')).toBeHidden();
  expect(await saidBy(page)).toEqual([]);
});
