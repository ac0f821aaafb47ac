import { manifest } from './manifest';

/**
 * The settings of a build. Each comes from the variable named here, else from the key of the same name under "extra"
 * in app.json. The bundler writes the variables in, so each must be spelled out.
 */
const fromEnvironment = {
  /** the server that plays every part that has no address of its own, as in "https://school.example" */
  server: process.env.EXPO_PUBLIC_SERVER,
  webServer: process.env.EXPO_PUBLIC_WEB_SERVER,
  gateServer: process.env.EXPO_PUBLIC_GATE_SERVER,
  businessServer: process.env.EXPO_PUBLIC_BUSINESS_SERVER,
  updateServer: process.env.EXPO_PUBLIC_UPDATE_SERVER,
  /** explanation and review videos, read-aloud audio */
  cdnServer: process.env.EXPO_PUBLIC_CDN_SERVER,
  /** lesson videos */
  videoServer: process.env.EXPO_PUBLIC_VIDEO_SERVER,
  avatarServer: process.env.EXPO_PUBLIC_AVATAR_SERVER,
  /** where WeChat shows its QR sign-in page */
  wechatServer: process.env.EXPO_PUBLIC_WECHAT_SERVER,
  /** the host of the links that open the app */
  linkServer: process.env.EXPO_PUBLIC_LINK_SERVER,

  wxAppIdIos: process.env.EXPO_PUBLIC_WX_APP_ID_IOS,
  wxAppIdAndroid: process.env.EXPO_PUBLIC_WX_APP_ID_ANDROID,
  wxWebAppId: process.env.EXPO_PUBLIC_WX_WEB_APP_ID,
  /** the account id of the mini program that the app opens in WeChat */
  wxMiniProgram: process.env.EXPO_PUBLIC_WX_MINI_PROGRAM,
  /** ids of the users who may copy a problem's id, joined by "," */
  problemIdReaders: process.env.EXPO_PUBLIC_PROBLEM_ID_READERS,
};

export type SettingName = keyof typeof fromEnvironment;

const changed: Partial<Record<SettingName, string>> = {};

/** An unset setting is the empty text. */
export const setting = (name: SettingName): string =>
  changed[name] ?? (fromEnvironment[name] || String(manifest.extra?.[name] ?? ''));

/** For tests and tools that only know an address once their server listens. */
export function changeSettings(values: Partial<Record<SettingName, string>>) {
  Object.assign(changed, values);
}
