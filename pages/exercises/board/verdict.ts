/** What follows an answer, right or wrong: its sound, what is noted of it, and the next try or problem. */
import { myBase64Encode } from '@/cipher';
import { playAudio } from '@/models/sounds';
import { copyToClipboard } from '@/platform/clipboard';
import { MAX_ERROR_NUM } from '@/utils/constants';
import { getRand } from '@/utils/data';
import { showToast } from '@/utils/feedback';
import { addErrorBook } from './errorBook';
import { reset } from './position';
import { forThisProblem, later } from './practice';
import type { Practice } from './practice';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';
import { addCourseStatistics, logAnswer } from './statistics';

/** Gives the verdict on an attempt; `matched` is the number of the answer found, none is wrong. */
export function showAnswer(practice: Practice, matched?: number) {
  const info = infoOf(practice);
  const { _id } = getTmInfo(info)!;
  const isRight = matched !== undefined;
  const exerciseCount = info.exerciseCount + 1;
  const fields: Fields = { exerciseCount, status: isRight ? 1 : -1 };

  const sound = isRight ? `x_dadui${getRand(1, 8)}.mp3` : `x_dacuo${getRand(1, 9)}.mp3`;
  playAudio(
    sound,
    forThisProblem(practice, () => (isRight ? leave(practice, matched) : tryAgain(practice))),
  );
  if (isRight) {
    // A browser may keep the clipboard to itself.
    copyToClipboard(problemIdText(_id)).catch(() => {});
    fields.starList = [...info.starList];
    fields.starList[info.cursor - 1] = exerciseCount;
  } else {
    Object.assign(fields, addErrorBook(practice));
  }
  addCourseStatistics(practice, isRight);
  practice.tmOverCallBack?.(matched);
  updateInfo(practice, fields);
  logAnswer(info, practice, isRight);
}

/** Pasted back into the app, this text finds the problem. */
export const problemIdText = (id: string) =>
  `复制该文本#${myBase64Encode(`e_id=${id}`, true)}#粘贴给官方即可修改该题目`;

const judged: Fields = { danNodeList: [], status: 0, _disable_touch: false };

/** Longer than screens take to bring the next problem. */
const LEAVING = 0.5;

function leave(practice: Practice, matched: number) {
  updateInfo(practice, { ...judged, solved: 'leaving' });
  const stay = () => infoOf(practice).solved && updateInfo(practice, { solved: 'staying' });
  if (practice.isQuestionBank) later(practice, LEAVING, stay);
  practice.checkLoadNext(matched);
}

function tryAgain(practice: Practice) {
  const errorNum = infoOf(practice).errorNum + 1;
  const mayLook = errorNum >= MAX_ERROR_NUM && practice.showsAnswer !== 'never';
  if (mayLook) showToast('累计答错三次、请点击“答案”按钮显示答案');
  reset(practice);
  updateInfo(practice, { ...judged, errorNum, ...(mayLook && { isShowAnswerBtn: true }) });
}
