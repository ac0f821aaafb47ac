import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Polyline } from 'react-native-svg';
import { clip } from '@/utils/data';
import { Line } from '../players/Card';
import { Scrubber } from '../Scrubber';
import { percent, rateAt, type Rates } from './recommendation';

const WIDTH = 470;
const LABELS = 67;
const LABEL_HEIGHT = 30;
const TAG = 96;

interface ChartProps {
  rates: Rates;
  /** the shown move number */
  k: number;
  onPick: (k: number) => void;
  height: number;
  /** from 100% down to 0% */
  span: number;
  /** how large the cursor's tag is until the chart is first touched */
  firstScale: number;
  /** up to so many steps from the left edge, a touch means the empty board */
  lead?: number;
}

/** Slot 0's chances over the game, with a cursor that follows the board and moves it. */
export function Chart({ rates, k, onPick, height, span, firstScale, lead = 0 }: ChartProps) {
  const last = rates.data.length - 1;
  const step = WIDTH / Math.max(rates.data.length, 1);
  const [finger, setFinger] = useState<number>();
  const [restScale, setRestScale] = useState(firstScale);
  const scrub = (place: number) => {
    const x = clip(place, 0, WIDTH - step);
    setFinger(x);
    onPick(x >= WIDTH - step ? last : x <= lead * step ? 0 : Math.floor((x + 1) / step));
  };
  const release = () => {
    setFinger(undefined);
    setRestScale(1);
  };
  const x = finger ?? step * Math.min(k, last);
  return (
    <View style={styles.row}>
      <View style={[styles.labels, { height: span + LABEL_HEIGHT }]}>
        {['100%', '50%', '0%'].map((label) => (
          <Line key={label} style={styles.label}>
            {label}
          </Line>
        ))}
      </View>
      <Scrubber
        style={{ width: WIDTH, height }}
        label="胜率走势"
        range={{ min: 0, max: last, now: k }}
        onScrub={scrub}
        onRelease={release}
      >
        <View style={[styles.ground, { height: span + 2 }]} />
        <View style={[styles.middle, { top: span / 2 + 1 }]} />
        <Curve {...{ rates, step, height, span }} />
        {(k > 0 || finger !== undefined) && (
          <View style={[styles.cursor, { height: height + 20, transform: [{ translateX: x }] }]} pointerEvents="none">
            <Tag text={percent(rateAt(rates, k))} scale={finger === undefined ? restScale : 1.5} x={x} />
          </View>
        )}
      </Scrubber>
    </View>
  );
}

function Curve({ rates, step, height, span }: Pick<ChartProps, 'rates' | 'height' | 'span'> & { step: number }) {
  const points = rates.data.map(
    (_, k) => `${Math.trunc(Number((step * k).toFixed(2)))},${span * (1 - rateAt(rates, k) / 1000) + 1}`,
  );
  return (
    <Svg width={WIDTH} height={height} style={styles.curve} pointerEvents="none">
      <Polyline points={points.join(' ')} fill="none" stroke="#f47b20" strokeWidth={3} strokeLinejoin="round" />
    </Svg>
  );
}

/** Stays inside the panel at the chart's right end. */
function Tag({ text, scale, x }: { text: string; scale: number; x: number }) {
  const translateX = Math.min(WIDTH - x - (scale * TAG) / 2, 0);
  return (
    <View style={[styles.tag, { transform: [{ translateX }, { scale }] }]} testID="cursor">
      <Line style={styles.rate}>{text}</Line>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'flex-start', marginLeft: 10 },
  labels: { width: LABELS, marginTop: -LABEL_HEIGHT / 2, justifyContent: 'space-between' },
  label: { fontSize: 26, lineHeight: LABEL_HEIGHT, fontWeight: 'normal', textAlign: 'center' },
  ground: { position: 'absolute', left: 0, right: 0, borderRadius: 8, backgroundColor: 'white' },
  curve: { position: 'absolute' },
  middle: { position: 'absolute', left: 0, right: 0, height: 2, backgroundColor: 'rgba(155, 77, 11, 0.2)' },
  cursor: { position: 'absolute', top: -20, left: -1, width: 3, alignItems: 'center', backgroundColor: '#3a9ae8' },
  tag: { width: TAG, marginTop: -10, paddingVertical: 2, borderRadius: 16, backgroundColor: '#3a9ae8' },
  rate: { fontSize: 22, lineHeight: 26, color: 'white', textAlign: 'center' },
});
