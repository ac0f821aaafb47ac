import { log } from '@/api/log';
import { getLoginSid, getUid, login, type SignInRecord } from '@/models/user';
import { host } from '@/platform/host';
import { getErrorDesc, showToast, showWaitLayer } from '@/utils/feedback';
import type { SignInMode } from './mode';

/** In binding mode the ticket says to which account the outside one shall belong. */
export const withBinding = (record: SignInRecord, { isBind }: SignInMode): SignInRecord =>
  isBind ? { ...record, bindingSid: getLoginSid() } : record;

/** Without their names an error's fields don't show in JSON. */
const logFailure = (type: string, error: unknown) =>
  log('login_hd', `uid=${getUid()}|login_type=${type}|err=${JSON.stringify(error, ['code', 'message'])}`);

export async function huaweiLogin(mode: SignInMode) {
  const endWait = showWaitLayer('登录中...');
  try {
    if (!host.huaweiAccount) throw new Error('no account kit');
    const { accessToken, unionId } = await host.huaweiAccount.signIn();
    const record = withBinding({ src: 'huawei', identityToken: accessToken, unionId }, mode);
    await login(
      record,
      (reply, flag) => {
        endWait();
        showToast(flag === 0 ? `${mode.word}成功` : getErrorDesc(reply));
        if (flag === 0) mode.onDone();
      },
      '',
    );
  } catch (error) {
    logFailure('huawei', error);
    endWait();
    showToast('登录失败');
  }
}

export async function appleLogin(mode: SignInMode) {
  try {
    const { user, identityToken, authorizationCode } = await host.apple!.signIn();
    const record = withBinding({ src: 'apple', user_id: user, identityToken, authorizationCode }, mode);
    await login(
      record,
      (_reply, flag) => {
        if (flag !== 0) return;
        showToast(`${mode.word}成功`);
        mode.onDone();
      },
      '',
    );
  } catch (error) {
    logFailure('apple', error);
  }
}
