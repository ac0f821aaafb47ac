import { Appcfg } from '@/utils/appcfg';

/** Before the start there is no configuration, connection or login: only these addresses can be opened. */
const OPEN_FROM_OUTSIDE = /^\/(conversations(\/|$)|$)/;
const FOR_DEVELOPERS = /^\/pages\/(dev\/|practise\/modalTest)/;

let hasStarted = false;

export function noteStart() {
  hasStarted = true;
}

export function mayOpen(pathname: string): boolean {
  // The server allows these on its own machine only.
  if (FOR_DEVELOPERS.test(pathname)) return hasStarted && (__DEV__ || Boolean(Appcfg.dev_pages));
  return hasStarted || OPEN_FROM_OUTSIDE.test(pathname);
}
