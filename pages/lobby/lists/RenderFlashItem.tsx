import { memo, use } from 'react';
import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { PlayerSummary } from '@/modals/common/PlayerSummary';
import { playChallenge } from '@/models/challenges';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { HighlightContext, ListRow } from './TwoColumns';
import type { UserRow } from './userRows';

const states = {
  offline: { text: '离线', color: 'gray' },
  refusing: { text: '拒战', color: '#CA5858' },
  playing: { text: '对局中', color: '#E4A546' },
  free: { text: '空闲', color: '#76BC06' },
};

interface RowProps {
  user: UserRow;
  itemIdx: number;
}

/** A player's row. Among friends it says what the player is doing; elsewhere it offers to challenge or to watch. */
export const RenderFlashItem = memo(function RenderFlashItem({
  user,
  itemIdx,
  isFriendList,
}: RowProps & { isFriendList?: boolean }) {
  const { text, color } = states[user.state];
  const openCard = useSingleClick(() => showUserDetails({ uid: user._id }));
  return (
    <ListRow itemIdx={itemIdx} label={user._nickname} onPress={openCard}>
      <PlayerSummary user={user} />
      {isFriendList || user.state === 'refusing' ? (
        <CText style={[styles.word, styles.state, { color }]}>{text}</CText>
      ) : (
        <StateButton user={user} itemIdx={itemIdx} />
      )}
    </ListRow>
  );
});

function StateButton({ user, itemIdx }: RowProps) {
  const highlight = use(HighlightContext);
  const press = useSingleClick(() => {
    highlight.set(itemIdx);
    playChallenge(user);
  });
  return (
    <ImagePressable
      img={user._serverid ? onlineListImages.watch : onlineListImages.challenge}
      textDesc={user._serverid ? '观战' : '挑战'}
      textStyle={styles.word}
      pressAbleStyle={styles.button}
      onClick={press}
    />
  );
}

/** Where the state or its button stands. */
const end = { width: 240, marginRight: 30 };

const styles = StyleSheet.create({
  state: { ...end, textAlign: 'center' },
  button: { ...end, height: 115 },
  word: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
