import { useState } from 'react';
import { useCloseOverlay } from '@/component/overlay';
import { MUTE_DURATIONS } from '@/live';
import type { SimpleLvUserInfo } from '@/protocol';
import { operate_forbidtalk, operate_forbiduid } from '../operate';
import { Choices } from './Choices';
import { DialogButton, LiveDialog } from './LiveDialog';

const titles = [...MUTE_DURATIONS.map((seconds) => (seconds ? `${seconds / 60}分钟` : '解除禁言')), '踢出课堂'];

/** Silences a student's chat for a while, lifts that, or removes the student. */
export function ForbidTalkView({ user: { _id, _nickname } }: { user: SimpleLvUserInfo }) {
  const [chosen, choose] = useState(MUTE_DURATIONS.indexOf(3600));
  const close = useCloseOverlay();
  const confirm = () => {
    if (chosen in MUTE_DURATIONS) operate_forbidtalk(_nickname, _id, MUTE_DURATIONS[chosen]);
    else operate_forbiduid(_id, _nickname);
    close();
  };
  return (
    <LiveDialog tall title="禁言">
      <Choices titles={titles} chosen={chosen} onChoose={choose} />
      <DialogButton onPress={confirm} />
    </LiveDialog>
  );
}
