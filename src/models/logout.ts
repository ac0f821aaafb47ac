/** The end of a login, and the way back in. */
import { host } from '@/platform/host';
import { getRouter } from '@/store';
import { resetLoginAckInfo } from '@/store/features/loginAck';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import { setClock } from '@/utils/clock';
import { getErrorDesc, removeWaitLayer, showAskBoxTs, showWaitLayer } from '@/utils/feedback';
import { dialogs } from './dialogs';
import { dropLogin, login } from './login';
import { getLoginSid } from './ownRecord';
import { forgetSid, getOnlySids, isInOtherWindow, isLeft, isLoggedIn, leaveSid } from './session';
import { dispatch } from './state';

const LOGIN = '/pages/account/Login';

function openLogin(): void {
  dispatch(updateNoPersistUserModelState({ wayIn: LOGIN }));
  // Nothing else leads away from the start.
  if (dialogs.screenOnTop() === '/pages/loading') getRouter()?.replace(LOGIN);
}

/**
 * Logs out on this device. A `reply` says why, and the learner reads it; with a ticket that is still good, the learner may
 * return.
 */
export function resetLogin(reply?: unknown, clearTicket = true): void {
  const sid = getLoginSid();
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
    // The start has logged in by itself meanwhile.
    if (isLoggedIn()) return;
    dropLogin();
    openLogin();
    // The next one who comes to a browser may be another child.
    if (!sid || host.os !== 'web' || (await getOnlySids()).includes(sid) || (await isInOtherWindow())) return;
    await forgetSid(sid);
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
