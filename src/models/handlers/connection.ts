import type { LongConnectionTs } from '@/api/conn';
import { ErrorCode, type ErrorNotify } from '@/protocol';
import eventBus from '@/utils/event';
import { onCheckAckError } from '@/utils/feedback';
import { login } from '../login';
import { resetLogin } from '../logout';
import { getLoginSid, getUserInfo } from '../ownRecord';
import { isLoggedIn } from '../session';

/** The loss has been announced, and no login has been answered since. */
let isLossKnown = false;

/** Every new connection begins with a login; a lost one matters to whoever sits in a game. */
export function onStatus(connection: LongConnectionTs): void {
  if (connection.isConnected()) {
    if (isLoggedIn()) void logInAgain();
  } else if (!isLossKnown && getUserInfo()._serverid) {
    isLossKnown = true;
    void eventBus.emit('duiyi.offline');
  }
}

function logInAgain(): Promise<void> {
  const onAnswer = (reply: unknown, flag?: 0 | true) => {
    isLossKnown = false;
    if (flag === true) resetLogin(reply);
  };
  return login(undefined, onAnswer, getLoginSid());
}

export function onErrorNotify(notice: ErrorNotify): void {
  // The ticket is still good, and on a phone the only key to an anonymous account.
  if (notice._error === ErrorCode.error_repeat_login) resetLogin(notice, false);
  onCheckAckError(notice);
}
