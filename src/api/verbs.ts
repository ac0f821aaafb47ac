/** The ways in which the api functions call. */
import type { Asks, CallName, Reply } from '@/wire';
import { request, type ApiRequestOptions } from './base';
import { requestAsync } from './http';
import { sid } from './session';

export type Patience = Pick<ApiRequestOptions, 'retryCount' | 'timeout'>;

export const get = <Name extends CallName>(url: Name, params?: Asks<Name>, patience?: Patience) =>
  request<Reply<Name>>({ url, method: 'GET', params: params as Record<string, unknown>, ...patience });

export const post = <Name extends CallName>(url: Name, body?: Asks<Name>, patience?: Patience) =>
  request<Reply<Name>>({ url, method: 'POST', body, ...patience });

/** In the name of the logged-in user: the server goes by the ticket. */
export const postAsUser = <Name extends CallName>(url: Name, fields?: Asks<Name>, patience?: Patience) =>
  request<Reply<Name>>({ url, method: 'POST', body: { sid: sid(), ...(fields as object) }, ...patience });

/** For calls that are answered with a packet. */
export const postForPacket = <Name extends CallName>(url: Name, body?: Asks<Name>) =>
  request<Reply<Name>>({ url, method: 'POST', body, responseType: 'arraybuffer' });

/** Like `postAsUser`, but it gives nothing when no answer comes, and never rejects. */
export const askAsUser = <Name extends CallName>(api: Name, fields?: Asks<Name>, tryCount?: number) =>
  requestAsync<Name>({ api, data: { sid: sid(), ...(fields as object) } as Asks<Name>, tryCount });
