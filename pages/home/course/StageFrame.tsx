import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import type { CourseClipItem } from '@/school';
import { courseStripImages as pictures } from '@/utils/image/courseStripImages';
import { type StageState, starsOf } from './stageState';

export const SIZE = { width: 308, height: 408 };

const icons = { video: pictures.video, lx: pictures.practice, ai: pictures.ai };

interface StageFrameProps {
  type: CourseClipItem['type'];
  state: StageState;
}

/** Everything of a stage but its words: many stages look the same here, so scrolling seldom draws one anew. */
export function StageFrame({ type, state }: StageFrameProps) {
  const isLocked = state === 'locked';
  const stars = starsOf(state);
  return (
    <View style={[SIZE, styles.frame, isLocked && styles.locked]}>
      <View style={styles.stars}>
        {!isLocked &&
          [1, 2, 3].map((star) => (
            <Image key={star} source={star <= stars ? pictures.star : pictures.starGray} style={styles.star} />
          ))}
      </View>
      <Image source={state.startsWith('current') ? pictures.currentBubble : pictures.bubble} style={styles.bubble} />
      <Image source={pictures.table} style={styles.table} />
      <Image source={icons[type]} style={styles.icon} />
      {stars === 3 && <Image source={pictures.tick} style={styles.tick} />}
      {isLocked && <Image source={pictures.lockedLabel} style={styles.lockedLabel} />}
      {isLocked && <Image source={pictures.lock} style={styles.lock} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center' },
  locked: { opacity: 0.6 },
  stars: { flexDirection: 'row', height: 48, gap: 8 },
  star: { width: 48, height: 46 },
  bubble: { width: 308, height: 250 },
  table: { width: 220, height: 110 },
  icon: { position: 'absolute', top: 70, width: 120, height: 104 },
  tick: { position: 'absolute', right: -8, top: 40, width: 60, height: 60 },
  lockedLabel: { position: 'absolute', left: -20, top: 26, width: 160, height: 69 },
  lock: { position: 'absolute', right: 18, top: 78, width: 60, height: 72 },
});
