import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTablet } from '@/platform/device';
import type { RoomEntry } from '../game/room';
import { RoomGround } from '../RoomGround';
import { roomDialogs, useRoom, useVisit } from '../useRoom';
import { actionsOf } from './actions';
import { CreateGoChess } from './CreateGoChess';
import { listenAtDesk, openDesk, type RoomType } from './desk';
import { GoButtonPart, STRIP } from './GoButtonPart';
import { GoReview } from './GoReview';
import { GoRoomContext } from './GoRoomContext';
import { GoRoomHeader } from './GoRoomHeader';
import { GoUserPart } from './GoUserPart';

const LEFT = isTablet() ? 560 : 880;

/** The older room, once its packet is there. */
export function RoomEventAndData({ type, packet }: { type: RoomType; packet: RoomEntry }) {
  const [desk] = useState(() => {
    const opened = openDesk(type, packet, roomDialogs);
    return { ...opened, buttonAreaFunc: actionsOf(opened) };
  });
  useVisit(desk.room, () => listenAtDesk(desk));
  const isReview = useRoom(desk.room, (state) => state.isReview);
  return (
    <GoRoomContext value={desk}>
      <RoomGround room={desk.room} style={styles.row}>
        <View style={styles.left}>
          <GoRoomHeader />
          <View style={styles.panel}>{isReview ? <GoReview /> : <GoUserPart />}</View>
          {isTablet() && <GoButtonPart />}
        </View>
        <CreateGoChess beside={isTablet() ? LEFT : LEFT + STRIP.width} />
        {!isTablet() && <GoButtonPart />}
      </RoomGround>
    </GoRoomContext>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'space-evenly', columnGap: 0, paddingRight: 0 },
  left: { width: LEFT, height: '100%' },
  panel: { height: isTablet() ? 810 : 1140, justifyContent: 'center', alignItems: 'center' },
});
