import { getMsec } from '@/utils/time';
import type { DeviceInfo } from './deviceInfo.types';
import { manifest } from './manifest';
import { play } from './play';

const agent = globalThis.navigator?.userAgent ?? '';

/** Browsers know no device types: a phone's says "Mobi" and has a narrow screen. */
function isPhoneBrowser(): boolean {
  const { width = Infinity, height = Infinity } = globalThis.screen ?? {};
  return /Mobi/.test(agent) && Math.min(width, height) < 600;
}

const makers = { android: 'Google', huawei: 'HUAWEI', ios: 'Apple' };
const maker = () => (play.device ? makers[play.device] : '');

export const deviceInfo: DeviceInfo = {
  appName: manifest.name ?? '',
  appVersion: play.version ?? manifest.version ?? '',
  buildVersion: '',
  applicationId: globalThis.location?.host ?? '',

  get manufacturer() {
    return maker();
  },
  get brand() {
    return maker();
  },
  model: '',
  modelId: '',
  deviceName: '',
  osName: 'web',
  osVersion: '',
  osBuildId: '',
  isEmulator: false,
  get isTablet() {
    return play.isTablet ?? !isPhoneBrowser();
  },
  get hasNotch() {
    return play.hasNotch;
  },
  get totalMemory() {
    return play.memory && play.memory * 1024 ** 3;
  },

  readUserAgent: async () => agent,
  readUniqueId: async () => fingerprint(),
};

/**
 * What tells browsers apart; the same drawing comes out differently on different machines. Its colours are its own: with
 * others, every browser would be a new device.
 */
function fingerprint(): string {
  const { width, height, colorDepth } = globalThis.screen ?? {};
  const { language, hardwareConcurrency } = globalThis.navigator ?? {};
  const timeZone = new Date(getMsec()).getTimezoneOffset();
  return [agent, language, hardwareConcurrency, width, height, colorDepth, timeZone, drawing()].join('|');
}

function drawing(): string {
  const canvas = globalThis.document?.createElement('canvas');
  if (!canvas) return '';
  Object.assign(canvas, { width: 80, height: 32 });
  // Drawn by the processor: asking the graphics card for the picture would hold the start up.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) return '';
  context.font = '18px sans-serif';
  context.fillStyle = '#9b4d0b';
  context.fillText('围棋 Go', 4, 24);
  context.globalCompositeOperation = 'multiply';
  context.fillStyle = '#fed377';
  context.arc(40, 20, 18, 0, Math.PI * 2);
  context.fill();
  return canvas.toDataURL();
}
