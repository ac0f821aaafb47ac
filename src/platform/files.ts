import { requireOptionalNativeModule } from 'expo';
import { Directory, File as ExpoFile } from 'expo-file-system';
import * as Expo from 'expo-file-system/legacy';
import { Platform } from 'react-native';
import { base64ToBytes } from '@/cipher';
import type { FileSystem } from './files.types';
import { makeFileApi } from './makeFileApi';

const isAndroid = Platform.OS === 'android';
const RESOURCE = 'res://';
const ASSET = 'assets://';

/** Resources are named without their folder and ending, assets by their whole path; plain paths become addresses. */
function locate(path: string): string {
  if (path.startsWith(RESOURCE)) return path.slice(path.lastIndexOf('/') + 1).replace(/\.\w+$/, '');
  if (path.startsWith(ASSET)) return `asset:///${path.slice(ASSET.length)}`;
  return path.startsWith('/') ? `file://${path}` : path;
}

const isPacked = (path: string) => path.startsWith(RESOURCE) || path.startsWith(ASSET);

async function info(path: string, options?: Expo.InfoOptions) {
  const found = await Expo.getInfoAsync(locate(path), options);
  if (!found.exists) throw new Error(`${path} does not exist`);
  return found;
}

const mainBundlePath = Expo.bundleDirectory ?? '';
const documentPath = Expo.documentDirectory ?? '';
const CHANNEL = isAndroid
  ? { file: `${ASSET}channel.txt`, byDefault: '08A999' }
  : { file: `${mainBundlePath}channel.txt`, byDefault: '08I002' };

/** `modules/backup`, which only iOS has and needs: Android's backups hold none of the app's files. */
const backup = requireOptionalNativeModule<{ exclude(folder: string): Promise<void> }>('Backup');

/** Whatever the app keeps in folders can be had again, so they stay out of the device's backups. */
async function makeFolder(path: string) {
  const address = locate(path);
  await Expo.makeDirectoryAsync(address, { intermediates: true });
  const [outermost] = address.startsWith(documentPath) ? address.slice(documentPath.length).split('/') : [];
  if (outermost) await backup?.exclude(documentPath + outermost).catch(console.warn);
}

const fileSystem: FileSystem = {
  documentPath,
  mainBundlePath,
  TemporaryDirectoryPath: Expo.cacheDirectory ?? '',
  LibraryDirectoryPath: isAndroid ? '' : documentPath.replace(/Documents\/$/, 'Library/'),
  ExternalDirectoryPath: '',
  sdcardPath: isAndroid ? '/sdcard/' : '',

  readText: (path) => Expo.readAsStringAsync(locate(path)),
  async readBytes(path) {
    if (isPacked(path)) {
      const text = await Expo.readAsStringAsync(locate(path), { encoding: 'base64' });
      return base64ToBytes(text);
    }
    return new ExpoFile(locate(path)).bytes();
  },
  async write(path, data) {
    const file = new ExpoFile(locate(path));
    if (!file.exists) file.create();
    file.write(data);
  },
  copy: (source, target) => Expo.copyAsync({ from: locate(source), to: locate(target) }),
  async list(path) {
    if (path.startsWith(RESOURCE)) throw new Error('invalid opfn!');
    if (path.startsWith(ASSET)) return new Directory(locate(path)).list().map(({ name }) => name);
    return Expo.readDirectoryAsync(locate(path));
  },
  exists: async (path) => (await Expo.getInfoAsync(locate(path))).exists,
  makeFolder,
  remove: (path) => Expo.deleteAsync(locate(path)),
  move: (path, target) => Expo.moveAsync({ from: locate(path), to: locate(target) }),
  stat: async (path) => info(path),
  md5: async (path) => (await info(path, { md5: true })).md5!.toLowerCase(),

  // The older call of the same package waits for days without a network on iOS, and for ever on Android when a
  // connection breaks off halfway.
  download: async (source, target) =>
    void (await ExpoFile.downloadFileAsync(source, new ExpoFile(locate(target)), { idempotent: true })),

  async readChannel() {
    const text = await Expo.readAsStringAsync(locate(CHANNEL.file)).catch(() => '');
    return text.replace(/[ \r\n\t]/g, '') || CHANNEL.byDefault;
  },
};

export const File = makeFileApi(fileSystem);
