/** The HTTP api by name: no call here throws or rejects, a failed one ends with nothing. */
import { DataObject } from '@/protocol';
import { coverWhile, getErrorDesc, showWaitLayer } from '@/utils/feedback';
import { sleep } from '@/utils/timers';
import type { Answers, Asks, CallName, Reply } from '@/wire';
import { apiAddress, attempt, bytesOf, jsonIn, packetIn, type ApiReply } from './calls';
import { withoutSecrets } from './secrets';
import { logPacket } from './traffic';
import type { HttpCall } from './transport';

export type { ApiReply } from './calls';

export interface HttpRequestOptions<Name extends CallName = CallName> {
  /** the api's name, with a query if it wants one */
  api: Name | `${Name}?${string}`;
  /** goes out as JSON */
  data?: Asks<Name>;
  /** POST when there is `data`, else GET */
  method?: string;
  /** attempts, a second apart, while the status isn't 200; 0 or less: until it is */
  tryCount?: number;
  /**
   * Gets the reply's JSON value, else its text or bytes; nothing after a failure. `isWanted`: false when the wait was taken
   * away, and the screen has moved on.
   */
  callback?: (reply: Reply<Name> | undefined, isWanted: boolean) => void;
  /** what the wait layer says until the call ends; false for no wait layer */
  wait?: string | false;
  /** seconds that an attempt may take, 15 by default, 0 for any; once they are over the call has failed */
  timeout?: number;
  responseType?: 'arraybuffer' | 'text';
  header?: Record<string, string>;
}

export function request<Name extends CallName>(options: HttpRequestOptions<Name>): void {
  const { api, data, method, tryCount = 1, callback, wait, timeout = 15, responseType, header } = options;
  const endWait = typeof wait === 'string' ? showWaitLayer(wait) : undefined;

  const { body, type } = contentOf(data);
  const call = {
    method: method?.toUpperCase() ?? (data ? 'POST' : 'GET'),
    url: apiAddress(api),
    headers: { ...header, ...(header && { 'If-Modified-Since': '0' }), ...(type && { 'Content-Type': type }) },
    body,
    asBytes: responseType === 'arraybuffer',
  };
  void exchange(call, tryCount, timeout).then((reply) => {
    const isWanted = endWait?.() ?? true;
    callback?.(reply as Reply<Name> | undefined, isWanted);
  });
}

export const requestAsync = <Name extends CallName>(options: HttpRequestOptions<Name>) =>
  new Promise<Reply<Name> | undefined>((resolve) => request({ ...options, callback: resolve }));

export const requestAsyncAck = requestAsync;

/** A tap's call, under the wait layer with its own text: its reply never comes once the wait was taken away. */
export const requestWaitAsync = <Name extends CallName>(options: HttpRequestOptions<Name>) =>
  coverWhile(requestAsync(options));

/** A call that is answered with a packet: it comes as `data`, and any failure as a reply with its `errcode`. */
export async function requestPacketAsync<Name extends CallName>(
  options: Omit<HttpRequestOptions<Name>, 'callback' | 'responseType'>,
): Promise<ApiReply<Answers<Name>>> {
  const reply: unknown = await requestAsync<Name>({ ...options, responseType: 'arraybuffer' });
  if (typeof reply === 'object' && reply && 'errcode' in reply) return reply as ApiReply<Answers<Name>>;
  const packet = packetIn(reply);
  if (!packet) return { errcode: 1, errmsg: getErrorDesc() } as ApiReply<Answers<Name>>;
  logPacket(`${withoutSecrets(options.api)} success `, packet);
  return { errcode: 0, errmsg: 'ok', data: packet as Answers<Name> };
}

/** Tries until a status 200 comes, the tries are used up or one of them takes too long. */
export async function exchange(call: Omit<HttpCall, 'signal'>, tryCount: number, timeout: number): Promise<unknown> {
  for (let tried = 1; ; tried++) {
    const answer = await attempt(call, timeout);
    if (!answer) {
      console.warn('网络请求超时了...');
      return undefined;
    }
    if (answer.status === 200) return jsonIn(answer.body);
    console.warn(`${withoutSecrets(call.url)} error,status=${answer.status}`);
    if (tryCount > 0 && tried >= tryCount) return undefined;
    await sleep(1);
  }
}

function contentOf(data: unknown): { body?: string | ArrayBuffer; type?: string } {
  if (!data) return {};
  const bytes = data instanceof DataObject ? bytesOf(data) : data;
  if (bytes instanceof ArrayBuffer || ArrayBuffer.isView(bytes)) {
    return { body: bytes as ArrayBuffer, type: 'application/octet-stream' };
  }
  return { body: JSON.stringify(data), type: 'application/json;charset=utf8' };
}
