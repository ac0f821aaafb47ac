import { closeTeenagerMode, openTeenagerMode } from '@/api/users';
import { setTeenMode } from '@/models/user';
import { TEEN_MODE_IS_ON, TEEN_PASSWORD_LENGTH } from '@/school';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';

/** Turns the mode on or off with a password. Gives whether the server did; nothing when it wasn't asked or didn't answer. */
export async function switchTeenMode(turnsOn: boolean, password: string): Promise<boolean | undefined> {
  if (password.length !== TEEN_PASSWORD_LENGTH) return undefined;
  const reply = await coverWhile(change(turnsOn, password).catch(() => undefined));
  if (!reply) return undefined;
  if (reply.errcode !== 0) {
    showErrorToast(reply);
    return false;
  }
  showToast(turnsOn ? '开启青少年模式成功, 请家长记住自己的密码' : '关闭青少年模式成功');
  return true;
}

/** The mode may be on already, by an answer that was lost. */
async function change(turnsOn: boolean, password: string) {
  const reply = await (turnsOn ? openTeenagerMode : closeTeenagerMode)(password);
  const isSo = reply.errcode === 0 || reply.errcode === TEEN_MODE_IS_ON;
  if (isSo) setTeenMode(turnsOn, 'data' in reply ? Number(reply.data) : 0);
  return reply;
}
