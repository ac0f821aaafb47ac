import { useEffect } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import { prefetch } from '@/component/Image';
import { useAppStateListener } from '@/hooks/useAppStateListener';
import { goBack } from '@/store';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { homeImages } from '@/utils/image/homeImages';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { startTimer, stopTimer } from '@/utils/timers';
import { bands } from './bands';
import { HomeTask, Mascot } from './Corners';
import { Course } from './course/Course';
import { CourseList } from './courseList/CourseList';
import { HomeBottom } from './HomeBottom';
import { HomeTop } from './HomeTop';
import { checkClipboardData } from './sharedGame';

/** Seconds until home has drawn itself, and a browser may fetch what the next screens and dialogs need. */
const IDLE = 3;

const fetchAhead = () => prefetch(homeImages, commonImages, commonFiles, onlineListImages);

/** Where the child lands every day: the path of lessons, and a door to everything else. */
export function Home() {
  useAppStateListener();
  useEffect(() => {
    void checkClipboardData();
    const links = Linking.addEventListener('url', () => goBack());
    const idle = startTimer(IDLE, fetchAhead);
    return () => {
      links.remove();
      stopTimer(idle);
    };
  }, []);
  return (
    <View style={styles.screen}>
      <Course />
      <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
        <HomeTop />
        <View style={{ flex: bands.middle }} pointerEvents="none" />
        <HomeBottom />
      </View>
      <HomeTask />
      <Mascot />
      <CourseList />
    </View>
  );
}

/** The colour of the sky, seen for a moment when a wild swipe outruns the landscape. */
const SKY = '#a9dcfa';

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: SKY, overflow: 'hidden' } });
