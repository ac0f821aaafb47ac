import { AppState, Platform } from 'react-native';
import { AudioContext, AudioManager, AudioRecorder } from 'react-native-audio-api';
import { loudspeakerOf } from './loudspeaker';
import type { VoiceDevice } from './voice.types';

/** A wish: each buffer says at which rate it really came. */
const RECORDING = { sampleRate: 16_000, bufferLength: 640, channelCount: 1 };

const listenOnly = () =>
  AudioManager.setAudioSessionOptions({ iosCategory: 'playback', iosOptions: ['mixWithOthers'] });

export const voiceDevice: VoiceDevice = {
  cancelsEcho: false,

  askMediaAccess() {
    if (Platform.OS === 'android') AudioManager.requestRecordingPermissions().catch(console.warn);
  },

  async openMicrophone(onSamples) {
    if ((await AudioManager.requestRecordingPermissions()) !== 'Granted') throw new Error('no leave to record');
    AudioManager.setAudioSessionOptions({
      iosCategory: 'playAndRecord',
      iosOptions: ['defaultToSpeaker', 'allowBluetoothHFP', 'mixWithOthers'],
    });
    await AudioManager.setAudioSessionActivity(true);
    const recorder = new AudioRecorder();
    const free = () => {
      recorder.clearOnAudioReady();
      recorder.stop().then(listenOnly, console.warn);
    };
    recorder.onAudioReady(RECORDING, ({ buffer, numFrames }) =>
      onSamples(buffer.getChannelData(0).subarray(0, numFrames), buffer.sampleRate),
    );
    const started = await recorder.start();
    if (started.status === 'success') return free;
    free();
    throw new Error(started.message);
  },

  openLoudspeaker(sampleRate) {
    listenOnly();
    const context = new AudioContext({ sampleRate });
    // It sleeps until its first sound, and again after a phone call; nothing is played on a sleeping one.
    const wake = () => void context.resume().catch(console.warn);
    const returns = AppState.addEventListener('change', (state) => state === 'active' && wake());
    wake();
    return loudspeakerOf(context as unknown as globalThis.AudioContext, () => returns.remove());
  },
};
