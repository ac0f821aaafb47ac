import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { boardPictures } from '@/component/board';
import { MSafeAreaView } from '@/component/canvas';
import { prefetch } from '@/component/Image';
import { useHardwareBack } from '@/component/overlay';
import { Backdrop } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { roomStrongImage } from '@/utils/image/roomStrongImage';
import { handleGoBackPress } from './game/requests';
import type { Room } from './game/room';
import { useRoom } from './useRoom';

/** The room's picture with a row on it. Hardware back leaves as the header's button does. */
export function RoomGround({ room, style, children }: { room: Room; style?: ViewStyle; children: ReactNode }) {
  const isReplaced = useRoom(room, (state) => state.isReplaced);
  useHardwareBack(() => void handleGoBackPress(room), useIsFocused() && !isReplaced);
  useEffect(() => prefetch(boardPictures(), roomImages, roomStrongImage), []);
  return (
    <View style={styles.screen}>
      <Backdrop source={roomImages.bj} plain={colours.plainRoom} />
      {!isReplaced && <MSafeAreaView style={[styles.row, style]}>{children}</MSafeAreaView>}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.deepSky },
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    columnGap: 30,
    paddingRight: 24,
    userSelect: 'none',
  },
});
