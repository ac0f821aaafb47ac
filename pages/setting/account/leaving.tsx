/** What may cost a learner the account: each of these asks first. */
import type { ReactNode } from 'react';
import { conn } from '@/api/conn';
import { deleteAccount, unbindOutsideAccount, unbindPhoneNumber } from '@/api/users';
import { Text } from '@/component/Text';
import { endLogin, hasAnonymousLogin, leaveAccount, showLogin } from '@/modals/showLogin';
import { isAnonymous, noteUnboundPhone, setSid, unbindAccount } from '@/models/user';
import { host } from '@/platform/host';
import { exitApp, RNRestart } from '@/platform/native';
import { colours } from '@/utils/colours';
import { coverChange, showAskBoxTs, showErrorToast, showMsgBoxTs, showToast } from '@/utils/feedback';
import type { Outcome } from '@/wire';

const inRed = (text: string) => <Text style={{ color: colours.warning }}>{text}</Text>;

function warn(content: ReactNode, okButtonText: string, goOn: () => unknown, title?: string) {
  showAskBoxTs({ title, content, okButtonText, callback: (isSure) => isSure && goOn() });
}

export function handleGoToLogin() {
  // In a school, another child may come to this browser next.
  if (!isAnonymous()) return host.os === 'web' ? leaveAccount() : changeAccount();
  const account = <Text style={{ color: 'blue', fontWeight: 'bold' }}>匿名帐号</Text>;
  warn(<>切换帐号会导致此{account}丢失!</>, '仍要切换', changeAccount, '温馨提示');
}

/** Where nobody may stay anonymous, the present login ends first. */
const changeAccount = () => (hasAnonymousLogin() ? showLogin() : endLogin());

function unbind(what: string, call: () => Promise<Outcome | undefined>, note: () => void) {
  warn(
    <>
      解除{what}绑定可能会导致此{inRed('帐号丢失')}!
    </>,
    '仍要解除',
    async () => {
      const reply = await coverChange(call(), note);
      showToast(reply?.errcode === 0 ? '解绑成功!' : '解绑失败!');
    },
  );
}

export const handleUnBindPhone = () => unbind('第三方', unbindOutsideAccount, unbindAccount);
export const unBindPhone = () => unbind('手机', unbindPhoneNumber, noteUnboundPhone);

export function handleUnregister() {
  warn(<>注销帐号会{inRed('清除与它有关的全部个人信息，且无法恢复')}，确定要注销吗？</>, '仍要删除', async () => {
    const reply = await coverChange(deleteAccount(), () => void setSid(''));
    // Perhaps only the answer was lost: the next login shows whether the account is still there.
    if (!reply) return conn.restart();
    if (reply.errcode !== 0) return showErrorToast(reply);
    showMsgBoxTs({ content: '注销成功', callback: quit, onDismiss: quit });
  });
}

const quit = () => (host.APIModule.exitApp ? exitApp() : RNRestart.restart(''));
