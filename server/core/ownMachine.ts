import type { IncomingMessage } from 'node:http';
import type { Settings } from './settings';

const LOOPBACK = /^(localhost|127(\.\d{1,3}){3}|::1|\[::1\])$/i;
const PROXY_HEADER = /^(forwarded|via|x-forwarded-.*|x-real-ip)$/;

/** Whether a request can only have come from the machine that the school runs on. */
export function isFromOwnMachine({ headers }: IncomingMessage, { host }: Settings): boolean {
  const called = (headers.host ?? '').replace(/:\d+$/, '');
  return LOOPBACK.test(host) && LOOPBACK.test(called) && !Object.keys(headers).some((name) => PROXY_HEADER.test(name));
}
