import { changeFavourites } from '@/api/questionApi';
import { getStudyInfo } from '@/models/study';
import { stageName } from '@/school';
import { coverChange, showAskBoxTs, showMsgBoxTs, showToast } from '@/utils/feedback';
import { infoOf, isOpen, type Practice, getTmInfo, updateInfo } from '../board';

/** Puts the problem among the learner's favourites, or asks whether to take it out. */
export function favoriteClick(practice: Practice) {
  const info = infoOf(practice);
  const id = getTmInfo(info)?._id;
  if (!id) return;
  if (!info.isSc) return keep(practice, id, true);
  showAskBoxTs({ content: '确定要移除收藏吗?', callback: (isSure) => isSure && void keep(practice, id, false) });
}

const currentStage = () => stageName(getStudyInfo().index, getStudyInfo().subIdx);

async function keep(practice: Practice, id: string, isKept: boolean) {
  const [fav, unfav] = isKept ? [[id], []] : [[], [id]];
  const change = changeFavourites({ fav, unfav, vid: practice.category ?? currentStage() });
  const reply = await coverChange(change, () => note(practice, id, isKept));
  if (reply?.errcode === 0) showToast(isKept ? '收藏成功!' : '移除收藏成功!');
  else showMsgBoxTs({ content: reply?.errmsg || '网络错误!' });
}

/** The problem's own record learns of it too, for the next time that it is loaded. */
function note(practice: Practice, id: string, is_sc: boolean) {
  if (!isOpen(practice)) return;
  const info = infoOf(practice);
  updateInfo(practice, {
    tmsInfo: info.tmsInfo.map((problem) => (problem._id === id ? { ...problem, is_sc } : problem)),
    ...(getTmInfo(info)?._id === id && { isSc: is_sc }),
  });
}
