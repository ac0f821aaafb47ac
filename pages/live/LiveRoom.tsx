import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { loginEvent } from '@/api/conn';
import { boardPictures } from '@/component/board';
import { MSafeAreaView } from '@/component/canvas';
import { prefetch } from '@/component/Image';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { useEndWithLogin } from '@/hooks/useEndWithLogin';
import { getUid } from '@/models/ownRecord';
import { goBack } from '@/store';
import { colours } from '@/utils/colours';
import eventBus from '@/utils/event';
import { liveImages } from '@/utils/image/liveImages';
import { requireMyParams } from '@/utils/routeParams';
import { BoardArea } from './board/BoardArea';
import { css } from './css';
import { LiveListView } from './panel/LiveListView';
import { BlackBoardView } from './room/BlackBoardView';
import { enterAgain } from './room/enter';
import type { RoomParams } from './room/enter';
import { runRoom } from './room/lifetime';
import { RealDuration } from './room/RealDuration';
import { RoleButtons } from './room/RoleButtons';
import { makeRoom, RoomContext, useIsCreator, useRoom, useRoomState } from './room/room';
import { CenterBtns } from './tools/CenterBtns';
import { ScrollBtns } from './tools/ScrollBtns';

/** Where a lesson happens, and the multimedia classroom. */
export function LiveRoom() {
  const params = useLocalSearchParams();
  const [room] = useState(() => {
    const { ack, creatorInfo } = requireMyParams<RoomParams>(params);
    return makeRoom(getUid(), ack, creatorInfo);
  });
  useEffect(() => runRoom(room), [room]);
  useEffect(() => prefetch(boardPictures(), liveImages), []);
  return (
    <RoomContext value={room}>
      <LiveRoomView />
    </RoomContext>
  );
}

function LiveRoomView() {
  const room = useRoom();
  const isTeacher = useIsCreator();
  const isLocal = useRoomState((state) => state.isLocal);
  useComingAndGoing();
  useEndWithLogin(!isLocal);
  return (
    <View style={styles.screen}>
      <Backdrop source={liveImages.bg} resizeMode="cover" />
      <MSafeAreaView style={styles.columns}>
        <BoardArea />
        {isTeacher && <CenterBtns />}
        <View style={[css.right_bg, styles.panel]}>
          {!isLocal && <RealDuration />}
          <BlackBoardView />
          <RoleButtons />
          <ScrollBtns />
          <LiveListView />
        </View>
        <BigBackButton style={styles.back} callBack={room.exit} />
      </MSafeAreaView>
    </View>
  );
}

/**
 * From a player's card other screens can come to lie above the room, and a game among them takes the user out of it, as
 * a lost connection does. The room takes its user back when it is on top.
 */
function useComingAndGoing() {
  const room = useRoom();
  const isLeaving = useRoomState((state) => state.__ask_exit);
  const isOnTop = useIsFocused();
  const wasCovered = useRef(false);
  useEffect(() => {
    const isUncovered = isOnTop && wasCovered.current;
    wasCovered.current = !isOnTop;
    if (!isOnTop) return undefined;
    if (isLeaving) return goBack();
    if (isUncovered) enterAgain(room);
    return eventBus.on(loginEvent, () => enterAgain(room));
  }, [room, isLeaving, isOnTop]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#09284D' },
  columns: { flexDirection: 'row' },
  panel: { padding: 14, gap: 14, backgroundColor: colours.paper, boxShadow: `0 0 0 8px ${colours.rim}` },
  back: { left: 30, top: 30 },
});
