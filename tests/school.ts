import { test as base, expect, type Page } from '@playwright/test';
import type { ExtraData, StudyInfo } from '../src/school';
import { openSchool, type OpenSchool } from '../server/school';
import { goHome } from './page';
import { signInSeen } from './signInSeen';
import { translator } from './translator';

interface Device {
  /** lets the daily sign-in open by itself, as it does on a day's first start */
  signsIn?: boolean;
  /** has a browser that translates pages, as families abroad do */
  translates?: boolean;
  viewport?: { width: number; height: number };
}

interface Child extends Device {
  /** what the browser plays, as behind "?play=" */
  play?: string;
  coin?: number;
  /** where on the path; `progress` counts to 10000 */
  place?: Partial<StudyInfo>;
  extra?: Partial<ExtraData>;
}

/**
 * A school in the tests' own process: its data lie in memory, its clock can be moved, and its accounts can be made and
 * looked at. At the end nothing may have been asked that nobody answers.
 */
export interface TestSchool extends OpenSchool {
  /** what whoever runs the school reads on its console */
  printed: string[];
}

export interface Visitors extends TestSchool {
  /** Opens an address of the app as a device of its own, which holds nothing but, if given, a login ticket. */
  visit(address?: string, sid?: string, device?: Device): Promise<Page>;
  /** A child's device at home, with the child in the given state. Nobody has touched the page yet. */
  atHome(child?: Child): Promise<{ page: Page; uid: number }>;
}

export const test = base.extend<{ school: Visitors }, { opened: TestSchool; apart: string }>({
  // A file that moves the clock by days gives itself a name here, and so gets a worker and a school of its own.
  apart: ['', { option: true, scope: 'worker' }],

  opened: [
    // eslint-disable-next-line no-empty-pattern -- the runner reads here what a fixture needs
    async ({}, provide) => {
      const printed: string[] = [];
      const opened = await openSchool({ port: 0, data: ':memory:', print: (line) => printed.push(line) });
      await provide({ ...opened, printed });
      await opened.stop();
      expect(Object.fromEntries(opened.school.unanswered), 'asked, but nobody answers').toEqual({});
    },
    { scope: 'worker' },
  ],

  school: async ({ browser, opened }, provide) => {
    const { accounts, learners, url } = opened;
    const engine = { ...opened.engine };

    async function visit(address = '', sid?: string, { signsIn, translates, viewport }: Device = {}) {
      const stored = { ...(sid && { sid }), ...(!signsIn && signInSeen) };
      const localStorage = Object.entries(stored).map(([name, value]) => ({ name, value: JSON.stringify(value) }));
      const context = await browser.newContext({
        viewport: viewport ?? { width: 1280, height: 720 },
        hasTouch: true,
        storageState: { cookies: [], origins: [{ origin: new URL(url).origin, localStorage }] },
      });
      if (translates) await context.addInitScript(translator);
      const page = await context.newPage();
      await page.goto(url + address, { waitUntil: 'commit' });
      return page;
    }

    async function atHome({ play = 'phone', coin = 0, place, extra, ...device }: Child = {}) {
      const { uid } = accounts.create({ coin });
      if (place) learners.move(uid, { ...learners.get(uid), unlockTime: opened.school.clock.now(), ...place });
      if (extra) learners.change(uid, extra);
      const page = await visit(`?play=${play}`, accounts.issueTicket(uid), device);
      await goHome(page);
      return { page, uid };
    }

    await provide({ ...opened, visit, atHome });
    // Devices left open would go on moving, and take the time of the next test.
    await Promise.all(browser.contexts().map((context) => context.close()));
    for (const session of opened.school.sessions) session.drop();
    // A test may have answered in its place.
    Object.assign(opened.engine, engine);
  },
});

export { expect };
