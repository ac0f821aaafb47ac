/** The end of a login, and the way back in. */
import { host } from '@/platform/host';
import { resetLoginAckInfo } from '@/store/features/loginAck';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import { setClock } from '@/utils/clock';
import { getErrorDesc, removeWaitLayer, showAskBoxTs, showWaitLayer } from '@/utils/feedback';
import { dropLogin, login } from './login';
import { getLoginSid, isAccountBindV1 } from './ownRecord';
import { forgetSid, isInOtherWindow, isLeft, isLoggedIn, leaveSid, setSid } from './session';
import { dispatch } from './state';

const openLogin = () => dispatch(updateNoPersistUserModelState({ wayIn: '/pages/account/Login' }));

/** The tickets of the accounts that were open last, as far back as they have other keys too. */
let boundSids: string[] = [];

/** Whoever doesn't say who they are returns only to an account that has no other key. */
export async function forgetBoundAccount(): Promise<void> {
  if (isLoggedIn() || !boundSids.length) return;
  // A login that was cut short has not yet put its ticket in the place of another account's, which may have no other key.
  if (host.os !== 'web') return void (await Promise.all(boundSids.map(forgetSid)));
  await setSid('');
  // Behind a window's own ticket lies the one that all share.
  if (await isInOtherWindow()) await setSid('');
}

/**
 * Logs out on this device. A `reply` says why, and the learner reads it; with a ticket that is still good, the learner may
 * return.
 */
export function resetLogin(reply?: unknown, clearTicket = true): void {
  const sid = getLoginSid();
  if (isLoggedIn()) boundSids = isAccountBindV1() ? [...boundSids, sid] : [];
  removeWaitLayer();
  dropLogin();
  if (clearTicket) void leaveSid(sid);
  dispatch(updateNoPersistUserModelState({ _local_time: 0 }));
  setClock();
  dispatch(resetLoginAckInfo());
  if (reply) tellWhy(reply, clearTicket ? '' : sid);
  else openLogin();
}

/** `sid`: the ticket with which the learner may return, or nothing. */
function tellWhy(reply: unknown, sid: string): void {
  const leave = async () => {
    openLogin();
    // The next one who comes to a browser may be another child.
    if (sid && boundSids.length && host.os === 'web' && !(await isInOtherWindow())) await forgetSid(sid);
  };
  const onAnswer = async (wantsBack: boolean) =>
    wantsBack && sid && !(await isLeft(sid)) ? returnWith(sid, reply) : leave();
  showAskBoxTs({ title: '警告', content: getErrorDesc(reply), callback: onAnswer, onDismiss: () => onAnswer(false) });
}

/** The stored ticket may be another window's by now. */
function returnWith(sid: string, reply: unknown): void {
  const endWait = showWaitLayer('登录中...');
  void login(
    undefined,
    (answer, flag) => {
      endWait();
      // The expired ticket is forgotten; one that is stored now is another window's.
      if (flag === true) resetLogin(answer, false);
      if (flag !== undefined || isLoggedIn()) return;
      // The learner decides about another try.
      dropLogin();
      tellWhy(reply, sid);
    },
    sid,
  );
}
