/** Back and forth in a list of problems. */
import { useSingleClick } from '@/component/widgets';
import { playClick } from '@/models/sounds';
import { showToast } from '@/utils/feedback';
import { questionBankFiles } from '@/utils/image/questionBankFiles';
import { _load_e, infoOf, type Practice } from '../board';
import { OperateButton, useThisPractice } from '../practice';

function turn(practice: Practice, step: 1 | -1) {
  playClick();
  const { cursor, tmsInfo } = infoOf(practice);
  if (tmsInfo[cursor - 1 + step]) _load_e(practice, cursor + step);
  else showToast(step < 0 ? '已是第一题' : '已是最后一题');
}

export function UpButton() {
  const practice = useThisPractice();
  const upclick = useSingleClick(() => turn(practice, -1));
  return <OperateButton img={questionBankFiles.up_btn} name="上一题" onClick={upclick} />;
}

export function NextButton() {
  const practice = useThisPractice();
  const nextClick = useSingleClick(() => turn(practice, 1));
  return <OperateButton img={questionBankFiles.next_btn} name="下一题" onClick={nextClick} />;
}
