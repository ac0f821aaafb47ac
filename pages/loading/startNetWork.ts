import { conn } from '@/api/conn';
import { requestAsync } from '@/api/http';
import { registerEvent } from '@/modals/registerEvent';
import { getSid } from '@/models/user';
import { ctype, getChannel, initChannel, platform, rtver, version } from '@/platform/config';
import { disableIdleTimer } from '@/platform/native';
import { Appcfg, setAppcfg, type RemoteConfig } from '@/utils/appcfg';
import { sleep } from '@/utils/timers';
import { initRegisterApp } from './registerApp';

/** From here on the app talks to the school. The channel is known since the package was checked. */
export async function startNetWork() {
  initChannel();
  void initRegisterApp();
  disableIdleTimer();
  setAppcfg(await fetchConfig());
  Appcfg.forgroundTime = 0;
  start_login();
}

function start_login() {
  registerEvent();
  conn.restart();
}

/** Without its configuration the app can't start, so it asks until it gets one. */
async function fetchConfig(): Promise<RemoteConfig> {
  const data = { ch: getChannel(), rtver, version, dev: platform, ctype, sid: await getSid() };
  for (;;) {
    const reply = await requestAsync<unknown>({ api: 'appcfg', data, tryCount: -1 });
    if (reply && typeof reply === 'object' && !Array.isArray(reply)) return reply as RemoteConfig;
    await sleep(1);
  }
}
