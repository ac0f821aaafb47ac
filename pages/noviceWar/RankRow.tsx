import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { useSingleClick } from '@/component/widgets';
import { FramedAvatar } from '@/modals/common/FramedAvatar';
import { PlaceMark } from '@/modals/common/PlaceMark';
import { showUserDetails } from '@/modals/userSimpleInfo';
import type { NoviceWarRankItem } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';

export const RANK_ROW = 190;

interface RankRowProps {
  item: Pick<NoviceWarRankItem, '_id' | '_nickname' | '_photo' | '_rank' | '_score'>;
  /** the learner's own, on the band below the list */
  isOwn?: boolean;
}

export function RankRow({ item, isOwn }: RankRowProps) {
  const text = [styles.text, isOwn && styles.white];
  const openCard = useSingleClick(() => showUserDetails({ uid: item._id }));
  return (
    <View style={styles.row} role="listitem">
      <View style={styles.place}>
        <PlaceMark rank={item._rank} isLight={isOwn} isBare={isOwn} />
      </View>
      <Pressable role="button" aria-label={item._nickname} onPress={openCard}>
        <FramedAvatar photo={item._photo} frame={images.rankAvatarBg} size={150} />
      </Pressable>
      <CText style={[text, appStyles.flex]} numberOfLines={1}>
        {item._nickname}
      </CText>
      <CText style={text}>{item._score}分</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: RANK_ROW, flexDirection: 'row', alignItems: 'center', gap: 24, paddingLeft: 16, paddingRight: 50 },
  place: { width: 170, alignItems: 'center' },
  text: { fontSize: 42, fontWeight: 'bold', color: colours.ink },
  white: { color: 'white' },
});
