import { Pressable, StyleSheet, View } from 'react-native';
import { platConfig, returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { isTablet } from '@/platform/device';
import type { RaceRankItem } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { raceImages } from '@/utils/image/raceImages';
import { parsePhotoUrl } from '@/utils/photo';

export const ROW_HEIGHT = 110 + returnSingleLineExtraHeight();

const onPhones = isTablet() ? 0 : platConfig.normalImageAddHeight;
const MEDAL = 52 + onPhones;
const AVATAR = 72 + onPhones;

const medals = [raceImages.firstMedal, raceImages.secondMedal, raceImages.thirdMedal];
const frames = [raceImages.first, raceImages.second, raceImages.third];

interface FlashRankItemProps {
  item: RaceRankItem;
  isOwn?: boolean;
  isTinted?: boolean;
}

export function FlashRankItem({
  item: { uid, nick, photo, rank, score, online },
  isOwn,
  isTinted,
}: FlashRankItemProps) {
  const openCard = useSingleClick(() => showUserDetails({ uid }));
  const side = isOwn ? 0.9 * ROW_HEIGHT : AVATAR;
  return (
    <Pressable accessibilityRole="button" onPress={openCard} style={[styles.row, isTinted && styles.tinted]}>
      <View style={[appStyles.center, styles.place]}>
        {rank in medals && <Image source={medals[rank]} style={styles.medal} />}
        <CText style={styles.text}>{rank < 0 ? '未上榜' : rank + 1}</CText>
      </View>
      <View style={appStyles.center}>
        <Image source={parsePhotoUrl(photo)} style={{ width: side, height: side, borderRadius: side }} />
        {rank in frames && (
          <Image source={frames[rank]} style={[styles.frame, { width: 1.2 * side, height: 1.2 * side }]} />
        )}
      </View>
      <CText style={[styles.text, styles.column]} numberOfLines={1}>
        {nick}
      </CText>
      <CText style={[styles.state, styles.column, online && styles.online]}>{online ? '在线' : '离线'}</CText>
      <CText style={[styles.text, styles.column]}>{score}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', borderRadius: 30 },
  tinted: { backgroundColor: '#fcefcf' },
  place: { flexDirection: 'row', gap: 20 },
  medal: { width: MEDAL, height: (MEDAL * 124) / 104 },
  frame: { position: 'absolute' },
  column: { flex: 1, textAlign: 'center' },
  text: { fontSize: 40, fontWeight: 'bold', color: colours.ink },
  state: { fontSize: 40, color: '#7a644a' },
  online: { color: colours.right },
});
