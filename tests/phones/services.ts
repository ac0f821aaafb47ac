/** What a phone brings, as far as the first steps need it. */
import { jest } from '@jest/globals';
import { Dimensions, Platform } from 'react-native';
import { expo } from '../../app.json';

export interface Phone {
  phone: {
    url: string;
    /** the first that the practice asks */
    question: string;
    /** what the splash screen was asked to do */
    splash: string[];
    /** how many calls the school hasn't answered yet */
    calls: number;
  };
}

const outside = globalThis as any;
const { url, question, sids } = JSON.parse(process.env.SCHOOL!);
const phone: Phone['phone'] = { url, question, splash: [], calls: 0 };
outside.phone = phone;
outside.IS_REACT_ACT_ENVIRONMENT = false;

const window = { width: 844, height: 390, scale: 3, fontScale: 1 };
Dimensions.set({ window, screen: window });

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/lib/module/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.requireActual('react-native-gesture-handler/jestSetup');

const { NativeModule, SharedObject, modules } = outside.expo;
const service = (members: object) => Object.assign(new NativeModule(), members);
/** They only take note. */
const deeds = (names: string[], note: (name: string) => void = () => {}) =>
  Object.fromEntries(names.map((name) => [name, async () => note(name)]));

/** An empty disk. */
jest.mock('expo-file-system/legacy', () => ({
  documentDirectory: 'file:///documents/',
  cacheDirectory: 'file:///cache/',
  getInfoAsync: async () => ({ exists: false }),
  readAsStringAsync: () => Promise.reject(new Error('there is no such file')),
  makeDirectoryAsync: async () => {},
}));

class AudioPlayer extends SharedObject {
  play() {}
  pause() {}
  remove() {}
  release() {}
}

const secrets = new Map([['sid', JSON.stringify(sids[Platform.OS])]]);
const network = { type: 'WIFI', isConnected: true, isInternetReachable: true };
const LANDSCAPE = 3;

Object.assign(modules, {
  ExpoApplication: service({
    nativeApplicationVersion: expo.version,
    androidId: 'a phone',
    getIosIdForVendorAsync: async () => 'a phone',
  }),
  ExpoSecureStore: service({
    getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
  }),
  ExpoSplashScreen: service(
    deeds(['preventAutoHideAsync', 'internalPreventAutoHideAsync', 'internalMaybeHideAsync', 'hide'], (name) =>
      phone.splash.push(name),
    ),
  ),
  ExpoScreenOrientation: service({ ...deeds(['lockAsync']), getOrientationAsync: async () => LANDSCAPE }),
  ExpoNavigationBar: service(deeds(['setHidden'])),
  ExpoKeepAwake: service(deeds(['activate', 'deactivate'])),
  ExpoNetwork: service({ getNetworkStateAsync: async () => network }),
  ExpoFontLoader: service({ ...deeds(['loadAsync']), getLoadedFonts: () => [] }),
  ExpoAudio: service({
    ...deeds(['setAudioModeAsync']),
    AudioPlayer,
    AudioRecorder: SharedObject,
    AudioPlaylist: SharedObject,
  }),
  // Problems are read by it where the school has no voice of its own.
  ExpoSpeech: service({ ...deeds(['speak', 'stop']), getVoices: async () => [{ language: 'zh-CN' }] }),
});

/** Buffers from outside are none to the app's `instanceof`. */
const taken = (buffer: ArrayBuffer) => Uint8Array.from(new Uint8Array(buffer)).buffer;

outside.fetch = async (address: string, { signal: _, ...options }: RequestInit = {}) => {
  phone.calls += 1;
  try {
    const answer: Response = await outside.outerFetch(address, options);
    const body = taken(await answer.arrayBuffer());
    return { status: answer.status, text: async () => new TextDecoder().decode(body), arrayBuffer: async () => body };
  } finally {
    phone.calls -= 1;
  }
};

outside.WebSocket = class extends outside.OuterSocket {
  set onmessage(listen: (message: { data: unknown }) => void) {
    super.onmessage = ({ data }: { data: ArrayBuffer }) => listen({ data: taken(data) });
  }
};
