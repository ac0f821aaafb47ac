/** The ways in which the api functions call. */
import type { Asks, CallName, Reply } from '@/wire';
import { request } from './base';
import { sid } from './session';

export const get = <Name extends CallName>(url: Name, params?: Asks<Name>) =>
  request<Reply<Name>>({ url, method: 'GET', params: params as Record<string, unknown> });

export const post = <Name extends CallName>(url: Name, body?: Asks<Name>) =>
  request<Reply<Name>>({ url, method: 'POST', body });

/** In the name of the logged-in user: the server goes by the ticket. */
export const postAsUser = <Name extends CallName>(url: Name, fields?: Asks<Name>) =>
  request<Reply<Name>>({ url, method: 'POST', body: { sid: sid(), ...(fields as object) } });

/** For calls that are answered with a packet. */
export const postForPacket = <Name extends CallName>(url: Name, body?: Asks<Name>) =>
  request<Reply<Name>>({ url, method: 'POST', body, responseType: 'arraybuffer' });
