import { StyleSheet, View } from 'react-native';
import { isTablet } from '@/platform/device';
import { roomResultOf } from '../game/room';
import { RoomPlates, TitleRow } from '../GoRoomHeaderNew';
import { useRoom } from '../useRoom';
import { useDesk } from './GoRoomContext';

export function GoRoomHeader() {
  const { room } = useDesk();
  const roomResult = useRoom(room, roomResultOf);
  return (
    <View style={styles.header}>
      <TitleRow room={room} title={room.facts.roomTitle + (roomResult && `\n(${roomResult})`)} lines={3} />
      <View style={isTablet() ? styles.column : styles.row}>
        <RoomPlates room={room} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 400, paddingTop: 20, paddingHorizontal: 16, justifyContent: 'space-evenly' },
  column: { gap: 12 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
});
