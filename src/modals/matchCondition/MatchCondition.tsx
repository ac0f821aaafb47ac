import { StyleSheet, View } from 'react-native';
import { playChessEnter } from '@/api/battle';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { ImagePressable, ownSize, useSingleClick } from '@/component/widgets';
import { getConnectGSServer } from '@/platform/config';
import { quickRooms } from '@/school';
import { matchConditionImages as images } from '@/utils/image/matchConditionImages';
import { useOpponentSearch } from './useOpponentSearch';

const cards = [images.nineBg, images.thirteenBg, images.nineteenBg];

/** The rooms of the quick match. It stays beneath the wait, so that another room can be tried. */
export function MatchCondition() {
  const search = useOpponentSearch();
  const enter = (roomId: number) => search(() => playChessEnter(roomId, getConnectGSServer()));
  return (
    <Dialog picture={images.bg} title="下棋选择">
      <View style={styles.cards}>
        {quickRooms.map((_, roomId) => (
          <RoomCard key={roomId} roomId={roomId} onChoose={enter} />
        ))}
      </View>
    </Dialog>
  );
}

function RoomCard({ roomId, onChoose }: { roomId: number; onChoose: (roomId: number) => unknown }) {
  const { boardSize, minutes, sec } = quickRooms[roomId];
  const label = `${minutes}分钟场 ${sec}秒3次`;
  return (
    <ImagePressable
      img={cards[roomId]}
      accessibilityLabel={`${boardSize}路 ${label}`}
      pressAbleStyle={ownSize(cards[roomId])}
      onClick={useSingleClick(() => onChoose(roomId))}
    >
      <CText style={styles.label}>{label}</CText>
    </ImagePressable>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 50, width: 1612, marginTop: 180 },
  label: { position: 'absolute', left: 50, bottom: 30, fontSize: 38, fontWeight: 'bold', color: 'white' },
});
