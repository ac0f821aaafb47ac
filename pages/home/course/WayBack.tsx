import { useEffect, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import type { LiveValue } from '@/component/liveValue';
import { useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { Pointing } from '@/modals/common/Pointing';
import { course_idx, setIconDirection } from '@/models/user';
import { colours } from '@/utils/colours';
import { EVENT_JUMT_COURESE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { layout, PITCH } from './layout';

/** Values of `iconDirection`: the side on which the current lesson lies. */
const [LEFT, RIGHT] = [1, 2];

interface WayBackProps {
  /** how far the path is scrolled */
  offset: LiveValue<number>;
  viewWidth: number;
}

/** While the current stage is out of sight, its hand shows at the edge behind which it lies, and leads back there. */
export function WayBack({ offset, viewWidth }: WayBackProps) {
  const { index, subIdx } = useAppSelector(({ studyInfo }) => studyInfo);
  const film = (course_idx[index] - 1) * PITCH;
  const stage = film + subIdx * PITCH + layout.gap + layout.cell / 2;
  const directionNow = () => (offset.get() < film ? RIGHT : LEFT);
  const isAwayNow = () => stage < offset.get() || stage > offset.get() + viewWidth;
  const direction = useSyncExternalStore(offset.subscribe, directionNow, directionNow);
  const isAway = useSyncExternalStore(offset.subscribe, isAwayNow, isAwayNow);
  useEffect(() => void setIconDirection(direction), [direction]);
  const lead = useSingleClick(() => void eventBus.emit(EVENT_JUMT_COURESE, index));
  if (!isAway) return null;
  return (
    <Animated.View style={[styles.place, direction === RIGHT ? styles.right : styles.left, coming.hand]}>
      <Pressable accessibilityRole="button" accessibilityLabel="回到当前课程" onPress={lead} style={styles.disc}>
        <Pointing style={styles.hand} />
      </Pressable>
    </Animated.View>
  );
}

const SIZE = 180;

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 380, width: SIZE, height: SIZE },
  // Beside the catalogue's tab.
  left: { left: 175, transform: [{ scaleX: -1 }, { rotate: '-90deg' }] },
  right: { right: 30, transform: [{ rotate: '-90deg' }] },
  disc: {
    flex: 1,
    alignItems: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 10,
    borderColor: colours.chosen,
    backgroundColor: colours.paper,
  },
  hand: { top: 114, width: 90, height: 140 },
});

/** Late enough that it doesn't flash up while the path only glides by. */
const coming = css.create({
  hand: {
    animationName: { from: { opacity: 0 } },
    animationDuration: 300,
    animationDelay: 500,
    animationFillMode: 'both',
  },
});
