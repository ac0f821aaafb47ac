import { spawnSync } from 'node:child_process';
import { chmodSync, copyFileSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { readDotEnv } from './readDotEnv.mjs';
import { openTestSchool } from '../testing';
import { openDatabase } from './database';
import { readSettings } from './settings';
import { addressesOf } from './start';

test.each([
  ['Asia/Shanghai', true],
  ['Asia/Shangai', false],
  ['CST-8', true],
  [':/etc/localtime', true],
  ['', true],
])('the time zone "%s" is one: %s', (TZ, isOne) => {
  const read = () => readSettings({ ...process.env, TZ });
  if (isOne) read();
  else expect(read).toThrow(`there is no "${TZ}"`);
});

test('what is wrong is named all at once, before anything is done', () => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  chmodSync(folder, 0o755);
  const file = join(folder, 'school.sqlite');
  const read = (env: Record<string, string>) => readSettings({ ...process.env, ...env });
  // A mistyped name begins no empty school.
  expect(() => read({ SCHOOL_DATA: file })).toThrow(`make an empty one: touch '${file}'`);
  const wrong = {
    SCHOOL_PORT: '65536',
    SCHOOL_DATA: folder,
    SCHOOL_WEB: file,
    SCHOOL_APPCFG: file,
    SCHOOL_TEACHERS: 'Li',
  };
  expect(() => read(wrong)).toThrow(new RegExp(Object.keys(wrong).join(' must .*\n')));
  expect(statSync(folder).mode & 0o777).toBe(0o755);

  writeFileSync(file, '');
  const config = join(folder, 'config.json');
  // Some editors put a mark before the first letter.
  writeFileSync(config, '\ufeff{ "kefuwx": "owl" }');
  expect(read({ SCHOOL_DATA: file, SCHOOL_APPCFG: config, SCHOOL_WEB: folder })).toMatchObject({
    data: file,
    appcfg: { kefuwx: 'owl' },
    web: folder,
  });
  // The start has yet to make this one.
  expect(read({ SCHOOL_DATA: ':memory:', SCHOOL_WEB: 'dist' })).toMatchObject({ data: ':memory:', web: 'dist' });
});

test('the first line of .env counts, whatever the editor puts before it; what is set already counts more', () => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  onTestFinished(() => void vi.unstubAllEnvs());
  vi.stubEnv('SCHOOL_PORT', '1');
  vi.stubEnv('SCHOOL_ENGINE', undefined);
  writeFileSync(join(folder, '.env'), '\ufeffSCHOOL_ENGINE=gnugo\nSCHOOL_PORT=2\n');
  // Tests take npm's settings only.
  readDotEnv('npm_config_', join(folder, '.env'));
  expect(readSettings()).toMatchObject({ engine: undefined, port: 1 });
  readDotEnv('', join(folder, '.env'));
  expect(readSettings()).toMatchObject({ engine: 'gnugo', port: 1 });
});

test.each([
  [[], 'expected object'],
  [{ race_rank: 100 }, 'race_rank: '],
  [{ cls_rank: [[5], ['3']] }, 'cls_rank: 1: 0: '],
  [{ cls_creat_coin: '50' }, 'cls_creat_coin: '],
])('a configuration of %j is refused', async (appcfg, reason) => {
  await expect(openTestSchool({ appcfg: appcfg as Record<string, unknown> })).rejects.toThrow(reason);
});

test('a key that the app does not know is named on the console', async () => {
  const { printed, stop } = await openTestSchool({ appcfg: { kefuwx: 'owl', winrate_coin: 5 } as object });
  await stop();
  expect(printed.filter((line) => line.includes('SCHOOL_APPCFG'))).toEqual([expect.stringContaining('winrate_coin')]);
});

test('before a build, data of an older version is asked who teaches, and stays as it was', () => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const [old, fresh, config] = ['old.sqlite', 'fresh.sqlite', 'config.json'].map((name) => join(folder, name));
  copyFileSync(join(__dirname, 'firstVersion.fixture.sqlite'), old);
  openDatabase(old).close();
  const before = readFileSync(old);
  writeFileSync(fresh, '');
  writeFileSync(config, '{ "race_rank": 100 }');
  const check = (settings: Record<string, string>) => {
    const env = { ...process.env, SCHOOL_TEACHERS: '100001,77', ...settings };
    const { status, stdout, stderr } = spawnSync(process.execPath, ['--import', 'tsx', 'server/checkSettings.ts'], {
      env,
    });
    return [status, `${stdout}${stderr}`];
  };
  expect(check({ SCHOOL_DATA: old })).toEqual([0, expect.stringMatching(/^SCHOOL_TEACHERS names 77.*\n$/)]);
  expect(readFileSync(old).equals(before)).toBe(true);
  expect(check({ SCHOOL_DATA: fresh })).toEqual([0, '']);
  expect(check({ SCHOOL_DATA: old, SCHOOL_APPCFG: config })).toEqual([1, expect.stringContaining('race_rank: ')]);
});

test('a school that listens everywhere is called by addresses that a tablet can reach', () => {
  expect(addressesOf('::1', 4002)).toEqual(['http://[::1]:4002/']);
  for (const address of addressesOf('0.0.0.0', 80)) expect(new URL(address).hostname).toMatch(/^(?!127\.)[1-9]/);
});
