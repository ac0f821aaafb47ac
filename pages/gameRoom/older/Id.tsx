import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { requireMyParams } from '@/utils/routeParams';
import { enter, type RoomParams } from './entry';
import { RoomEventAndData } from './RoomEventAndData';

/** The older game room's address: it waits for the room's packet, and loads the room anew with each later one. */
export function Id() {
  const route = useLocalSearchParams();
  const [params] = useState(() => requireMyParams<RoomParams>(route));
  const [{ packet, visit }, setLoaded] = useState({
    packet: params.type === 'battleRoom' ? params.initPacket : undefined,
    visit: 0,
  });
  useEffect(() => enter(params, (next) => setLoaded((last) => ({ packet: next, visit: last.visit + 1 }))), [params]);

  if (packet) return <RoomEventAndData key={visit} type={params.type} packet={packet} />;
  return (
    <View style={styles.busy}>
      <Backdrop source={roomImages.bj} />
      <ActivityIndicator size={160} color="#f47b20" accessibilityLabel="加载中" />
      <BigBackButton />
    </View>
  );
}

const styles = StyleSheet.create({
  busy: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: colours.plainRoom },
});
