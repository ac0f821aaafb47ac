import { ctype, getChannel, platform, rtver, version } from '@/platform/config';
import { requestAsync } from './http';

/** The remote configuration. `sid`: the ticket that the device has kept, for nobody is logged in yet. */
export const getAppcfg = (sid: string) =>
  requestAsync({ api: 'appcfg', data: { ch: getChannel(), rtver, version, dev: platform, ctype, sid } });
