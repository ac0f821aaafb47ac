import { ask, conn, type ReplyHandler } from '@/api/conn';
import { Text } from '@/component/Text';
import { isAnonymous, noteBoundPhone, phoneLogin } from '@/models/user';
import { BindReq, CommonAck, ErrorCode, template_code_type, VerifyPhoneReq } from '@/protocol';
import { getErrorDesc, showAskBoxTs, showMsgBoxTs, showToast, showWaitLayer } from '@/utils/feedback';
import { isValidMobileNumberTs } from '@/utils/texts';
import type { SignInMode } from './mode';

/** The name of an account that belongs to a phone. */
const accountOf = (phone: string) => 'qtxyi:' + phone;

/** Says what is wrong with a number. */
function isGood(phone: string): boolean {
  const { flag, message } = isValidMobileNumberTs(phone);
  if (!flag) showToast(message);
  return flag;
}

/** `onSent` gets what the school says about the code's way, if anything. */
export async function sendCode(phone: string, { isBind }: SignInMode, onSent: (text: string) => void) {
  if (!isGood(phone)) return;
  const usetype = isBind ? template_code_type.phone_bind_verify : template_code_type.login_verify;
  const reply = await ask(new VerifyPhoneReq(true, { usetype, phone: accountOf(phone) }), '发送短信');
  if (reply._error) return showMsgBoxTs({ content: getErrorDesc(reply) });
  if (!reply._errmsg) showToast('发送成功！');
  onSent(reply._errmsg);
}

export function bindPhone(phone: string, code: string, { onDone }: SignInMode) {
  if (!isGood(phone)) return;
  const _username = accountOf(phone);
  const onReply: ReplyHandler = (reply, isWanted) => {
    if (!reply._error) noteBoundPhone(_username);
    if (!isWanted) return;
    if (reply._error) return showMsgBoxTs({ content: getErrorDesc(reply) });
    onDone();
    showToast('绑定手机号成功!');
  };
  conn.request(new BindReq(true, { _username, _code: code }), onReply, '绑定手机号');
}

const texts = {
  login: { wait: '登录中！', success: '登录成功!' },
  register: { wait: '注册中！', success: '注册成功！' },
};

export function loginByPhone(phone: string, code: string, mode: SignInMode, isNew = false) {
  if (!isGood(phone)) return;
  const { wait, success } = isNew ? texts.register : texts.login;
  const onEnd = (reply: unknown, isIn: boolean) => {
    endWait();
    if (isIn) {
      showToast(success);
      mode.onDone();
    } else if (reply instanceof CommonAck && reply._error === ErrorCode.error_user_notexist) {
      askToRegister(() => loginByPhone(phone, code, mode, true));
    }
  };
  const endWait = showWaitLayer(wait);
  void phoneLogin(accountOf(phone), code, onEnd, isNew ? '1' : '');
}

function askToRegister(register: () => void) {
  const warning = <Text style={{ color: 'red', fontSize: 38 }}>{'\n(注册新账号会导致此匿名账号丢失)'}</Text>;
  showAskBoxTs({
    content: <>该手机用户不存在，是否注册？{isAnonymous() && warning}</>,
    callback: (isSure) => isSure && register(),
  });
}
