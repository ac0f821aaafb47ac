import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { type PlaybackStatus, useSilence } from '@/component/player';
import { Backdrop } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import {
  addStudyCount,
  getStudyInfo,
  isLowRAMDevice,
  isVideoTeacher,
  jumpToNext,
  playCourseDtbV1,
  studyToday,
} from '@/models/user';
import { CommonAck } from '@/protocol';
import { maySkip, parseStage, stageName } from '@/school';
import { goBack } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import eventBus from '@/utils/event';
import { showAskBoxTs } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { videoImages } from '@/utils/image/videoImages';
import { requireMyParams } from '@/utils/routeParams';
import { hasTeacherVersion, isCurrentStage, isPassed, type LessonVideo, updateURI } from './lessonVideo';
import { OperateBtns } from './OperateBtns';
import { type StudyVideoHandle, StudyVideoPlay } from './StudyVideoPlay';
import { TitleTop } from './TitleTop';
import { useWatchLog } from './useWatchLog';
import { rememberWatched, wasWatched } from './watchedLessons';

const backClick = () => goBack();

/** A lesson's film: watched to its end, it opens the practice and brings the learner on. */
export function StudyVideo() {
  const { id, title, index, uri } = requireMyParams<LessonVideo>(useLocalSearchParams());
  const { lesson } = parseStage(index);
  const player = useRef<StudyVideoHandle>(null);
  const [isWatched, setWatched] = useState(() => isPassed(index, getStudyInfo(), Appcfg));
  const [isOver, setOver] = useState(false);
  const hasVersions = hasTeacherVersion(lesson, Appcfg);
  const byTeacher = useAppSelector(isVideoTeacher) && hasVersions;
  const canSkip = useAppSelector(({ studyInfo }) => maySkip(lesson, studyInfo, Appcfg));
  const address = updateURI(uri, byTeacher);
  const watchLog = useWatchLog(lesson, address);
  const { bottom } = useMSafeAreaInsets();
  useSilence();

  useEffect(() => {
    let isOpen = true;
    void wasWatched(id).then((was) => isOpen && was && setWatched(true));
    return () => {
      isOpen = false;
    };
  }, [id]);

  const onEnd = () => {
    if (!isWatched) void rememberWatched(id);
    setWatched(true);
    setOver(true);
    watchLog.finish();
    player.current?.videoExitFullscreen();
    if (isCurrentStage(index, getStudyInfo())) addStudyCount(0);
  };
  useEffect(() => eventBus.on('tv.play.end', onEnd));

  const onStatus = (status: PlaybackStatus) => {
    watchLog.follow(status);
    if (status.isPlaying) setOver(false);
    if (status.didJustFinish) onEnd();
  };
  const go_dtb = () => {
    void player.current?.pauseAsync();
    playCourseDtbV1(stageName(lesson, 1), id, title, 'kehou', 'video');
  };

  return (
    <View style={styles.page}>
      <Backdrop source={commonFiles.main_bg} resizeMode="cover" />
      <TitleTop title={isWatched ? `${title}(已看)` : title} hasVersions={hasVersions} onBack={backClick} />
      <View style={[styles.frame, isLowRAMDevice() && styles.plainFrame]}>
        <Backdrop source={videoImages.frame} />
        <View style={[styles.buttons, { bottom: 20 + bottom }]}>
          <OperateBtns
            isOver={isOver}
            onPractise={isWatched ? go_dtb : undefined}
            onSkip={canSkip ? () => askToSkip(lesson) : undefined}
          />
        </View>
      </View>
      <StudyVideoPlay
        ref={player}
        uri={address}
        title={title}
        style={playerBox}
        onPlaybackStatusUpdate={onStatus}
        onError={({ message }) => watchLog.fail(message)}
      />
    </View>
  );
}

function askToSkip(lesson: number) {
  showAskBoxTs({ content: '确认跳过此课程吗?', callback: (isSure) => isSure && skip(lesson) });
}

/** How it went, the learner reads in a toast. In the morning, the path may have left the lesson by itself. */
function skip(lesson: number) {
  if (!maySkip(lesson, studyToday(), Appcfg)) return backClick();
  jumpToNext((reply) => {
    if (!(reply instanceof CommonAck) || !reply._error) backClick();
  });
}

const playerBox = { width: 2040, height: 1130, top: 270 };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colours.meadow, overflow: 'hidden' },
  frame: { width: 2176, maxWidth: '100%', height: 1390 },
  plainFrame: { borderRadius: 70, backgroundColor: '#f4c98a' },
  // Within the frame's rim.
  buttons: { position: 'absolute', left: 50, right: 50 },
});
