import { Appcfg } from '@/utils/appcfg';
import { request, type HttpRequestOptions } from './http';
import { withoutSecrets } from './secrets';
import { sid } from './session';

/** Sends an event to the remote log. `data` is a text of key=value pairs joined by "|". */
export function log(type: string, data: string, callback?: HttpRequestOptions['callback']): void {
  const text = withoutSecrets(data);
  console.log(`t=${type}|${text}`);
  if (Appcfg.logHideFilter?.includes(type)) return;
  request({ api: 'log', data: { type, data: text, sid: sid() }, tryCount: 5, callback });
}
