/** For tests that restart the server: their school keeps its data in a file. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { openSchool, type OpenSchool } from '../server/school';
import { test as base, expect } from './school';

export const test = base.extend({
  opened: [
    // eslint-disable-next-line no-empty-pattern -- the runner reads here what a fixture needs
    async ({}, provide) => {
      const folder = mkdtempSync(join(tmpdir(), 'school-'));
      const printed: string[] = [];
      const data = join(folder, 'school.sqlite');
      const opened = { ...(await openSchool({ port: 0, data, print: (line) => printed.push(line) })), printed };
      await provide(opened);
      await opened.stop();
      rmSync(folder, { recursive: true });
      expect(Object.fromEntries(opened.school.unanswered), 'asked, but nobody answers').toEqual({});
    },
    { scope: 'worker' },
  ],
});

/** Stops the server and starts it again, on its port and at its time or a later one. `opened` is the new one then. */
export async function restartServer(opened: OpenSchool, startTime = opened.school.clock.now()) {
  const { data, print } = opened.school.settings;
  await opened.stop();
  Object.assign(opened, await openSchool({ port: Number(new URL(opened.url).port), data, print, startTime }));
}
