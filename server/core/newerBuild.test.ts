import { existsSync, mkdirSync, mkdtempSync, openSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { publish } from '../../scripts/publish.mjs';
import { openTestSchool, type TestSchool } from '../testing';

/** Where Linux has a second volume at hand, the app lies on that: its files come over whole there too. */
const volume = existsSync('/dev/shm') ? '/dev/shm' : tmpdir();

let folder: string;
let web: string;
let open: TestSchool;
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'builds-'));
  web = join(mkdtempSync(join(volume, 'apps-')), 'web');
  open = await openTestSchool({ web });
});
afterEach(async () => {
  await open.stop();
  for (const made of [folder, dirname(web)]) rmSync(made, { recursive: true });
});

/** A page and its script, finished so many hours ago. */
function bring(name: string, hoursAgo = 0) {
  const build = join(folder, name);
  mkdirSync(join(build, 'js'), { recursive: true });
  const time = Date.now() / 1000 - hoursAgo * 3600;
  for (const file of [`js/${name}.js`, 'index.html', '.built']) {
    writeFileSync(join(build, file), name);
    utimesSync(join(build, file), time, time);
  }
  publish(build, web);
}

const get = async (path: string) => {
  const answer = await fetch(open.url + path);
  return answer.ok ? answer.text() : answer.status;
};
const scripts = () => Promise.all(['first', 'second', 'third'].map((name) => get(`js/${name}.js`)));

test('a newer app leaves the last one its files, for those who have its page open', async () => {
  expect(await get('')).toBe(503);
  bring('first', 9);
  const page = openSync(join(web, 'index.html'), 'r');
  bring('second', 5);
  // Who was reading reads on.
  expect(readFileSync(page, 'utf8')).toBe('first');
  expect([await get('home'), await scripts()]).toEqual(['second', ['first', 'second', 404]]);
  bring('third');
  expect([await get('home'), await scripts()]).toEqual(['third', [404, 'second', 'third']]);
});

test('no page names a script that has not come yet', async () => {
  bring('first');
  mkdirSync(join(web, 'js/second.js/in the way'), { recursive: true });
  expect(() => bring('second')).toThrow();
  expect([await get(''), await get('js/first.js')]).toEqual(['first', 'first']);
});
