import { memo } from 'react';
import { View } from 'react-native';
import { detectUserServerId } from '@/api/battle';
import { CText } from '@/component/CText';
import { flatStyles } from '@/component/flat';
import { Image } from '@/component/Image';
import { ownSize, useSingleClick } from '@/component/widgets';
import { getUid } from '@/models/ownRecord';
import { userEnterRoom } from '@/models/rooms';
import { aiUid } from '@/school';
import { colours } from '@/utils/colours';
import { coverWhile, showToast } from '@/utils/feedback';
import { onlineListImages as images } from '@/utils/image/onlineListImages';
import { parsePhotoUrl } from '@/utils/photo';
import type { GameRow, Seat } from './gameRows';
import { ListRow } from './TwoColumns';

async function handleGotoWatch({ serverid, players: [white, black] }: GameRow) {
  const own = await coverWhile(detectUserServerId(getUid())).catch(() => undefined);
  if (!own) return;
  if (own.serverid && own.serverid !== serverid) return showToast('正在对弈，无法进入其他房间');
  await userEnterRoom({ serverId: serverid, detachUid: white.uid === aiUid ? black.uid : white.uid });
}

export const VsListItem = memo(function VsListItem({ game, itemIdx }: { game: GameRow; itemIdx: number }) {
  const [white, black] = game.players;
  const watch = useSingleClick(() => handleGotoWatch(game));
  return (
    <ListRow itemIdx={itemIdx} label={`${white.name} 对 ${black.name}`} onPress={watch}>
      <UserInfoRender seat={white} />
      <View style={styles.centre}>
        <CText style={styles.tag}>{`${game.boardSize} 路 ${game.winType}`}</CText>
        <Image source={images.vspk} style={styles.versus} />
        <CText style={styles.tag}>{game.phase}</CText>
      </View>
      <UserInfoRender seat={black} isBlack />
    </ListRow>
  );
});

/** Black's seat is the mirror image of White's. */
function UserInfoRender({ seat, isBlack }: { seat: Seat; isBlack?: boolean }) {
  const inwards = { flexDirection: isBlack ? 'row-reverse' : 'row' } as const;
  return (
    <View style={[styles.seat, inwards]}>
      <Image source={parsePhotoUrl(seat.photo)} style={styles.avatar} />
      <View style={styles.words}>
        <CText style={[styles.text, { textAlign: isBlack ? 'right' : 'left' }]} numberOfLines={2}>
          {seat.name}
        </CText>
        <View style={[styles.level, inwards]}>
          <Image source={isBlack ? images.blackGo : images.whiteGo} style={styles.stone} />
          <CText style={styles.text}>{seat.level}</CText>
        </View>
      </View>
    </View>
  );
}

const SEAT = 164;

const styles = flatStyles({
  centre: { alignItems: 'center', gap: 6 },
  versus: ownSize(images.vspk),
  tag: {
    paddingHorizontal: 14,
    borderRadius: 20,
    fontSize: 34,
    lineHeight: 56,
    fontWeight: 'bold',
    color: colours.softInk,
    backgroundColor: colours.shade,
    overflow: 'hidden',
  },
  seat: { flex: 1, height: SEAT, gap: 12, marginHorizontal: 22 },
  avatar: { width: SEAT, height: SEAT, borderRadius: 30 },
  words: { flex: 1, justifyContent: 'space-evenly' },
  level: { alignItems: 'center', gap: 8 },
  stone: { width: 58, height: 59 },
  text: { fontSize: 36, lineHeight: 52, fontWeight: 'bold', color: colours.ink },
});
