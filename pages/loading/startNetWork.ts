import { getAppcfg } from '@/api/appcfg';
import { conn } from '@/api/conn';
import { registerEvent } from '@/modals/registerEvent';
import { getSid } from '@/models/user';
import { initChannel } from '@/platform/config';
import { disableIdleTimer } from '@/platform/native';
import type { RemoteConfig } from '@/school';
import { Appcfg, setAppcfg } from '@/utils/appcfg';
import { sleep } from '@/utils/timers';
import type { Outcome } from '@/wire';
import { initRegisterApp } from './registerApp';

/** From here on the app talks to the school. The channel is known since the package was checked. */
export async function startNetWork(signal: AbortSignal) {
  initChannel();
  void initRegisterApp();
  disableIdleTimer();
  const config = await fetchConfig(signal);
  if (!config) return;
  setAppcfg(config);
  Appcfg.forgroundTime = 0;
  start_login();
}

function start_login() {
  registerEvent();
  conn.restart();
}

/** Without its configuration the app can't start, so it asks until it gets one, or until this start is given up. */
async function fetchConfig(signal: AbortSignal): Promise<RemoteConfig | undefined> {
  const sid = await getSid();
  for (;;) {
    const reply = await getAppcfg(sid);
    if (signal.aborted) return undefined;
    if (isConfig(reply)) return reply;
    await sleep(1);
  }
}

/** A refusal is an object too. */
const isConfig = (reply: unknown): reply is RemoteConfig =>
  typeof reply === 'object' && reply !== null && !Array.isArray(reply) && !(reply as Outcome).errcode;
