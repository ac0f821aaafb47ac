import sharp from 'sharp';
import config from '../playwright.config';
import { button, text } from './page';
import { expect, test } from './school';

const { args = [], ...launchOptions } = config.use?.launchOptions ?? {};
test.use({
  launchOptions: { ...launchOptions, args: [...args, '--blink-settings=forceDarkModeEnabled=true'] },
  colorScheme: 'dark',
});

test('where a browser darkens pages in the evening, black stones stay black and white ones white', async ({
  school,
}) => {
  const { page } = await school.atHome();
  await button(page, '题库大全').click();
  await text(page, '围棋起源').click();
  const brightness = async (colour: string) => {
    const stone = page.getByTestId(new RegExp(`^${colour} `)).locator('visible=true');
    const { channels } = await sharp(await stone.first().screenshot()).stats();
    return channels[0].mean;
  };
  await expect.poll(async () => (await brightness('white')) - (await brightness('black'))).toBeGreaterThan(80);
});
