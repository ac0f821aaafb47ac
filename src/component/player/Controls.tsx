import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { videoImages } from '@/utils/image/videoImages';
import { CText } from '../CText';
import { ImagePressable } from '../widgets/ImagePressable';
import { TouchTarget } from '../widgets/TouchTarget';
import { setMuted, setRate, timeText } from './film';
import { SeekBar } from './SeekBar';
import { Sign } from './signs';
import type { Film } from './useFilm';

const rates = [1, 1.25, 1.5, 2, 0.5];

interface ControlsProps {
  film: Film;
  /** called at each use, so that the controls stay while they are needed */
  onUse: () => void;
  fullscreen?: { isOn: boolean; toggle: () => void };
}

/** What lies along the lower edge of a film. */
export function Controls({ film, onUse, fullscreen }: ControlsProps) {
  const [rate, chooseRate] = useState(1);
  const [isMuted, chooseMuted] = useState(false);
  const { positionMillis, durationMillis } = film.status;

  const nextRate = () => {
    const next = rates[(rates.indexOf(rate) + 1) % rates.length];
    setRate(film.player, next);
    chooseRate(next);
    onUse();
  };
  const toggleSound = () => {
    setMuted(film.player, !isMuted);
    chooseMuted(!isMuted);
    onUse();
  };
  return (
    <View style={styles.row}>
      <PlayButton film={film} size={107} onUse={onUse} />
      <CText style={styles.time}>{timeText(positionMillis)}</CText>
      <SeekBar position={positionMillis} duration={durationMillis} onDrag={onUse} onSeek={film.seek} />
      <CText style={styles.time}>{timeText(durationMillis)}</CText>
      <SmallButton label="播放速度" onPress={nextRate}>
        <CText style={styles.rate}>{`${rate}x`}</CText>
      </SmallButton>
      <SmallButton label={isMuted ? '打开声音' : '静音'} onPress={toggleSound}>
        <Sign name={isMuted ? 'silence' : 'sound'} size={90} />
      </SmallButton>
      {fullscreen && (
        <SmallButton label={fullscreen.isOn ? '退出全屏' : '全屏'} onPress={fullscreen.toggle}>
          <Sign name={fullscreen.isOn ? 'small' : 'large'} size={90} />
        </SmallButton>
      )}
    </View>
  );
}

export function PlayButton({ film, size, onUse }: { film: Film; size: number; onUse: () => void }) {
  const { isPlaying } = film.status;
  const [picture, label] = isPlaying
    ? [videoImages.pause, '暂停']
    : film.isOver
      ? [videoImages.replay, '重播']
      : [videoImages.play, '播放'];
  const toggle = () => {
    if (isPlaying) film.pause();
    else film.play();
    onUse();
  };
  return (
    <ImagePressable
      img={picture}
      accessibilityLabel={label}
      pressAbleStyle={{ width: size, height: size }}
      onClick={toggle}
    />
  );
}

const SmallButton = ({ label, ...button }: { label: string; onPress: () => void; children: ReactNode }) => (
  <TouchTarget size={SIZE} style={styles.button} accessibilityRole="button" accessibilityLabel={label} {...button} />
);

const SIZE = { width: 110, height: 120 };

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: 160,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    // The seek bar's thumb reaches this far over its ends.
    gap: 44,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  time: { minWidth: 120, fontSize: 50, fontWeight: 'bold', color: 'white', textAlign: 'center' },
  button: { minWidth: SIZE.width, height: SIZE.height, justifyContent: 'center', alignItems: 'center' },
  rate: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
