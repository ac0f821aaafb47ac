import { useState } from 'react';
import { addMemberOrTeacher } from '@/api/cls';
import { showDialog } from '@/component/boxes';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { showToast } from '@/utils/feedback';
import { FoundButton, PlayerSearch } from '../../common/PlayerSearch';
import { awaitChange } from '../notices';

interface AddProps {
  classId: number;
  /** as what the users are added */
  isTeacher: boolean;
  /** who is a member already */
  uids: number[];
}

export const showAddTeacherOrMember = (add: AddProps) => void showDialog(<AddTeacherOrMember {...add} />);

function AddTeacherOrMember({ classId, isTeacher, uids }: AddProps) {
  const [members, setMembers] = useState(uids);
  const title = isTeacher ? '添加老师' : '添加学员';
  const handleAdd = useOneAtATime(async (userId: number) => {
    if (members.includes(userId) || !(await awaitChange(addMemberOrTeacher({ classId, userId, isTeacher })))) return;
    setMembers((before) => [...before, userId]);
    showToast(`${title}成功`);
  });
  return (
    <PlayerSearch
      title={title}
      action={({ _id }) => (
        <FoundButton word={members.includes(_id) ? '已添加' : '添加'} onClick={() => handleAdd(_id)} />
      )}
    />
  );
}
