import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DESIGN_SIZE, useMWindowDimension } from '@/component/canvas';
import { Image } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { useMouseScroll } from '@/hooks/useMouseScroll';
import { playClick } from '@/models/sounds';
import { battleinfo, markerPlaces } from '@/school';
import { getRouter } from '@/store';
import { levelMapImages } from '@/utils/image/levelMapImages';
import { toMyHref } from '@/utils/routeParams';
import { startTimer, stopTimer } from '@/utils/timers';
import { LevelMarker, MARKER_WIDTH } from './LevelMarker';

const { land0: approach, ...parts } = levelMapImages;
const lands = Object.values(parts);
const widthOf = (part: number) => (part < lands.length - 1 ? DESIGN_SIZE.width : 1282);
/** The pictures overlap by this much, or the scaled canvas lets the ground shine through between them. */
const SEAM = 4;

/** The long landscape with the 20 levels; it scrolls to the learner's one. */
export function Landscape({ pointOut }: { pointOut: number }) {
  const { width } = useMWindowDimension();
  const view = useScrollToLevel(pointOut);
  useMouseScroll(view);
  const open = useSingleClick((index: number) => {
    playClick();
    getRouter()?.push(toMyHref('/pages/breakThrough/pointInnerList', { index }, true));
  });
  return (
    <ScrollView ref={view} testID="levelMap" horizontal showsHorizontalScrollIndicator={false} style={styles.view}>
      {/* So wide that the level to which the view scrolls stands in the middle, clear of the header. */}
      <View style={[styles.approach, { width: (width - MARKER_WIDTH) / 2 + SEAM }]}>
        <Image source={approach} style={styles.wayIn} />
      </View>
      <View style={styles.land}>
        {lands.map((land, index) => (
          <Image key={index} source={land} style={[styles.part, { width: widthOf(index) + SEAM }]} />
        ))}
        {battleinfo.map((_, index) => (
          <LevelMarker
            key={index}
            level={index + 1}
            isCurrent={pointOut === index + 1}
            onPress={() => open(index + 1)}
          />
        ))}
      </View>
    </ScrollView>
  );
}

const DELAY = 0.1;

/** Scrolls to each new level; one that was reached under another screen is scrolled to when the map shows again. */
function useScrollToLevel(pointOut: number) {
  const view = useRef<ScrollView>(null);
  const shown = useRef<number>(undefined);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || shown.current === pointOut) return;
    const timer = startTimer(DELAY, () => {
      shown.current = pointOut;
      const { left } = markerPlaces[Math.min(pointOut, markerPlaces.length) - 1];
      view.current?.scrollTo({ x: left, y: 0 });
    });
    return () => stopTimer(timer);
  }, [pointOut, isFocused]);
  return view;
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: '#b7e47c' },
  approach: { overflow: 'hidden', marginRight: -SEAM },
  wayIn: { position: 'absolute', right: 0, width: DESIGN_SIZE.width + SEAM, height: DESIGN_SIZE.height },
  land: { flexDirection: 'row', height: DESIGN_SIZE.height },
  part: { height: DESIGN_SIZE.height, marginRight: -SEAM },
});
