import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { useHardwareBack } from '@/component/overlay';
import { FilmTitle, type PlayerHandle, VideoPlayer, type VideoPlayerProps } from '@/component/player';
import { getNavigationBarHeight } from '@/platform/native';
import { Getapp } from '@/utils/appcfg';

export interface StudyVideoHandle extends PlayerHandle {
  /** leaves full screen and stops playing */
  videoExitFullscreen(): void;
}

interface StudyVideoPlayProps extends Pick<VideoPlayerProps, 'uri' | 'onLoad' | 'onPlaybackStatusUpdate' | 'onError'> {
  title?: string;
  /** size of the player's box, and how far below the top of the page it begins */
  style: { width: number; height: number; top: number };
  ref?: Ref<StudyVideoHandle>;
}

/** The lesson's film, over the page in its own box or filling the screen. */
export function StudyVideoPlay({ title = '', style, ref, ...film }: StudyVideoPlayProps) {
  const player = useRef<PlayerHandle>(null);
  const [isFullscreen, setFullscreen] = useState(false);
  const canvas = useMWindowDimension();
  const insets = useMSafeAreaInsets();

  const videoExitFullscreen = () => {
    setFullscreen(false);
    void player.current?.pauseAsync();
  };
  useImperativeHandle(ref, () => ({
    playAsync: () => player.current!.playAsync(),
    pauseAsync: () => player.current!.pauseAsync(),
    getStatusAsync: () => player.current!.getStatusAsync(),
    videoExitFullscreen,
  }));
  useHardwareBack(videoExitFullscreen, isFullscreen);

  const wholeScreen = {
    width: canvas.width - 2 * insets.left - getNavigationBarHeight() * Getapp.viewScale,
    height: canvas.height - insets.bottom,
    marginTop: 0,
  };
  const ownBox = { width: style.width, height: style.height, marginTop: style.top };
  return (
    <View style={[styles.layer, isFullscreen && styles.black]}>
      <View style={isFullscreen ? wholeScreen : [styles.inWood, ownBox]}>
        <VideoPlayer
          {...film}
          ref={player}
          leadsOn
          fullscreen={{
            isOn: isFullscreen,
            toggle: isFullscreen ? videoExitFullscreen : () => setFullscreen(true),
          }}
          header={isFullscreen && <Headr title={title} onBack={videoExitFullscreen} />}
        />
      </View>
    </View>
  );
}

/** Names the film while nothing else of the page is to be seen. */
const Headr = ({ title, onBack }: { title: string; onBack: () => void }) => (
  <View style={styles.header}>
    <FilmTitle title={title} fontSize={65} backLabel="退出全屏" onBack={onBack} />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  black: { backgroundColor: 'black' },
  inWood: {
    borderRadius: 26,
    overflow: 'hidden',
    backgroundColor: '#5a3413',
    boxShadow: '0 0 0 10px #efb26a, 0 0 0 16px #a35f26',
  },
  header: {
    position: 'absolute',
    top: 0,
    width: '97%',
    height: 200,
    marginTop: 50,
    marginLeft: '3%',
    pointerEvents: 'box-none',
  },
});
