import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { schedule, unSchedule } from '@/utils/timers';

export const RING = 208;
const RADIUS = 96;
/** A minute's steps go round the ring's outer edge, so the arc closes a little sooner. */
const ROUND = 2 * Math.PI * (RING / 2);
const STEP = ROUND / 60;
const CLOSING_STEP = Math.ceil((2 * Math.PI * RADIUS) / STEP);

/** The green ring around the avatar of whoever is to move. `grows`: it measures the turn's seconds; else it stands full. */
export function TurnRing({ grows }: { grows: boolean }) {
  const [steps, setSteps] = useState(1);
  const isOpen = grows && steps < CLOSING_STEP;
  useEffect(() => {
    if (!isOpen) return;
    const ticker = schedule(1, () => setSteps((taken) => taken + 1));
    return () => unSchedule(ticker);
  }, [isOpen]);
  return (
    <Svg width={RING} height={RING} style={styles.ring} pointerEvents="none">
      <Circle
        cx={RING / 2}
        cy={RING / 2}
        r={RADIUS}
        fill="none"
        stroke="#13f301"
        strokeWidth={16}
        strokeLinecap="round"
        strokeDasharray={[isOpen ? steps * STEP : ROUND, ROUND]}
      />
    </Svg>
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] } });
