import { periodOf } from '../src/school';
import { TestDevice } from '../server/testing';
import { button, text } from '../tests/page';
import { atHome, framesOf, framesText, framesWhileScrolling, slowDown, type Stand, swipe, withSchool } from './kit';

const [DESKS, MEMBERS, CLASSES, CALLS] = [30, 300, 1000, 300];

async function scrolling(stand: Stand): Promise<string> {
  const { accounts, classes, url } = stand.school;
  const { uid: head } = accounts.create();
  const { cid: clsid } = classes.create(head, { name: '星星班' });
  const members = Array.from({ length: MEMBERS }, (_, i) => accounts.create({ photo: `local://${i % 8}` }).uid);
  for (const member of members) classes.join(clsid, member);
  const devices = await Promise.all(
    members.slice(0, 2 * DESKS).map((uid) => TestDevice.loggedIn(url, accounts.issueTicket(uid))),
  );
  for (let desk = 0; desk < DESKS; desk++) {
    const pair = devices.slice(2 * desk, 2 * desk + 2);
    const { data } = await pair[0].call('cls/create/desk', { clsid, type: 0, cfg: '' });
    for (const [index, device] of pair.entries())
      await device.call('cls/desk/enter', { deskid: JSON.parse(data).jv._id, index });
  }

  const page = await atHome(stand, head);
  await button(page, '班级').click();
  await text(page, '19路-布局').first().waitFor();
  await slowDown(page);
  const desks = await framesOf(page, () => swipe(page, [1100, 450], [200, 450], 10));
  await button(page, '菜单').click();
  await button(page, '班级成员').click();
  await text(page, '班主任').waitFor();
  const list = await framesWhileScrolling(page, 800, 10);
  await page.close();
  devices.forEach((device) => device.close());
  return `frames while scrolling: ${DESKS} running desks ${framesText(desks)}, ${MEMBERS} members ${framesText(list)}`;
}

async function boardCost({ school: { school, accounts, classes, boards, url } }: Stand): Promise<string> {
  const founders = Array.from({ length: CLASSES }, () => accounts.create().uid);
  const ids = founders.map((uid) => classes.create(uid, { name: '班' }).cid);
  const score = (weeksAgo: number) => {
    const week = periodOf('week', school.clock.seconds() - weeksAgo * 7 * 86400);
    ids.forEach((cid, i) => boards.add(week, cid, founders[i], 1 + (i % 97)));
  };
  const asking = await TestDevice.loggedIn(url, accounts.issueTicket(founders[0]));
  async function cost(api: string, body?: object) {
    const start = performance.now();
    const post = body && { method: 'POST', body: JSON.stringify(body) };
    for (let call = 0; call < CALLS; call++) await (await asking.fetch(`wqhttps/${api}`, post)).arrayBuffer();
    return (performance.now() - start) / CALLS;
  }
  const rank = () => cost('cls/rank', { rank_type: 'week', clsid: ids[0] });

  score(0);
  await rank();
  const [user, fresh] = [await cost(`user/userinfo?id=${founders[0]}&cls=1`), await rank()];
  for (let weeksAgo = 1; weeksAgo <= 20; weeksAgo++) score(weeksAgo);
  const later = await rank();
  asking.close();
  return (
    `a board of ${CLASSES} classes: ${fresh.toFixed(2)} ms, a user's record ${user.toFixed(2)} ms, ` +
    `ratio ${(fresh / user).toFixed(1)}; after 20 earlier weeks ${later.toFixed(2)} ms`
  );
}

/** How smoothly a full classroom scrolls, and what a board costs the server. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => [await scrolling(stand), await boardCost(stand)]);
