import { buyQiPan, setQiPan } from '@/api/users';
import { dispatch, getState } from '@/models/state';
import { ownsSkin, skinNumberInUse } from '@/school';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';

/** Puts a skin in use, and buys it first where need be. Whether the coins suffice is the server's to say. */
export function chooseSkin({ idx, title }: { idx: number; title: string }) {
  const { qpv } = getState().extraInfo;
  if (skinNumberInUse(qpv) === idx) return showToast('正在使用这个棋盘');
  const isOwned = ownsSkin(qpv, idx);
  const verb = isOwned ? '切换' : '购买并切换';

  const send = () =>
    (isOwned ? setQiPan : buyQiPan)(idx).then((reply) => {
      if (reply?.errcode !== 0) return showErrorToast(reply);
      dispatch(updateExtraInfo({ qpv: reply.data }));
      if (isOwned) showToast('切换成功');
    }, console.warn);
  showAskBoxTs({ content: `是否${verb}到'${title}棋盘`, okButtonText: verb, callback: (isSure) => isSure && send() });
}
