/** Changing picture, name and level. A call that gets no answer shows nothing and changes nothing. */
import { modifyUserLevel, modifyUserNickName, uploadPhoto } from '@/api/users';
import { PortalsManager } from '@/component/overlay';
import { BottomSheet, ModifyTxt } from '@/component/widgets';
import { showSystemAvatar } from '@/modals/systemAvatars';
import { getState } from '@/models/state';
import { getCostCoinById, setExp, updateUserNickName } from '@/models/user';
import { pickPhoto, takePhoto } from '@/platform/photo';
import { profileActions, readLevel } from '@/school';
import { coverChange, showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import type { Outcome } from '@/wire';

/** Gives whether it was done, also when the screen has moved on. */
function send<Reply extends Outcome>(
  call: Promise<Reply>,
  success: string,
  keep: (reply: Reply) => void = () => {},
): Promise<boolean> {
  void coverChange(call, keep).then((reply) => {
    if (reply?.errcode === 0) showToast(success);
    else if (reply) showErrorToast(reply);
  });
  return call.then(
    ({ errcode }) => errcode === 0,
    () => false,
  );
}

// -------------------------------------------------------------------------------------------------------- the picture

interface PhotoOptions {
  /** what is said when the camera gives something that is no picture */
  notAPicture: string;
  albumQuality: number;
}

const CAMERA_QUALITY = 0.5;

export function handleUploadUerPhoto({ notAPicture, albumQuality }: PhotoOptions) {
  const fromCamera = () =>
    askFor('访问您的相机', '需要访问您的相机以便您设置头像和拍摄照片', () =>
      upload(takePhoto(CAMERA_QUALITY), notAPicture).catch(() => showToast('申请相机权限错误')),
    );
  const fromAlbum = () =>
    askFor('访问您的相册', '需要访问您的相册以便您设置头像', () =>
      upload(pickPhoto(albumQuality), '只是支持图片').catch(console.warn),
    );
  const ways = [showSystemAvatar, fromCamera, fromAlbum];
  PortalsManager.push(<BottomSheet options={['系统头像', '拍照上传', '从手机相册选择']} callback={(i) => ways[i]()} />);
}

function askFor(title: string, content: string, onAgreed: () => unknown) {
  const callback = (hasAgreed: boolean) => hasAgreed && onAgreed();
  showAskBoxTs({ title, content, okButtonText: '同意', cancelButtonText: '拒绝', callback });
}

/** The avatar changes only when somebody at the school has looked at the photo. */
async function upload(picking: ReturnType<typeof pickPhoto>, notAPicture: string) {
  const picked = await picking;
  if (picked.kind === 'other') showToast(notAPicture);
  if (picked.kind === 'image') void send(uploadPhoto(picked.base64), '上传成功,审核时间24小时以内!');
}

// ------------------------------------------------------------------------------------------------------ name and level

function edit(title: string, action: number, placeholder: string, callback: (text: string) => unknown) {
  const price = getCostCoinById(action)(getState());
  const cost = price > 0 ? `花费${price}围棋币` : '首次免费';
  PortalsManager.push(
    <ModifyTxt title={`${title}(${cost})`} placeholder={placeholder} draft={title} callback={callback} />,
  );
}

export function handleModifyName() {
  edit('修改名字', profileActions.nickname, '输入你的名字', (nick) =>
    send(modifyUserNickName(nick), '修改成功', () => updateUserNickName(nick)),
  );
}

export function handleModifyLevel() {
  edit('修改等级', profileActions.level, '例如:15级(注意:只支持修改范围25级-5级)', (entry) => {
    const level = readLevel(entry);
    if (level) return send(modifyUserLevel(level), '修改等级成功', ({ data }) => setExp(data.exp));
    showToast('输入不合规!');
    return false;
  });
}
