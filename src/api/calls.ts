/** What all HTTP calls share: addresses, bodies, time-outs, and what a reply's body holds. */
import { utf8Text } from '@/cipher';
import { get_http_header, http_http_header } from '@/platform/config';
import { DataObject, decodePacket, OBufStream, TICKET_HEADER, WISH_HEADER } from '@/protocol';
import { startTimer, stopTimer, type TimerHandle } from '@/utils/timers';
import type { Outcome } from '@/wire';
import { forThisUser, sid } from './session';
import { send, type HttpAnswer, type HttpCall } from './transport';
import { beginWish } from './wishes';

/** The JSON reply of most apis. */
export interface ApiReply<Data = any> extends Outcome {
  data: Data;
}

/** An api name means the same with and without a leading slash. */
export const apiAddress = (api: string) => `${get_http_header().replace(/\/+$/, '')}/${api.replace(/^\/+/, '')}`;

export function bytesOf(packet: DataObject): ArrayBuffer {
  const stream = new OBufStream();
  packet.serializeToBuf(stream);
  return stream.getArrayBuffer();
}

/** The packet that a body holds; nothing when its type is unknown or its bytes don't hold together. */
export function packetIn(body: unknown): DataObject | undefined {
  const decoded = body instanceof ArrayBuffer ? decodePacket(body) : undefined;
  return decoded?.whole ? decoded.packet : undefined;
}

/** The value that a body holds as JSON text, else the body as it came. */
export function jsonIn(body: string | ArrayBuffer): unknown {
  try {
    return JSON.parse(typeof body === 'string' ? body : utf8Text(new Uint8Array(body)));
  } catch {
    return body;
  }
}

/** Ahead of the body, so that the school knows who calls before it reads. No other server gets them. */
function ownHeaders(url: string, number?: string): Record<string, string> {
  const isOurs = [get_http_header(), http_http_header].some((root) => url.startsWith(root));
  return isOurs && sid() ? { [TICKET_HEADER]: sid(), ...(number && { [WISH_HEADER]: number }) } : {};
}

/** One attempt; nothing when its time (in seconds, 0 for any) runs out, or another child has logged in meanwhile. */
export async function attempt(call: Omit<HttpCall, 'signal'>, timeout: number): Promise<HttpAnswer | undefined> {
  const canceller = new AbortController();
  let timer: TimerHandle | undefined;
  const expiry = new Promise<undefined>((resolve) => {
    if (timeout) timer = startTimer(timeout, () => resolve(undefined));
  });
  const wish = call.method === 'GET' ? undefined : beginWish(`${call.method} ${call.url}`, call.body);
  const headers = { ...call.headers, ...ownHeaders(call.url, wish?.number) };
  const isForUser = forThisUser();
  const answer = await Promise.race([send({ ...call, headers, signal: canceller.signal }), expiry]);
  stopTimer(timer);
  wish?.end(answer?.status === 200);
  if (!answer) canceller.abort();
  return isForUser() ? answer : undefined;
}
