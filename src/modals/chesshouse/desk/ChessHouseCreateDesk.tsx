import { useState } from 'react';
import { clsCreateDesk } from '@/api/cls';
import { showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { useSingleClick } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { type ClassMember, FREE_DESK } from '@/school';
import { showToast } from '@/utils/feedback';
import { DropDown } from '../../aiChallengePlay';
import { showChessHouseMemberModal } from '../members/ChessHouseMemberModal';
import { awaitChange } from '../notices';
import { ClassButton, SideTabs, SmallButton, WeekInfoView } from '../parts/pieces';
import { type DeskPlan, faultOf, firstPlan, requestOf, rowsOf } from './deskPlan';
import { DeskSheet, SeatSlot } from './DeskSheet';

export const showChessHouseCreateDesk = ({ classId }: { classId: number }) =>
  void showDialog(<ChessHouseCreateDesk classId={classId} />);

/** A new desk: for whoever sits down, or for two chosen members. */
function ChessHouseCreateDesk({ classId }: { classId: number }) {
  const close = useCloseOverlay();
  const [plan, setPlan] = useState(firstPlan);
  const { tabIdx, users } = plan;
  const change = (part: Partial<DeskPlan>) => setPlan((before) => ({ ...before, ...part }));

  const pick = (slot: number) => {
    const onClick = (member: ClassMember) => {
      const other = users[1 - slot];
      if (other?.id === member.id) showToast('选择无效,双方是同一人!');
      else change({ users: slot === 0 ? [member, other] : [other, member] });
      closeList();
    };
    const closeList = showChessHouseMemberModal({ classId, onClick });
  };
  const create = useOneAtATime(async () => {
    const fault = faultOf(plan);
    if (fault) return showToast(fault);
    const onRefused = (reply: unknown) => reply && showToast('创建失败');
    if (!(await awaitChange(clsCreateDesk({ classId, ...requestOf(plan) }), { onRefused }))) return;
    showToast('创建成功!');
    close();
  });

  return (
    <DeskSheet
      title="创建棋局"
      tabs={
        <SideTabs
          names={['自由加入', '指定学员']}
          current={tabIdx}
          onChoose={(tab) => change({ tabIdx: tab, users: [] })}
        />
      }
      seat={(slot) => {
        const assign = tabIdx === FREE_DESK || users[slot] ? undefined : () => pick(slot);
        const name = tabIdx === FREE_DESK ? '随机学员' : users[slot]?.nick;
        return (
          <SeatSlot photo={users[slot]?.photo} name={name} onTake={assign}>
            {assign && <SmallButton text="点击指定" onClick={assign} />}
          </SeatSlot>
        );
      }}
      settings={rowsOf(plan).map(({ field, label, choices }) => (
        <WeekInfoView key={field} prefix={label}>
          <DropDown data={choices} initValue={plan[field]} handleItemClick={(value) => change({ [field]: value })} />
        </WeekInfoView>
      ))}
      button={<ClassButton text="创建" onClick={useSingleClick(create)} />}
    />
  );
}
