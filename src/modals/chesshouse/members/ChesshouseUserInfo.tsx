import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { modifyUserClassName, userExitClass } from '@/api/cls';
import { getUserInfo } from '@/api/users';
import type { UserRecord } from '@/wire';
import { Dialog, showDialog } from '@/component/boxes';
import { PortalsManager, useCloseOverlay } from '@/component/overlay';
import { ModifyTxt } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { playChallenge } from '@/models/challenges';
import { handleAddOrRemoveFriend, selectIsFriend } from '@/models/friends';
import { type ClassMember, type ClassRole, limitClassNickName, mayInClass, mayRemove } from '@/school';
import { getRouter } from '@/store';
import { showAskBoxTs, showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { commonFiles } from '@/utils/image/commonFiles';
import { awaitChange, onNotices } from '../notices';
import { look } from '../parts/look';
import { ClassButton, SideTabs } from '../parts/pieces';
import { CardHeader } from './CardHeader';
import { ClsUserInfo, WeekData } from './cardTabs';

interface MemberCardProps {
  classId: number;
  userInfo: ClassMember;
  /** of who looks, and of the member */
  myRole: ClassRole;
  itemRole: ClassRole;
}

export const showChesshouseUserInfo = (card: MemberCardProps) => void showDialog(<ChesshouseUserInfo {...card} />);

function useUserRecord(userId: number): UserRecord | undefined {
  const [user, setUser] = useState<UserRecord>();
  useEffect(() => {
    getUserInfo({ userId, cls: 1 }).then(
      (reply) => reply?._id && setUser(reply),
      () => {},
    );
  }, [userId]);
  return user;
}

function useClassNickname(classId: number, { id, cnick }: ClassMember): string {
  const [current, setCurrent] = useState(cnick);
  useEffect(() => {
    return onNotices(['cls/modify/nick'], ({ clsid, jv }) => {
      if (clsid === classId && jv.uid === id) setCurrent(jv.nick);
    });
  }, [classId, id]);
  return current;
}

/** A member's card, and what the viewer may do with that member. */
function ChesshouseUserInfo({ classId, userInfo: member, myRole, itemRole }: MemberCardProps) {
  const close = useCloseOverlay();
  const [tab, setTab] = useState(0);
  const cnick = useClassNickname(classId, member);
  const user = useUserRecord(member.id);
  const isFriend = useAppSelector(selectIsFriend(member.id));

  const rename = (newNickName: string) => {
    if (!newNickName || newNickName === cnick) return;
    if (newNickName.length <= limitClassNickName)
      return awaitChange(modifyUserClassName({ newNickName, classId, classUserId: member.id }));
    showToast(`昵称过长\n(长度限制在${limitClassNickName})内!`);
    return false;
  };
  const handleEditClick = () => {
    if (mayInClass(myRole, 'rename'))
      PortalsManager.push(
        <ModifyTxt title="班级昵称修改" deftxt="" draft={`nickname ${classId} ${member.id}`} callback={rename} />,
      );
  };
  const handleOperationFriend = () => handleAddOrRemoveFriend(member.id);
  const remove = async () => {
    if (await awaitChange(userExitClass({ classId, userId: member.id }))) close();
  };
  const handleRemove = () =>
    showAskBoxTs({ content: '确定删除吗', callback: (confirmed) => confirmed && void remove() });
  const handleGotoHistory = () => {
    if (!user) return;
    PortalsManager.clear();
    getRouter()?.push(`/pages/setting/battleHistory/${user._id}?uid=${user._id}`);
  };
  const handleGoToChallenge = () => {
    PortalsManager.clear();
    playChallenge(user!);
  };

  return (
    <Dialog picture={images.userInfoBg1} style={[look.panel, styles.panel]}>
      <SideTabs names={['用户信息', '本周数据']} current={tab} onChoose={setTab} />
      <CardHeader member={member} user={user} isInactive={member.clsid !== classId} />
      <View style={[look.inset, styles.content]}>
        {tab === 0 ? (
          <ClsUserInfo
            member={{ ...member, cnick }}
            user={user}
            onEdit={handleEditClick}
            onHistory={handleGotoHistory}
          />
        ) : (
          <WeekData week={member.week} />
        )}
      </View>
      <View style={look.buttons}>
        <ClassButton
          img={isFriend ? commonFiles.btn_blue_498_160 : images.addMember}
          text={isFriend ? '删除好友' : '添加好友'}
          onClick={handleOperationFriend}
        />
        {!!(user?._gate_id || user?._serverid) && (
          <ClassButton text={user._serverid ? '观战' : '挑战'} onClick={handleGoToChallenge} />
        )}
        {mayRemove(myRole, itemRole) && (
          <ClassButton img={images.deleteMember} text="删除成员" onClick={handleRemove} />
        )}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 60, paddingHorizontal: 70 },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 50, paddingHorizontal: 40 },
});
