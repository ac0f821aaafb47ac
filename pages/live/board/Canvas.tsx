import { useSyncExternalStore } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { penPath } from '@/live';
import { startTimer, stopTimer } from '@/utils/timers';
import type { TimerHandle } from '@/utils/timers';
import { useIsCreator, useRoom } from '../room/room';
import type { Room } from '../room/room';

const STROKE = 6;

/** Seconds for which a student's board gathers points. Only under one's own finger must each show at once. */
const GATHERING = 0.04;

const gathered = (room: Room) => (onChange: () => void) => {
  let timer: TimerHandle | undefined;
  const unsubscribe = room.state.subscribe(() => {
    timer ??= startTimer(GATHERING, () => {
      timer = undefined;
      onChange();
    });
  });
  return () => {
    unsubscribe();
    stopTimer(timer);
  };
};

/** The pen's strokes, all in one path. */
export function Canvas({ side }: { side: number }) {
  const room = useRoom();
  const subscribe = useIsCreator() ? room.state.subscribe : gathered(room);
  const pen = useSyncExternalStore(subscribe, () => room.lesson().board.pen);
  return (
    <View style={styles.layer} pointerEvents="none">
      <Svg width={side} height={side}>
        <Path
          d={penPath(pen, side)}
          stroke="red"
          strokeWidth={STROKE}
          strokeLinejoin="round"
          fill="none"
          testID="pen"
        />
      </Svg>
    </View>
  );
}

// On a layer of its own, or a browser paints the stones beneath again with each point.
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...Platform.select({ web: { willChange: 'transform' } as object }) },
});
