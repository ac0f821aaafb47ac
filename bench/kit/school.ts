import { type Browser, chromium, type Page } from '@playwright/test';
import { findChromium } from '../../scripts/chromium.mjs';
import { build } from '../../scripts/prepare.mjs';
import { openTestSchool, type TestSchool } from '../../server/testing';
import { signInSeen } from '../../tests/signInSeen';

export interface Stand {
  school: TestSchool;
  browser: Browser;
}

/** Runs `measure` with a school in memory and a browser. A web build named by SCHOOL_WEB is taken as it is. */
export async function withSchool<Result>(measure: (stand: Stand) => Promise<Result>, args?: string[]): Promise<Result> {
  if (!process.env.SCHOOL_WEB) await build(['web']);
  const school = await openTestSchool();
  const browser = await chromium.launch({ executablePath: findChromium(), args });
  try {
    return await measure({ school, browser });
  } finally {
    await browser.close();
    await school.stop();
  }
}

/** A phone of its own that hasn't opened anything yet; `stored` lies in its storage. */
export async function newDevice({ school, browser }: Stand, stored: Record<string, unknown> = {}): Promise<Page> {
  const localStorage = Object.entries({ ...signInSeen, ...stored }).map(([name, value]) => ({
    name,
    value: JSON.stringify(value),
  }));
  return browser.newPage({
    viewport: { width: 1280, height: 720 },
    hasTouch: true,
    storageState: { cookies: [], origins: [{ origin: new URL(school.url).origin, localStorage }] },
  });
}

/** A child's phone on the home screen. */
export async function atHome(stand: Stand, uid = stand.school.accounts.create({}).uid, stored = {}): Promise<Page> {
  const page = await newDevice(stand, { sid: stand.school.accounts.issueTicket(uid), ...stored });
  await page.goto(`${stand.school.url}?play=phone`);
  await page.waitForURL(/\/pages\/home\/home$/);
  return page;
}
