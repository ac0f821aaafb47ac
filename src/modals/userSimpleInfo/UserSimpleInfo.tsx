import { StyleSheet, View } from 'react-native';
import { colours } from '@/utils/colours';
import type { UserRecord } from '@/wire';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { PortalsManager } from '@/component/overlay';
import { GlossyButton, NoticeBar } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { playChallenge } from '@/models/challenges';
import { handleAddOrRemoveFriend, selectIsFriend } from '@/models/friends';
import { selectIsTeenMode } from '@/models/ownRecord';
import { getRouter } from '@/store';
import { showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { userInfoModalImages as images } from '@/utils/image/userInfoModalImages';
import { toMyHref } from '@/utils/routeParams';
import { getShortName } from '@/utils/texts';
import { showChessHouseMemberModal } from '../chesshouse/members/ChessHouseMemberModal';
import { FramedAvatar } from '../common/FramedAvatar';
import { Facts } from './Facts';
import { classLine, rankLine } from './lines';

/** A player's public record, and what one can do with that player. */
export function UserSimpleInfo({ user, showZhanJi }: { user: UserRecord; showZhanJi: boolean }) {
  const isTeenMode = useAppSelector(selectIsTeenMode);
  const isFriend = useAppSelector(selectIsFriend(user._id));
  const ranks = isTeenMode ? '' : rankLine(user);

  const openClass = () =>
    showZhanJi ? showChessHouseMemberModal({ classId: user.cls_id! }) : showToast('此处暂时不支持查看');
  const openHistory = () => {
    // The lists from which the card was opened would cover the page.
    PortalsManager.clear();
    getRouter()?.push(toMyHref(`/pages/setting/battleHistory/${user._id}`, { uid: user._id }));
  };
  const challenge = () => {
    PortalsManager.clear();
    playChallenge(user);
  };
  return (
    <Dialog picture={images.bg} style={styles.card} closeStyle={styles.close}>
      <View style={styles.head}>
        <FramedAvatar photo={user._photo} frame={images.avatarBg} size={220} radius={30} />
        <View style={styles.names}>
          <CText style={styles.nickname} numberOfLines={3}>
            {getShortName(user._nickname, 10)}
          </CText>
          <CText style={styles.id}>ID:{user._id}</CText>
          {!!ranks && <CText style={styles.ranks}>{ranks}</CText>}
        </View>
      </View>
      {!!user.cls_name && !isTeenMode && <NoticeBar callback={openClass}>{classLine(user)}</NoticeBar>}
      <Facts user={user} onHistory={openHistory} />
      <View style={styles.buttons}>
        <GlossyButton
          img={isFriend ? commonFiles.btn_blue_498_160 : images.add}
          text={isFriend ? '删除好友' : '添加好友'}
          style={styles.button}
          onClick={() => handleAddOrRemoveFriend(user._id)}
        />
        {!!(user._gate_id || user._serverid) && (
          <GlossyButton
            img={images.challenge}
            text={user._serverid ? '观战' : '挑战'}
            style={styles.button}
            onClick={challenge}
          />
        )}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'stretch' },
  // The class line runs in the gap below.
  head: { flexDirection: 'row', alignItems: 'center', gap: 30, margin: 60, marginBottom: 70 },
  names: { flex: 1, gap: 6 },
  nickname: { fontSize: 52, fontWeight: 'bold', color: colours.ink },
  id: { fontSize: 38, color: colours.softInk },
  ranks: { fontSize: 30, fontWeight: 'bold', color: colours.accent },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 30, marginBottom: 80 },
  button: { width: 440, height: 142 },
  close: { top: -30, right: -30 },
});
