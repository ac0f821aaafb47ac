import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getClsMember } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { useCloseOverlay } from '@/component/overlay';
import { Text } from '@/component/Text';
import { getUid } from '@/models/ownRecord';
import { type ClassMember, mayInClass, roleIn } from '@/school';
import { colours } from '@/utils/colours';
import { showToast, showWaitLayer } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { followClass } from '../notices';
import { ELSEWHERE, look } from '../parts/look';
import { ClassButton } from '../parts/pieces';
import { showAddTeacherOrMember } from './AddTeacherOrMember';
import { showChesshouseUserInfo } from './ChesshouseUserInfo';
import { StudentPart, TeacherPart } from './panes';
import { type Roll, rollAfter, rollOf } from './roll';

interface MemberListProps {
  classId: number;
  /** takes the tapped member, in place of the member's card */
  onClick?: (member: ClassMember) => void;
}

/** Returns what closes the list. */
export const showChessHouseMemberModal = (list: MemberListProps) => showDialog(<ChessHouseMemberModal {...list} />);

/** The list closes with its class. */
function useRoll(classId: number): Roll {
  const [roll, setRoll] = useState(() => rollOf());
  const close = useCloseOverlay();
  useEffect(() => {
    const endWait = showWaitLayer('加载中');
    const { load, stop } = followClass({
      classId,
      types: ['cls/user/add', 'cls/user/del', 'cls/modify/nick', 'cls/del'],
      request: () => getClsMember(classId).finally(endWait),
      onReply: (reply) => setRoll(rollOf({ ...reply })),
      onLost: () => showToast('获取错误'),
      apply: (notice) => (notice.type === 'cls/del' ? close() : setRoll((before) => rollAfter(before, notice))),
    });
    void load();
    return stop;
  }, [classId, close]);
  return roll;
}

/** The teachers and students of any class. */
function ChessHouseMemberModal({ classId, onClick }: MemberListProps) {
  const { teachers, students, creatorId } = useRoll(classId);
  const roleOf = (uid: number) => roleIn(uid, { creator: creatorId, teachers: teachers.map(({ id }) => id) });
  const myRole = roleOf(getUid());

  const openCard = (userInfo: ClassMember) =>
    showChesshouseUserInfo({ classId, userInfo, myRole, itemRole: roleOf(userInfo.id) });
  const handleAdd = (isTeacher: boolean) => {
    if (!mayInClass(myRole, 'add')) return showToast('学生没有权限');
    showAddTeacherOrMember({ classId, isTeacher, uids: [...teachers, ...students].map(({ id }) => id) });
  };
  const pane = { classId, handleItemClick: onClick ?? openCard };
  return (
    <Dialog picture={images.memeberCommon} title="成员" style={[look.panel, styles.panel]}>
      <View style={styles.panes}>
        <TeacherPart {...pane} members={teachers} creatorId={creatorId} />
        <View style={styles.divider} />
        <StudentPart {...pane} members={students} />
      </View>
      <View style={look.buttons}>
        <ClassButton text="添加老师" onClick={() => handleAdd(true)} />
        <ClassButton img={images.addMember} text="添加学生" onClick={() => handleAdd(false)} />
      </View>
      <CText style={look.note}>
        注: 浅色昵称<Text style={{ color: ELSEWHERE }}> ■ </Text>表示当前用户当前活跃的是其他班级
      </CText>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { height: 1360, paddingTop: 130 },
  panes: { flex: 1, flexDirection: 'row', gap: 36 },
  divider: { width: 4, backgroundColor: colours.line },
});
