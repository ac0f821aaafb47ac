/** Types as Chinese is typed: letters are composed in the field, and a key puts the word in their place. */
import type { Locator, Page } from '@playwright/test';

export async function inputMethod(page: Page) {
  const tools = await page.context().newCDPSession(page);
  /** A key that the input method takes for itself. Safari tells of the last one when the word is finished already. */
  const press = (key = 'Process') =>
    tools.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', windowsVirtualKeyCode: 229, key });

  async function compose(letters: string) {
    for (let end = 1; end <= letters.length; end++) {
      await press();
      const text = letters.slice(0, end);
      await tools.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end });
    }
  }

  async function type(letters: string, word: string) {
    await compose(letters);
    await press();
    await tools.send('Input.insertText', { text: word });
  }

  return { press, compose, type };
}

/** The same in Firefox, whose fields tell of the word only when the composition has ended. */
export const typeInFirefox = (field: Locator, letters: string, word: string) =>
  field.evaluate(
    async (input: HTMLInputElement, [letters, word]) => {
      const { set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!;
      const steps = { compositionstart: '', input: letters, compositionend: word, change: word };
      for (const [type, text] of Object.entries(steps)) {
        set!.call(input, text);
        input.dispatchEvent(new CompositionEvent(type === 'change' ? 'input' : type, { bubbles: true }));
        // As long as the screen takes to follow.
        await null;
      }
    },
    [letters, word],
  );
