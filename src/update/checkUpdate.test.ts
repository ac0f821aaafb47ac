import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { folderFileSystem } from '@/platform/folder.testing';
import { makeFileApi, setFileLog } from '@/platform/makeFileApi';
import { changeSettings } from '@/platform/settings';
import { LocalStorage } from '@/platform/storage';
import { setFeedbackHost, type BoxOptions } from '@/utils/feedback';
import type { OpenSchool } from '../../server/school';
import { openTestSchool } from '../../server/testing';
import { makeCheckUpdate } from './checkUpdate';
import type { UpdateDevice } from './device';
import { compareVerAndroid } from './versions';

vi.mock('@/utils/timers', async (original) => ({
  ...(await original<typeof import('@/utils/timers')>()),
  sleep: async () => {},
}));

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const listOf = (files: Record<string, string>) =>
  JSON.stringify(Object.fromEntries(Object.entries(files).map(([name, text]) => [name, { md5: md5(text) }])));

const shipped = { 'index.bundle': 'run 1', 'img/a.png': 'a', 'img/b.png': 'b' };
const next = { 'index.bundle': 'run 2', 'img/a.png': 'a', 'img/b.png': 'b' };

let school: OpenSchool;
const packages = mkdtempSync(join(tmpdir(), 'packages-'));
/** the device's folder, with what was shipped and the documents */
let root: string;
let fileSystem: ReturnType<typeof folderFileSystem>;
let fetched: string[];

function put(path: string, text: string) {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, text);
}

function store(folder: string, files: Record<string, string>, list = listOf(files)) {
  for (const [name, text] of Object.entries({ ...files, 'filelist.json': list })) put(join(folder, name), text);
}

const published = (name: string) => join(packages, name);

function publish(version: string, files: Record<string, string>, list?: string) {
  rmSync(packages, { recursive: true });
  put(published('version.txt'), version);
  store(published('ios'), files, list);
}

function openDevice() {
  fileSystem = folderFileSystem(root);
  const { download } = fileSystem;
  fileSystem.download = (source, target) => {
    fetched.push(source.slice(school.url.length));
    return download(source, target);
  };
}

const live = (name: string) => join(root, 'documents/pkg_school', name);
const running = () => readFileSync(live('index.bundle'), 'utf8');

/** One start of the app: what was reported, and whether the start went on, the app was loaded anew or a box asked. */
async function start(changes: Partial<UpdateDevice> = {}) {
  const progress: number[] = [];
  let box: BoxOptions | undefined;
  const release = setFeedbackHost({
    toast() {},
    showWaitLayer: () => () => true,
    removeWaitLayer() {},
    box: (options) => void (box = options),
  });
  const end = await new Promise<string>((resolve) => {
    const checkUpdate = makeCheckUpdate({
      os: 'ios',
      files: makeFileApi(fileSystem),
      nativeVersion: '4.1.0',
      applicationId: 'school',
      server: school.url.slice(0, -1),
      isConnected: async () => true,
      reloadApp: () => resolve('reload'),
      exitApp: () => resolve('exit'),
      ...changes,
    });
    const callback = (kind?: 'progress', done?: number) => {
      if (kind) progress.push(done!);
      else resolve('go on');
    };
    void checkUpdate(callback).then(() => box && resolve('ask'));
  });
  release();
  return { end, progress, box };
}

beforeAll(async () => {
  setFileLog(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  school = await openTestSchool({ packages });
  changeSettings({ server: school.url });
});

afterAll(async () => {
  await school.stop();
  rmSync(packages, { recursive: true });
});

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'update-'));
  mkdirSync(join(root, 'documents'));
  store(join(root, 'package'), shipped);
  fetched = [];
  openDevice();
});

afterEach(async () => {
  for (const key of ['app_rtversion_hd', 'app_version_hd', 'is_updating_transaction_hd']) {
    await LocalStorage.removeItem(key);
  }
  rmSync(root, { recursive: true });
});

test('one changed file is fetched, the rest copied, and the next start has nothing to do', async () => {
  publish(' 57\n', next);
  expect(await start()).toMatchObject({ end: 'reload', progress: [0, 1, 2, 3, 4, 5, 6] });
  expect(fetched).toEqual(['pkg/ios/index.bundle.zip']);
  expect([running(), readFileSync(live('img/a.png'), 'utf8')]).toEqual(['run 2', 'a']);
  expect(readdirSync(join(root, 'documents')).sort()).toEqual(['pkg_school', 'rtver']);

  fetched = [];
  expect(await start()).toMatchObject({ end: 'go on', progress: [] });
  expect(fetched).toEqual([]);
});

/** Everything that must leave the old package as it was, and startable. */
const faults: [string, () => void][] = [
  ['a wrong checksum', () => put(published('ios/index.bundle'), 'bad')],
  ['a missing file', () => rmSync(published('ios/index.bundle'))],
  ['a missing list', () => rmSync(published('ios/filelist.json'))],
  ['a list that is none', () => put(published('ios/filelist.json'), '<html>')],
  ['an empty list', () => put(published('ios/filelist.json'), '{}')],
  ['a list that leads out', () => put(published('ios/filelist.json'), listOf({ ...next, '../../evil.txt': 'x' }))],
  ['a version that is none', () => put(published('version.txt'), '99/../..')],
  [
    'a failed rename',
    () => {
      const { move } = fileSystem;
      fileSystem.move = (path, target) => (path.endsWith('_58') ? Promise.reject(new Error('no')) : move(path, target));
    },
  ],
];

test.each(faults)('after %s the old package still starts, and the next try gets through', async (_, spoil) => {
  publish('57', next);
  await start();
  const third = { ...next, 'index.bundle': 'run 3' };
  publish('58', third);
  spoil();
  expect((await start()).end).toBe('go on');
  expect([running(), existsSync(join(root, 'evil.txt'))]).toEqual(['run 2', false]);
  expect(await LocalStorage.getItem('app_version_hd')).toBe('57');

  openDevice();
  publish('58', third);
  expect((await start()).end).toBe('reload');
  expect(running()).toBe('run 3');
  expect(readdirSync(join(root, 'documents')).sort()).toEqual(['pkg_school', 'rtver']);
});

test('what a failed update leaves goes with the next one', async () => {
  publish('57', next);
  put(published('ios/index.bundle'), 'bad');
  await start();
  publish('58', next);
  expect((await start()).end).toBe('reload');
  expect(readdirSync(join(root, 'documents')).sort()).toEqual(['pkg_school', 'rtver']);
});

test('a copied file that is damaged is fetched instead', async () => {
  publish('57', next);
  writeFileSync(join(root, 'package/img/a.png'), 'damaged');
  expect((await start()).end).toBe('reload');
  expect(readFileSync(live('img/a.png'), 'utf8')).toBe('a');
  expect(fetched).toEqual(['pkg/ios/index.bundle.zip', 'pkg/ios/img/a.png']);
});

test('a live package without a readable list gives way to the shipped one', async () => {
  publish('57', next);
  await start();
  writeFileSync(live('filelist.json'), 'x');
  publish('58', next);
  expect((await start()).end).toBe('reload');
  expect(existsSync(live(''))).toBe(false);
  expect((await start()).end).toBe('reload');
  expect(running()).toBe('run 2');
  // Without a live package there is nothing to drop: the app must not load itself anew for ever.
  rmSync(live(''), { recursive: true });
  writeFileSync(join(root, 'package/filelist.json'), 'x');
  expect((await start()).end).toBe('go on');
});

test('a new native app drops the package of the old one', async () => {
  publish('57', next);
  await start();
  expect((await start({ nativeVersion: '4.2.0' })).end).toBe('reload');
  expect([existsSync(live('')), await LocalStorage.getItem('app_version_hd')]).toEqual([false, 0]);
  expect((await start({ nativeVersion: '4.2.0' })).end).toBe('reload');
  expect(running()).toBe('run 2');
});

test('killed between the two steps of the exchange, the app finds its package again', async () => {
  publish('57', next);
  await start();
  renameSync(live(''), join(root, 'documents/pkg_school_former'));
  expect((await start()).end).toBe('go on');
  expect(running()).toBe('run 2');
});

test('nothing published, or a host that cannot load the app anew: the start goes on', async () => {
  publish('57', next);
  expect((await start({ reloadApp: undefined })).end).toBe('go on');
  rmSync(published('version.txt'));
  expect((await start()).end).toBe('go on');
  expect(fetched).toEqual([]);
});

test('without a network the user chooses between another try and leaving', async () => {
  publish('57', next);
  rmSync(published('ios/filelist.json'));
  const { end, box } = await start({ isConnected: async () => false });
  expect([end, box!.content]).toEqual(['ask', '网络连接失败,请检查网络,是否重试?']);
});

test.each([
  ['4.1.0.2', '4.1.0.10', -1],
  ['5.0.0.0', '4.9.9.9', 1],
  ['1.2.3.4', '1.2.3.4', 0],
] as const)('%s against %s is %d', (a, b, expected) => expect(compareVerAndroid(a, b)).toBe(expected));
