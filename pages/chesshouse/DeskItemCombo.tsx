import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Panel } from '@/component/widgets';
import { showRoomInfo } from '@/modals/chesshouse';
import { getServerTime } from '@/models/session';
import type { ClassDesk } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { schedule, unSchedule } from '@/utils/timers';
import { deskClock, deskLabel, isWaiting } from './deskTexts';

export const DESK_WIDTH = 1050;

/** A table with its two seats and its clock. */
export const DeskItemCombo = ({ desk }: { desk: ClassDesk }) => (
  <Pressable testID="desk" onPress={() => showRoomInfo(desk)} style={styles.desk}>
    <Panel picture={images.chuiBg} style={styles.clock}>
      <ItemTimer key={`${desk.status} ${desk.dytime}`} desk={desk} />
    </Panel>
    <View style={styles.furniture}>
      <StudentItem desk={desk} seat={0} />
      <Panel picture={isWaiting(desk) ? images.bjDesk : images.vpDesk} style={styles.table}>
        <CText style={styles.label}>{deskLabel(desk)}</CText>
      </Panel>
      <StudentItem desk={desk} seat={1} />
    </View>
  </Pressable>
);

/** Only this text is drawn again each second, and not even that at a desk without a time. */
function ItemTimer({ desk }: { desk: ClassDesk }) {
  const [now, setNow] = useState(() => getServerTime());
  const isTicking = !isWaiting(desk) || !!desk.dytime;
  useEffect(() => {
    const ticks = isTicking ? schedule(1, () => setNow(getServerTime())) : undefined;
    return () => unSchedule(ticks);
  }, [isTicking]);
  return <CText style={styles.time}>{deskClock(desk, now)}</CText>;
}

function StudentItem({ desk, seat }: { desk: ClassDesk; seat: number }) {
  const member = desk.uid?.[seat];
  const picture = !member ? images.stool : member.male ? images.man : images.girl;
  return (
    <View style={styles.seat}>
      {member && (
        <View style={[styles.nameRoom, seat === 0 ? styles.fromLeft : styles.fromRight]}>
          <CText style={styles.name} numberOfLines={3}>
            {member.cnick}
            {isWaiting(desk) && desk.ready[seat] ? '(准备)' : ''}
          </CText>
        </View>
      )}
      <Image source={picture} style={[appStyles.fullWH, seat === 1 && styles.mirrored]} />
    </View>
  );
}

const styles = StyleSheet.create({
  desk: { width: DESK_WIDTH, alignItems: 'center', gap: 215 },
  clock: { justifyContent: 'center', alignItems: 'center' },
  time: { fontSize: 46, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: 'white' },
  furniture: { flexDirection: 'row', alignItems: 'flex-end' },
  table: { width: 484, height: 308, marginHorizontal: -20, paddingTop: 134, alignItems: 'center' },
  label: { fontSize: 42, lineHeight: 60, fontWeight: 'bold', color: 'white' },
  seat: { width: 276, height: 345 },
  mirrored: { transform: [{ scaleX: -1 }] },
  // Wider than the seat, towards the table.
  nameRoom: { position: 'absolute', bottom: 350, width: 470 },
  fromLeft: { left: 10, alignItems: 'flex-start' },
  fromRight: { right: 10, alignItems: 'flex-end' },
  name: {
    minWidth: 256,
    overflow: 'hidden',
    paddingVertical: 4,
    paddingHorizontal: 22,
    borderRadius: 30,
    textAlign: 'center',
    fontSize: 38,
    fontWeight: 'bold',
    color: colours.ink,
    backgroundColor: colours.paper,
  },
});
