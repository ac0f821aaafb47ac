import type { IncomingMessage } from 'node:http';
import type { Settings } from './settings';

const LOOPBACK = /^(localhost|127(\.\d{1,3}){3}|::1|\[::1\])$/i;
const PROXY_HEADER = /^(forwarded|via|x-forwarded-.*|x-real-ip)$/;

export const isOwnAddress = (host: string) => LOOPBACK.test(host);

const calledName = ({ headers }: IncomingMessage) => (headers.host ?? '').replace(/:\d+$/, '');

/** Whether a request can only have come from the machine that the school runs on. */
export const isFromOwnMachine = (request: IncomingMessage, { host }: Settings): boolean =>
  isOwnAddress(host) && !cameThroughProxy(request);

/** Of a request from this machine: whether it was made for somebody else. */
export const cameThroughProxy = (request: IncomingMessage): boolean =>
  !isOwnAddress(calledName(request)) || Object.keys(request.headers).some((name) => PROXY_HEADER.test(name));

/** The played sign-ins confirm anybody who knows their test users, so they are not for strangers. */
export const maySignInByPlay = (request: IncomingMessage, settings: Settings): boolean =>
  (settings.playedSignIns || isFromOwnMachine(request, settings)) && !isFromForeignPage(request);

/** Whether a page of another site asks, in the browser of somebody who may. Another port of the same machine is at home. */
function isFromForeignPage(request: IncomingMessage): boolean {
  const { origin } = request.headers;
  if (origin === undefined) return false;
  const [called, page] = [calledName(request), URL.canParse(origin) ? new URL(origin).hostname : ''];
  return page !== called.toLowerCase() && !(isOwnAddress(page) && isOwnAddress(called));
}
