import { Appcfg } from '@/utils/appcfg';
import { appVersion, getDeviceID, isEmulator, userAgent } from './device';
import { host } from './host';
import { httpRoot, socketRoot } from './servers';
import { setting } from './settings';

/** What the app knows of itself before the remote configuration arrives. */

/** the resource version of the script package */
export const version = 50;
export const rtver = appVersion;
export const verDesc = `app ${appVersion} res ${version}`;
export const ctype = 'weiqi';
export const platform = host.os;
/** the current course flow with its summaries */
export const newCourse = true;
export { isEmulator };

export const wx_app_id = setting(host.os === 'ios' ? 'wxAppIdIos' : 'wxAppIdAndroid');
export const wx_web_appid = setting('wxWebAppId');

export const get_clientKey = () => '';
export const getConnectGSServer = () => '|game=weiqi';
export const getConnectLiveServer = () => 'live' as const;
export const getConnectWzqServer = () => '|game=wzq';

/** The game kinds that this client plays, each with the client key behind it where there is one. */
export const getSupportStr = (): string =>
  ['weiqi', 'live', 'wzq'].flatMap((kind) => [...new Set([kind, kind + get_clientKey()])]).join('|');

const GATE_PORT = 4002;

/** Read at each connection, so that a new remote configuration counts from the next one on. */
export function get_url_longconnect(): string {
  if ((Appcfg.is_offline_hd && host.os === 'ios') || Appcfg.http) return `${socketRoot('gateServer', GATE_PORT)}/`;
  return Appcfg.long_url || `${socketRoot('webServer')}/wqwss`;
}

/** The root of the HTTP api; the api's name follows directly. */
export const get_http_header = (..._ignored: unknown[]): string => `${httpRoot('webServer')}/wqhttps/`;

/** The business server's root. */
export const http_http_header = `${httpRoot('businessServer')}/`;

const IOS_CHANNEL = '08I002';
let channel: string | undefined;

/** Without a text only iOS gets a channel, its own; elsewhere the one that is set stays. */
export function initChannel(text?: string) {
  if (text) channel = text;
  else if (host.os === 'ios') channel = IOS_CHANNEL;
}

export function getChannel(): string {
  if (!channel) throw new Error('invalid channel!');
  return channel;
}

/** The settings string that goes with every login. */
export async function get_clientInfo(): Promise<string> {
  const deviceId = await getDeviceID();
  return [
    `version=${appVersion}`,
    `channel=${getChannel()}`,
    `ua=${userAgent}`,
    `ctype=${ctype}`,
    `client_key=${get_clientKey()}`,
    `devid=${deviceId}`,
    `lua=${version}`,
  ].join('|');
}
