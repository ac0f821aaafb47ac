import { getWeChatAnswer } from '@/api/users';
import { login } from '@/models/user';
import { host } from '@/platform/host';
import { coverWhile, showMsgBoxTs, showToast, showWaitLayer } from '@/utils/feedback';
import type { WeChatAnswer } from '@/wire';
import type { SignInMode } from './mode';
import { withBinding } from './outsideAccounts';
import { newState } from './qrPage';

/** Signs in through the WeChat app. */
export async function wechatAppLogin(mode: SignInMode) {
  const { wechat } = host;
  const state = newState();
  try {
    if (!wechat || !(await wechat.isWXAppInstalled())) {
      showMsgBoxTs({ content: `请先安装微信客户端再进行${mode.word}!` });
      return;
    }
    const result = await wechat.sendAuthRequest('snsapi_userinfo', state);
    if ((result.state ?? state) !== state) throw new Error('请重试');
    void coverWhile(getWeChatAnswer(result.code)).then((answer) => checkLoginWithUserInfo(answer, mode));
  } catch (error) {
    const { code, message } = error as { code?: number; message?: string };
    showToast(code === -4 ? '您拒绝授权登录！' : `${mode.word}授权发生错误：${message}`);
  }
}

const isAnswer = (value: unknown): value is WeChatAnswer =>
  typeof value === 'object' && (value as WeChatAnswer | null)?._type === 'wxweblogin';

/** Logs in with an answer; false for a message that is none, or says that the sign-in failed. */
export function checkLoginWithUserInfo(answer: unknown, mode: SignInMode): boolean {
  if (!isAnswer(answer)) return false;
  if (answer.errcode) {
    showMsgBoxTs({ content: `${mode.word}服务器错误!${answer.errmsg}` });
    return false;
  }
  const { nickname, sex, headimgurl, province, city } = answer;
  // The server knows the two ids crossed.
  const [openid, unionid] = [answer.unionid, answer.openid];
  const record = { src: 'wxweb' as const, nickname, sex, headimgurl, openid, province, city, unionid };
  const endWait = showWaitLayer(`${mode.word}中`);
  void login(
    withBinding(record, mode),
    (_reply, flag) => {
      endWait();
      if (flag !== 0) return;
      showToast('登录成功!');
      mode.onDone();
    },
    '',
  );
  return true;
}
