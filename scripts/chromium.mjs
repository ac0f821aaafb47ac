// The browser for the tests: the setting CHROMIUM, a browser on PATH, or one that this machine's package manager can bring.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Without windows of its own it starts in half the time. */
const HEADLESS = 'chromium-headless-shell';
const names = [HEADLESS, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe'];
const usual = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];

function look() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return [...folders.flatMap((folder) => names.map((name) => join(folder, name))), ...usual].find((path) =>
    existsSync(path),
  );
}

export function findChromium() {
  const set = process.env.CHROMIUM;
  if (set && existsSync(set)) return set;
  if (set) console.warn(`CHROMIUM names ${set}, which isn't there; looking elsewhere.`);
  const found = look();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the browser tests…');
    spawnSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
    spawnSync('apt-get', ['install', '-y', '-qq', HEADLESS, 'fonts-noto-cjk'], { stdio: 'ignore' });
    const installed = look();
    if (installed) return installed;
  }
  console.error('The browser tests need Chromium or Chrome: install one, or name it in the setting CHROMIUM.');
  process.exit(1);
}
