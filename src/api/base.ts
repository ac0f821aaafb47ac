/** The client of the api functions beside this file: a promise of the reply, rejected when the call fails. */
import { DataObject } from '@/protocol';
import { sleep } from '@/utils/timers';
import { apiAddress, attempt, bytesOf, jsonIn, packetIn, type ApiReply } from './calls';
import { logValue } from './traffic';
import type { UploadProgress } from './transport';

export type { ApiReply } from './calls';

export interface ApiRequestOptions {
  /** the api's name, or an absolute address */
  url: string;
  method?: string;
  /** the query of a GET; what is missing is left out */
  params?: Record<string, unknown>;
  /** a packet, or what goes as JSON; for POST and PUT */
  body?: unknown;
  /** the reply is a packet */
  responseType?: 'arraybuffer';
  handleUploadProgress?: UploadProgress;
  /** further attempts after a failed one */
  retryCount?: number;
  /** ms before each of them */
  retryDelay?: number;
  /** seconds that an attempt may take */
  timeout?: number;
}

export async function request<Reply = ApiReply>(options: ApiRequestOptions): Promise<Reply> {
  const { retryCount = 0, retryDelay = 100, timeout = 10 } = options;
  const call = callOf(options);
  for (let retried = 0; ; retried++) {
    const answer = await attempt(call, timeout);
    if (answer?.status === 200) return replyOf(answer.body, call.asBytes) as Reply;
    if (answer && answer.status > 200 && answer.status < 300) throw new Error('响应码不为 200');
    if (retried >= retryCount) throw new Error(answer?.status ? `status ${answer.status}` : '网络错误!');
    await sleep(retryDelay / 1000);
  }
}

function callOf({ url, method = 'GET', params, body, responseType, handleUploadProgress }: ApiRequestOptions) {
  const address = /^https?:/i.test(url) ? url : apiAddress(url);
  const call = {
    method,
    url: address,
    headers: { 'Content-Type': 'application/json; charset=utf-8' },
    asBytes: responseType === 'arraybuffer',
  };
  switch (method) {
    case 'GET':
      logValue('params is ', params);
      return { ...call, url: withQuery(address, params) };
    case 'POST':
    case 'PUT':
      return {
        ...call,
        body: body instanceof DataObject ? bytesOf(body) : JSON.stringify(body),
        onUploadProgress: handleUploadProgress,
      };
    case 'DELETE':
      return { ...call, asBytes: false };
    default:
      return { ...call, method: 'GET', asBytes: false };
  }
}

function withQuery(address: string, params: Record<string, unknown> = {}): string {
  const query = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}

function replyOf(body: string | ArrayBuffer, isPacketDue: boolean): unknown {
  const reply = jsonIn(body);
  if (!isPacketDue || reply !== body) return reply;
  const packet = packetIn(body);
  if (!packet) throw new Error('网络错误!');
  return packet;
}
