import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DESIGN_SIZE, useMWindowDimension } from '@/component/canvas';
import { Image } from '@/component/Image';
import { liveValue } from '@/component/liveValue';
import { useMouseScroll } from '@/hooks/useMouseScroll';
import { course_idx, getClipListData, getStudyIndex, getStudyInfo, isLowRAMDevice } from '@/models/user';
import { HomeBgImages, LowDeviceHomeBgImages } from '@/utils/constants';
import { bands } from '../bands';
import { layout, PITCH } from './layout';
import { LongRow, scroller, useRestingPlace } from './LongRow';
import { Stage } from './Stage';
import { useCourseEvents } from './useCourseEvents';
import { useWhenSeen } from './useWhenSeen';
import { WayBack } from './WayBack';

/**
 * The path through every stage of the course. It lies in one scroller with the landscape behind it, so they move as one,
 * however busy the rest of the app is.
 */
export function Course() {
  const [stages] = useState(getClipListData);
  const [start] = useState(() => getStudyIndex() * PITCH);
  const [offset] = useState(() => liveValue(start));
  const isStill = isLowRAMDevice();
  const { width } = useMWindowDimension();
  const path = useRef<ScrollView>(null);

  const scrollToLesson = useWhenSeen((lesson: number) =>
    path.current?.scrollTo({ x: (course_idx[lesson] - 1) * PITCH, animated: true }),
  );
  useCourseEvents(scrollToLesson);
  useMouseScroll(path);
  const showStart = useEffectEvent(() => {
    // Browsers know no starting offset.
    if (start) path.current?.scrollTo({ x: start, animated: false });
    // A beginner's path opens at its first stage, and a narrow screen then moves on until the current lesson is seen.
    const seen = course_idx[getStudyInfo().index] * PITCH + layout.gap / 2 - width;
    if (seen > start) path.current?.scrollTo({ x: seen, animated: true });
  });
  useLayoutEffect(() => showStart(), []);
  useRestingPlace(path, offset);

  const length = stages.length * PITCH;
  const view = { viewWidth: width, offset };
  return (
    <>
      {isStill && <Image source={LowDeviceHomeBgImages[0]} resizeMode="stretch" style={styles.still} />}
      <ScrollView
        ref={path}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        contentOffset={{ x: start, y: 0 }}
        // A browser reports the end of a glide late; a screen that has been covered by then has no width, and says 0.
        onScroll={({ nativeEvent }) => nativeEvent.layoutMeasurement.width && offset.set(nativeEvent.contentOffset.x)}
        style={StyleSheet.absoluteFill}
        {...scroller}
      >
        <View
          // The landscape reaches beyond the last stage, but the path ends there.
          style={{ width: length, overflow: 'hidden' }}
        >
          {!isStill && (
            <LongRow {...view} pitch={TILE} count={Math.ceil(length / TILE)} spare={1} kinds={HomeBgImages.length}>
              {(tile) => (
                <Image source={HomeBgImages[tile % HomeBgImages.length]} resizeMode="stretch" style={styles.tile} />
              )}
            </LongRow>
          )}
          <View style={{ flex: bands.top }} />
          <View style={styles.band}>
            <View style={styles.stages}>
              <LongRow {...view} pitch={PITCH} count={stages.length} spare={2} kinds={6}>
                {(place) => <Stage item={stages[place]} />}
              </LongRow>
            </View>
          </View>
          <View style={{ flex: bands.bottom }} />
        </View>
      </ScrollView>
      <WayBack {...view} />
    </>
  );
}

const TILE = DESIGN_SIZE.width;

const styles = StyleSheet.create({
  still: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  // A little wider than its room, or a hair of sky shows between two tiles.
  tile: { width: TILE + 2, height: '100%' },
  band: { flex: bands.middle, justifyContent: 'center' },
  stages: { height: '95%' },
});
