import { open, text } from '../tests/page';
import { atHome, framesText, framesWhileScrolling, slowDown, withSchool } from './kit';

const GAMES = 60;
/** The window's column in which both lists lie. */
const MIDDLE = 600;

/** How smoothly a child's past games and the gift shop scroll, in a browser slowed down four times. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => {
    const { accounts, games } = stand.school;
    const { uid } = accounts.create({ coin: 8000 });
    const others = Array.from({ length: 12 }, (_, i) => accounts.create({ photo: `local://${i}` }).uid);
    for (let game = 0; game < GAMES; game++) {
      games.start(uid, others[game % others.length], '');
      games.finish(games.tableOf(uid)!, 'draw');
    }
    const page = await atHome(stand, uid);
    await slowDown(page);
    const scrolled = async (address: string, first: string) => {
      await open(page, address);
      await text(page, first).first().waitFor();
      await page.waitForTimeout(2000);
      return framesText(await framesWhileScrolling(page, MIDDLE, 8));
    };
    const records = await scrolled('/pages/setting/battleHistory/1', '19路');
    const gifts = await scrolled('/pages/setting/exchangeGift', '兑换');
    return [`frames while scrolling: ${GAMES} past games ${records}, the gift shop ${gifts}`];
  });
