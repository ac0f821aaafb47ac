import { conn } from '@/api/conn';
import { getLoginSid, getSid, isAccountBindV1, isLoggedIn, resetLogin, takeOnlyKey } from '@/models/user';
import { host } from '@/platform/host';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { showAskBoxTs } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';

/** Opens the login screen, to log in or to bind the present account to a phone or an outside account. */
export const showLogin = (isBind = false) => getRouter()?.push(toMyHref('/pages/account/Login', { isBind }));

/**
 * Whether anybody may play without saying who they are. Such an account has no key but its ticket, so in a browser,
 * which may forget it, the school has to allow it.
 */
export const hasAnonymousLogin = () =>
  !Appcfg.hide_niming_login && (host.os !== 'web' || Boolean(Appcfg.web_niming_login));

/** Ends the login, also for the server, which would go on counting the learner in. */
export function endLogin(clearTicket = true) {
  resetLogin(undefined, clearTicket);
  conn.restart();
}

/** Ends the login to a bound account. To come back costs the learner a code, so a curious tap doesn't do it. */
export function leaveAccount(goOn?: () => unknown) {
  const leave = () => {
    endLogin();
    goOn?.();
  };
  showAskBoxTs({
    title: '温馨提示',
    content: '切换帐号后，再登录此帐号需要验证!',
    okButtonText: '仍要切换',
    callback: (isSure) => isSure && leave(),
  });
}

/** Plays on without saying who one is. */
export function enterAnonymously() {
  const start = async () => {
    const sid = await takeOnlyKey();
    const isStored = (await getSid()) === sid;
    // The start goes on with whoever is logged in.
    if (isStored && isLoggedIn() && sid !== getLoginSid()) endLogin(false);
    getRouter()?.replace('/pages/loading');
  };
  if (isAccountBindV1()) leaveAccount(start);
  else void start();
}
