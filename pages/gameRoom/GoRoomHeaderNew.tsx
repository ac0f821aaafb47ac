import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { shouCountOf } from '@/go';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { handleGoBackPress } from './game/requests';
import type { Room } from './game/room';
import { useRoomLater } from './useRoom';

export function GoRoomHeaderNew({ room }: { room: Room }) {
  return (
    <View style={styles.header}>
      <TitleRow room={room} title={room.facts.roomTitle} />
      <RoomPlates room={room} />
    </View>
  );
}

export function TitleRow({ room, title, lines = 2 }: { room: Room; title: string; lines?: number }) {
  const leave = useSingleClick(() => handleGoBackPress(room));
  return (
    <View style={styles.titleRow}>
      <ImagePressable img={roomImages.back} pressAbleStyle={styles.back} accessibilityLabel="返回" onClick={leave} />
      <CText style={styles.title} numberOfLines={lines}>
        {title}
      </CText>
    </View>
  );
}

/** The room's number, and its conditions with the move count. */
export function RoomPlates({ room }: { room: Room }) {
  return (
    <>
      <Plate>
        <CText style={styles.fact}>{`房间号: ${room.facts.roomId}`}</CText>
      </Plate>
      <Plate>
        <CText style={styles.fact}>{room.facts.roomCond}</CText>
        <MoveCount room={room} />
      </Plate>
    </>
  );
}

const Plate = ({ children }: { children: ReactNode }) => <View style={styles.plate}>{children}</View>;

function MoveCount({ room }: { room: Room }) {
  const shouCount = useRoomLater(room, ({ record }) => shouCountOf(record));
  return <CText style={styles.fact} testID="shouCount">{`第${shouCount}手`}</CText>;
}

const styles = StyleSheet.create({
  header: { gap: 16 },
  titleRow: { flexDirection: 'row', alignItems: 'center' },
  back: { width: 167, height: 165 },
  title: {
    flex: 1,
    fontSize: isTablet() ? 50 : 60,
    fontWeight: 'bold',
    color: 'white',
    textAlign: 'center',
    textShadowColor: colours.ink,
    textShadowOffset: { width: 0, height: 3 },
    textShadowRadius: 6,
  },
  plate: {
    height: 76,
    paddingHorizontal: 20,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'center',
    columnGap: 16,
    borderRadius: 38,
    borderWidth: 4,
    borderColor: colours.line,
    backgroundColor: colours.paper,
  },
  fact: { fontSize: 38, fontWeight: 'bold', color: colours.softInk },
});
