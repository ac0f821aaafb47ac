import { buyQiPan, setQiPan } from '@/api/users';
import { dispatch, getState } from '@/models/state';
import { ownsSkin, skinNumberInUse } from '@/school';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { coverChange, showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';

/** Puts a skin in use, and buys it first where need be. Whether the coins suffice is the server's to say. */
export function chooseSkin({ idx, title }: { idx: number; title: string }) {
  const { qpv } = getState().extraInfo;
  if (skinNumberInUse(qpv) === idx) return showToast('正在使用这个棋盘');
  const isOwned = ownsSkin(qpv, idx);
  const verb = isOwned ? '切换' : '购买并切换';

  const send = async () => {
    const reply = await coverChange((isOwned ? setQiPan : buyQiPan)(idx), ({ data: qpv }) => {
      dispatch(updateExtraInfo({ qpv }));
    });
    if (reply && reply.errcode !== 0) showErrorToast(reply);
    else if (reply && isOwned) showToast('切换成功');
  };
  showAskBoxTs({ content: `是否${verb}到'${title}棋盘`, okButtonText: verb, callback: (isSure) => isSure && send() });
}
