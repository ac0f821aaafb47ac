import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { SoundPlayer } from './soundPlayer.types';

setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers' }).catch(console.warn);

export const soundPlayer: SoundPlayer = {
  play(source, isLooped, onEnd) {
    // All audio of an iOS app is one session, which a sound must not end for a film or a lesson's voice.
    const player = createAudioPlayer(source, { keepAudioSessionActive: true });
    player.loop = isLooped;
    player.addListener('playbackStatusUpdate', ({ error, didJustFinish }) => {
      if (error) onEnd(false);
      else if (didJustFinish && !isLooped) onEnd(true);
    });
    player.play();
    return {
      position: () => player.currentTime,
      // `remove` only takes the player off the library's list: it would play on, and keep its decoder.
      stop() {
        player.pause();
        player.remove();
        player.release();
      },
    };
  },
};
