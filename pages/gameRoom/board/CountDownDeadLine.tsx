import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { getServerTime } from '@/models/session';
import { minutesText } from '@/utils/texts';
import { schedule, unSchedule } from '@/utils/timers';
import type { Room } from '../game/room';
import { useRoom } from '../useRoom';

const HEIGHT = 100;

/** The time until a timed room ends. `roomAbove`: what is free above the board, where it covers nothing. */
export function CountDownDeadLine({ room, roomAbove }: { room: Room; roomAbove: number }) {
  const { deadlineSecond, deadlineLeft } = room.facts;
  const [now, setNow] = useState(() => getServerTime());
  const rest = Math.max(deadlineLeft, deadlineSecond - now);
  const isTicking = !useRoom(room, (state) => state.isGameOver) && rest > deadlineLeft;
  useEffect(() => {
    if (!isTicking) return;
    const ticker = schedule(1, () => setNow(getServerTime()));
    return () => unSchedule(ticker);
  }, [isTicking]);
  return (
    <View style={[styles.banner, { top: -Math.min(roomAbove, HEIGHT + 10) }]} pointerEvents="none">
      <CText style={styles.text}>{`结束倒计时 ${minutesText(rest)}`}</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    alignSelf: 'center',
    width: 500,
    height: HEIGHT,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  text: { fontSize: 42, fontWeight: 'bold', color: 'white', fontVariant: ['tabular-nums'] },
});
