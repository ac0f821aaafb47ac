import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { CText } from '@/component/CText';
import { colours } from '@/utils/colours';

const SIZE = 500;
const STROKE = 40;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const FILL_MS = 1000;

interface ProgressRingProps {
  /** the share from which it starts */
  from?: number;
  /** the share, from 0 to 1, to which it fills whenever this changes */
  to: number;
  /** stands in the middle in place of the percentage */
  children?: ReactNode;
}

/** A ring that fills from its top, with the percentage in the middle. */
export function ProgressRing({ from = 0, to, children }: ProgressRingProps) {
  const filled = useFill(from, to);
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.drawing}>
        <Circle cx={SIZE / 2} cy={SIZE / 2} r={RADIUS} fill="none" stroke={colours.track} strokeWidth={STROKE} />
        {filled > 0 && (
          <Circle
            cx={SIZE / 2}
            cy={SIZE / 2}
            r={RADIUS}
            fill="none"
            stroke={colours.passed}
            strokeWidth={STROKE}
            strokeLinecap="round"
            strokeDasharray={[LENGTH * filled, LENGTH]}
          />
        )}
      </Svg>
      {children || <CText style={styles.percentage}>{(filled * 100).toFixed(2)}%</CText>}
    </View>
  );
}

/** A share that moves to each new target in a second, slow at both ends. */
function useFill(start: number, target: number): number {
  const [filled, setFilled] = useState(start);
  const reached = useRef(start);
  useEffect(() => {
    const first = reached.current;
    const begin = performance.now();
    const draw = () => {
      const time = Math.min((performance.now() - begin) / FILL_MS, 1);
      const eased = time < 0.5 ? 2 * time ** 2 : 1 - 2 * (1 - time) ** 2;
      reached.current = first + (target - first) * eased;
      setFilled(reached.current);
      if (time < 1) frame = requestAnimationFrame(draw);
    };
    let frame = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(frame);
  }, [target]);
  return filled;
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, justifyContent: 'center', alignItems: 'center' },
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  percentage: { fontSize: 80, fontWeight: 'bold', color: colours.accent },
});
