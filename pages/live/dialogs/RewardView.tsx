import { useState } from 'react';
import { addUserCoin } from '@/api/live';
import { useCloseOverlay } from '@/component/overlay';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { showMsgBoxTs, showToast } from '@/utils/feedback';
import { operate_addsysmsg } from '../operate';
import { Choices } from './Choices';
import { DialogButton, LiveDialog } from './LiveDialog';

const FAILED = '奖励失败!';

const amounts = () => configured(Appcfg, 'liveReward');

async function reward(uid: number, nickname: string, idx: number): Promise<void> {
  const reply = await addUserCoin(uid, idx);
  if (reply?.errcode !== 0) return void showMsgBoxTs({ content: reply?.errmsg || FAILED });
  const amount = amounts()[idx];
  showToast(`成功奖励${nickname}同学${amount}围棋币!`);
  if (amount) operate_addsysmsg(`奖励[${nickname}]${amount}个围棋币!`);
}

/** The teacher gives a student coins. */
export function RewardView({ uid, nickname }: { uid: number; nickname: string }) {
  const [chosen, choose] = useState(0);
  const close = useCloseOverlay();
  const confirm = () => {
    if (!uid || amounts().length === 0) return showToast(FAILED);
    void reward(uid, nickname, chosen);
    close();
  };
  return (
    <LiveDialog title="奖励">
      <Choices titles={amounts().map((amount) => `${amount}个`)} chosen={chosen} onChoose={choose} />
      <DialogButton onPress={confirm} />
    </LiveDialog>
  );
}
