import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTablet } from '@/platform/device';
import { requireMyParams } from '@/utils/routeParams';
import { CreateGoQiZi } from './board/CreateGoQiZi';
import { listen } from './game/listen';
import { openRoom, type RoomEntry } from './game/room';
import { listenAtSeat, openSeat } from './game/seats';
import { GoRoomHeaderNew } from './GoRoomHeaderNew';
import { Players } from './players/Players';
import { Review } from './review/Review';
import { RoomGround } from './RoomGround';
import { roomDialogs, useRoom, useVisit } from './useRoom';

/** Where every game is played, watched or replayed. */
export function GoRoomWidthId() {
  const params = useLocalSearchParams();
  const [room] = useState(() => openRoom(requireMyParams<{ data: RoomEntry }>(params).data, roomDialogs));
  const [seats] = useState(() => [openSeat(room, 0), openSeat(room, 1)]);
  useVisit(room, () => [listen(room), ...seats.map((seat) => listenAtSeat(room, seat))]);
  const isReview = useRoom(room, (state) => state.isReview);
  return (
    <RoomGround room={room}>
      <View style={styles.left}>
        <GoRoomHeaderNew room={room} />
        <View style={[styles.panels, isReview && styles.review]}>
          {isReview ? <Review room={room} /> : <Players room={room} seats={seats} />}
        </View>
      </View>
      <CreateGoQiZi room={room} />
    </RoomGround>
  );
}

const styles = StyleSheet.create({
  left: { width: isTablet() ? 600 : 800, height: '100%', paddingTop: 40, paddingLeft: 40 },
  panels: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  // On phones the enlarged panel is wider than its column.
  review: { right: isTablet() ? 0 : 40 },
});
