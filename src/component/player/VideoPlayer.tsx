import { VideoView } from 'expo-video';
import type { ReactNode, Ref } from 'react';
import { useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { PointerEvent } from 'react-native';
import { css } from 'react-native-reanimated';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { AnimatedImage } from '../Image';
import { turning } from '../widgets/turning';
import { Controls, PlayButton } from './Controls';
import { type PlaybackStatus, statusOf } from './film';
import { type FilmReports, useFilm } from './useFilm';
import { useShownWhileUsed } from './useShownWhileUsed';

export interface PlayerHandle {
  /** starts or goes on */
  playAsync(): Promise<void>;
  pauseAsync(): Promise<void>;
  getStatusAsync(): Promise<PlaybackStatus>;
}

export interface VideoPlayerProps extends FilmReports {
  /** the film's address; until there is one, the player shows that it loads */
  uri: string;
  /** drawn over the film's upper edge, coming and going with the controls */
  header?: ReactNode;
  /** At its end something follows below the film, so that no large button invites to see it again. */
  leadsOn?: boolean;
  /** shows the button for it; the owner makes the player's box larger */
  fullscreen?: { isOn: boolean; toggle: () => void };
  ref?: Ref<PlayerHandle>;
}

type FilmBoxProps = VideoPlayerProps & { onRetry: () => void };

/** Plays a film in the box that it is given, with controls of its own. */
export function VideoPlayer({ uri, ...props }: VideoPlayerProps) {
  const [tries, setTries] = useState(0);
  if (!uri) return <Spinner />;
  return <FilmBox key={`${tries} ${uri}`} uri={uri} onRetry={() => setTries(tries + 1)} {...props} />;
}

function FilmBox({ uri, header, leadsOn, fullscreen, ref, onRetry, ...reports }: FilmBoxProps) {
  const view = useRef<VideoView>(null);
  const film = useFilm(uri, view, reports);
  const { isShown, keepShown } = useShownWhileUsed();
  const { phase, status } = film;
  const areControlsShown = phase !== 'failed' && (isShown || !status.isPlaying);

  useImperativeHandle(ref, () => ({
    playAsync: async () => film.play(),
    pauseAsync: async () => film.pause(),
    getStatusAsync: async () => statusOf(film.player),
  }));

  // The first tap on a film that plays brings the controls, the next one holds it.
  const tap = () => {
    if (areControlsShown && status.isPlaying) film.pause();
    else if (!status.isPlaying) film.play();
    keepShown();
  };
  const follow = (event: PointerEvent) => {
    if (event.nativeEvent.pointerType === 'mouse') keepShown();
  };
  return (
    <View style={styles.box} onPointerMove={follow}>
      <VideoView
        ref={view}
        player={film.player}
        nativeControls={false}
        contentFit="contain"
        playsInline
        style={styles.film}
      />
      <Pressable style={styles.film} onPress={tap} accessibilityLabel="视频" disabled={phase === 'failed'} />
      {phase === 'loading' && <Spinner />}
      {phase === 'failed' && <Failure onRetry={onRetry} />}
      {phase === 'ready' && !status.isPlaying && !(leadsOn && film.isOver) && (
        <View style={styles.middle}>
          <PlayButton film={film} size={200} onUse={keepShown} />
        </View>
      )}
      <View style={[styles.controls, !areControlsShown && styles.hidden]}>
        <Controls film={film} onUse={keepShown} fullscreen={fullscreen} />
        {header}
      </View>
    </View>
  );
}

function Spinner() {
  return (
    <View style={styles.middle}>
      <AnimatedImage
        source={commonImages.refreshLoaing}
        accessibilityLabel="加载中"
        style={[styles.spinner, moving.turn]}
      />
    </View>
  );
}

function Failure({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.middle}>
      <Pressable style={styles.failure} onPress={onRetry} accessibilityRole="button">
        <CText style={styles.failureText}>视频加载失败，点击重试</CText>
      </Pressable>
    </View>
  );
}

const whole = { position: 'absolute', width: '100%', height: '100%' } as const;

const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', overflow: 'hidden' },
  film: whole,
  controls: { ...whole, pointerEvents: 'box-none' },
  hidden: { opacity: 0, pointerEvents: 'none' },
  middle: { ...whole, pointerEvents: 'box-none', justifyContent: 'center', alignItems: 'center' },
  spinner: { width: 150, height: 150 },
  failure: { padding: 40, borderRadius: 40, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
  failureText: { fontSize: 50, color: 'white' },
});

const moving = css.create({ turn: turning(2000) });
