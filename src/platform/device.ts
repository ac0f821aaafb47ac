import { genMD5 } from '@/cipher';
import { getMsec } from '@/utils/time';
import { deviceInfo } from './deviceInfo';
import { host } from './host';
import { LocalStorage } from './storage';

const known = (text: string) => (text === 'unknown' ? '' : text);

export const appVersion: string = known(deviceInfo.appVersion) || '1.0.0';
export const appName: string = known(deviceInfo.appName) || '青檀学弈';
export const isEmulator: boolean = deviceInfo.isEmulator;

/** Without "|", which parts the settings of the client info; there from the first `getDeviceID` on. */
export let userAgent: string | undefined;

let deviceId: Promise<string> | undefined;

/** The id of this installation, made once and kept with the app's data. */
export function getDeviceID(): Promise<string> {
  deviceId ??= findDeviceId().catch((error) => {
    deviceId = undefined;
    throw error;
  });
  return deviceId;
}

const NO_ID = '0000000000000000';
/** What some Android devices give in place of an id of their own. */
const SHARED_IDS = ['', NO_ID, '9774d56d682e549c', 'null'];

async function findDeviceId(): Promise<string> {
  userAgent = (await deviceInfo.readUserAgent()).replaceAll('|', '');
  const stored = await LocalStorage.getItem<string>('deviceid', '').catch(() => '');
  if (stored && stored !== NO_ID) return stored;
  const id = await makeDeviceId();
  await LocalStorage.setItem('deviceid', id).catch(console.warn);
  return id;
}

async function makeDeviceId(): Promise<string> {
  const unique = await deviceInfo.readUniqueId();
  if (host.os === 'web') return genMD5('Finger' + unique);
  if (host.os === 'android' && SHARED_IDS.includes(unique)) return genMD5(`${getMsec()}${Math.random()}`);
  return unique;
}

/**
 * Compares the app's version with another: 1 when the app's is higher. Where the numbers of parts differ, they alone
 * decide, so 4.0.10 is below 4.0.9.1.
 */
export function versionComp(version?: string): 1 | 0 | -1 {
  const own = appVersion.split('.');
  const other = (version || appVersion).split('.');
  if (own.length !== other.length) return own.length > other.length ? 1 : -1;
  for (let i = 0; i < own.length; i++) {
    const difference = parseInt(own[i], 10) - parseInt(other[i], 10);
    if (difference !== 0) return difference > 0 ? 1 : -1;
  }
  return 0;
}

const isOfBrand = (...brands: string[]) => brands.includes(deviceInfo.brand.toLowerCase());

/** Honor's devices count as Huawei's. */
export const isHuaWei = () => isOfBrand('huawei', 'honor');
export const isHonor = () => isOfBrand('honor');
export const isXiaomi = () => isOfBrand('redmi', 'xiaomi');

/** Everybody who asks for a tablet asks here. A desktop browser counts as one. */
export const isTablet = () => deviceInfo.isTablet;

const NOTCHED_MODELS = [
  ...['iPhone13,1', 'iPhone13,2', 'iPhone13,3', 'iPhone13,4'],
  ...['iPhone14,2', 'iPhone14,3', 'iPhone14,4', 'iPhone14,5', 'iPhone14,6', 'iPhone14,7', 'iPhone14,8'],
  ...['iPhone15,2', 'iPhone15,3'],
];

export const hasNotch = () => NOTCHED_MODELS.includes(deviceInfo.modelId) || deviceInfo.hasNotch;

/** Older builds can't turn the screen on iOS 16 and later. */
export const canRotateDevice: boolean =
  host.os !== 'ios' || parseInt(deviceInfo.osVersion, 10) < 16 || versionComp('3.6.5') > 0;
