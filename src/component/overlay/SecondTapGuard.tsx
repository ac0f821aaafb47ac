import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { pageShift } from '../canvas';
import { useLiveValue } from '../liveValue';
import { deafSpot, noteTap, REACH } from './uncovering';

/**
 * Where a tap has changed the screen, or opened or closed a box, that one spot takes no other tap for a moment.
 * It lies around the canvas, so its places are window points on every platform.
 */
export function SecondTapGuard({ children }: { children: ReactNode }) {
  return (
    <View
      style={styles.window}
      onStartShouldSetResponderCapture={({ nativeEvent }) => {
        noteTap({ x: nativeEvent.pageX, y: nativeEvent.pageY });
        return false;
      }}
    >
      {children}
      <Shield />
    </View>
  );
}

function Shield() {
  const spot = useLiveValue(deafSpot);
  const shift = useLiveValue(pageShift);
  if (!spot) return undefined;
  return <View collapsable={false} style={[styles.shield, { left: spot.x - REACH, top: spot.y - REACH - shift }]} />;
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  shield: { position: 'absolute', width: 2 * REACH, height: 2 * REACH },
});
