import { useIsFocused } from 'expo-router';
import { useDeferredValue, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useHardwareBack } from '@/component/overlay';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getLearnerId } from '@/models/session';
import { isTablet } from '@/platform/device';
import { host } from '@/platform/host';
import { colours } from '@/utils/colours';
import { courseStripImages as pictures } from '@/utils/image/courseStripImages';
import { Lessons } from './Lessons';
import { useSlideAway } from './useSlideAway';

const WIDTH = 1100;

/** The whole catalogue of lessons, behind a tab at the left edge. Built once, so it keeps its place between openings. */
export function CourseList() {
  const panel = useSlideAway(WIDTH + (isTablet() ? 104 : 149));
  // The home screen comes first; the panel is ready long before anybody opens it.
  const isBuilt = useDeferredValue(true, false);
  const owner = useOwner();
  return (
    <>
      <ImagePressable
        img={pictures.tab}
        accessibilityLabel="课程目录"
        onClick={useSingleClick(panel.open)}
        pressAbleStyle={styles.opener}
      >
        <Image source={pictures.catalogue} style={styles.catalogue} />
      </ImagePressable>
      {isBuilt && <Panel key={owner} {...panel} />}
    </>
  );
}

/** Who looks at the home screen. Another child's panel is built when that child sees it. */
function useOwner() {
  const learner = useAppSelector(getLearnerId);
  const [owner, setOwner] = useState(learner);
  if (useIsFocused() && owner !== learner) setOwner(learner);
  return owner;
}

function Panel({ isOpen, close, content, backdrop }: ReturnType<typeof useSlideAway>) {
  const closeOnce = useSingleClick(close);
  const isOnTop = useIsFocused();
  useHardwareBack(closeOnce, isOpen && isOnTop);
  return (
    <View style={[styles.layer, !isOpen && styles.closed]} aria-hidden={!isOpen}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.black, backdrop]}>
        <Pressable style={StyleSheet.absoluteFill} onPress={closeOnce} accessible={false} />
      </Animated.View>
      <Animated.View style={[styles.content, content]}>
        {/* Beneath the paper: a touch on a lesson's edge opens the lesson. */}
        <ImagePressable
          img={pictures.tab}
          accessibilityLabel="关闭目录"
          onClick={closeOnce}
          pressAbleStyle={styles.closer}
        >
          <Image source={pictures.arrow} style={styles.arrow} />
        </ImagePressable>
        <View style={styles.paper}>
          <CText style={styles.title}>课程目录</CText>
          <Lessons onChosen={close} />
        </View>
      </Animated.View>
    </View>
  );
}

const TAB = { width: 107, height: 167 };
const isPhone = !isTablet();

/** Out of sight, and in browsers out of reach of the tabulator key as well. */
const closed = { left: 5000, visibility: 'hidden' } as ViewStyle;

const styles = StyleSheet.create({
  // Where other systems have the tasks, iOS has room for it.
  opener: {
    position: 'absolute',
    left: 0,
    ...(isPhone ? { width: 153, height: 240 } : TAB),
    ...(isPhone && host.os === 'ios' ? { bottom: 160 } : { top: 380 }),
  },
  catalogue: isPhone ? { width: 112.8, height: 114 } : { width: 94, height: 95 },
  layer: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%', zIndex: 2 },
  closed,
  black: { backgroundColor: 'black' },
  content: { width: WIDTH, height: '100%' },
  paper: {
    flex: 1,
    overflow: 'hidden',
    borderTopRightRadius: 60,
    borderBottomRightRadius: 60,
    backgroundColor: colours.paper,
  },
  title: { paddingVertical: 34, textAlign: 'center', fontSize: 64, fontWeight: 'bold', color: colours.ink },
  closer: { position: 'absolute', left: WIDTH - 3, top: 380, ...TAB },
  arrow: { width: 94, height: 95 },
});
