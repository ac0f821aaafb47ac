import { getAvailableVoicesAsync, speak, stop } from 'expo-speech';
import { Platform } from 'react-native';
import { isMandarin } from './mandarin';
import type { Speak } from './speech.types';

/** Each device has its own favourite for a language; Android's library finds none for one with a country. */
const language = Platform.OS === 'android' ? 'zh' : 'zh-CN';

const speakChinese: Speak = (text, pitch, onEnd) => {
  speak(text, { language, pitch, onDone: () => onEnd(true), onError: () => onEnd(false) });
  return () => void stop();
};

/** The device's own Chinese voice, if it has one. */
export async function findSpeech(): Promise<Speak | undefined> {
  const voices = await getAvailableVoicesAsync().catch(() => []);
  return voices.some((voice) => isMandarin(voice.language)) ? speakChinese : undefined;
}
