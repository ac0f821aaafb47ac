import { modifyUserPhoto, useThirdAvatar as returnToThirdAvatar } from '@/api/users';
import { dispatch, getState } from '@/models/state';
import { getCostCoinById, updateUserPhoto } from '@/models/user';
import { httpRoot } from '@/platform/servers';
import { avatarPrice, profileActions, type SystemAvatar, withAvatar } from '@/school';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { coverChange, coverWhile, showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';

const photoIds = () => getState().extraInfo.photoIds;

/** The first coin pictures have no larger edition. */
const LAST_SMALL = 7;

/** Whatever costs coins is asked about first. `close` runs once the server has answered. */
export function handleConfirm(avatar: SystemAvatar | undefined, close: () => void) {
  if (!avatar) return showToast('请先选择头像');
  const picture = avatarPrice(avatar, photoIds());
  const change = getCostCoinById(profileActions.avatar)(getState());
  const isLarge = avatar.type === 'coin' && avatar.index > LAST_SMALL;
  if (picture + change === 0) return send(avatar, isLarge, close);
  showAskBoxTs({
    content: `更换头像消费${change}+购买头像消费${picture}=合计消费${change + picture}围棋币`,
    callback: (isSure) => isSure && send(avatar, isLarge || avatar.type === 'free', close),
  });
}

async function send(avatar: SystemAvatar, isHd: boolean, close: () => void) {
  const reply = await coverChange(modifyUserPhoto(httpRoot('avatarServer') + avatar.path, isHd), ({ data }) => {
    updateUserPhoto(data.photo ?? avatar.path, true);
    dispatch(updateExtraInfo({ photoIds: withAvatar(avatar, photoIds()) }));
  });
  if (!reply) return;
  if (reply.errcode !== 0) showErrorToast(reply);
  close();
}

/** Goes back to the picture of the outside account. */
export async function handleUseTA(close: () => void) {
  const reply = await coverWhile(returnToThirdAvatar()).catch(() => undefined);
  if (!reply) return;
  if (reply.errcode !== 0) return showErrorToast(reply);
  showToast('重新登录第三方账号生效');
  close();
}
