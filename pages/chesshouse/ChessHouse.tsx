import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Backdrop } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { enterOwnGame } from '@/models/rooms';
import { getActiveClsId } from '@/models/session';
import { chessHouseImages } from '@/utils/image/chessHouseImages';
import { followActiveClass } from './activeClass';
import { InClass, NoClass } from './bodies';
import { ChessHouseTop } from './ChessHouseTop';

const enterDeskGame = (serverId: string) => enterOwnGame({ serverId });

/** The room of the active class: its name and notice above its desks. */
export function ChessHouse() {
  const classId = useAppSelector(getActiveClsId);
  useEffect(() => followActiveClass(classId, enterDeskGame), [classId]);
  return (
    <View style={styles.floor}>
      <CustomBg />
      <MSafeAreaView>
        <ChessHouseTop />
        <View style={styles.body}>{classId ? <InClass key={classId} classId={classId} /> : <NoClass />}</View>
      </MSafeAreaView>
    </View>
  );
}

/** Wall and floor; a device with little memory sees only their colours. */
const CustomBg = () => (
  <>
    <View style={styles.wall} />
    <Backdrop source={chessHouseImages.bg} />
  </>
);

const styles = StyleSheet.create({
  floor: { flex: 1, overflow: 'hidden', backgroundColor: '#efb47c' },
  wall: { height: 676, backgroundColor: '#fce7c8' },
  body: { flex: 6, justifyContent: 'center', alignItems: 'center' },
});
