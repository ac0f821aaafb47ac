import { getAvailableVoicesAsync, speak, stop } from 'expo-speech';
import { Platform } from 'react-native';
import { sleep } from '@/utils/timers';
import { isMandarin } from './mandarin';
import type { Speak } from './speech.types';
import { awaitEnd } from './speechEnd';

/** Each device has its own favourite for a language; Android's library finds none for one with a country. */
const language = Platform.OS === 'android' ? 'zh' : 'zh-CN';

const speakChinese: Speak = (text, pitch, onEnd) => {
  const { end, forget } = awaitEnd(text, onEnd);
  speak(text, { language, pitch, onDone: () => end(true), onError: () => end(false) });
  return () => {
    forget();
    void stop();
  };
};

/** Android names its voices once their engine has started, which may never be. */
const PATIENCE = 3;

/** The device's own Chinese voice, if it has one. */
export async function findSpeech(): Promise<Speak | undefined> {
  const voices = await Promise.race([getAvailableVoicesAsync().catch(() => []), sleep(PATIENCE)]);
  return voices && voices.some((voice) => isMandarin(voice.language)) ? speakChinese : undefined;
}
