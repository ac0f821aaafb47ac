import { sleep } from '@/utils/timers';
import { isMandarin } from './mandarin';
import type { Speak } from './speech.types';
import { awaitEnd } from './speechEnd';

// Some browsers have none.
const synthesis = globalThis.speechSynthesis as SpeechSynthesis | undefined;

/** Browsers name their voices only after a moment, and not all of them say when. */
const named = (async () => {
  for (let looks = 0; synthesis && !synthesis.getVoices().length && looks < 30; looks += 1) await sleep(0.1);
})();

// On Apple's devices a page may speak once it has done so in answer to a touch.
if (synthesis) addEventListener('pointerup', () => synthesis.speak(new SpeechSynthesisUtterance('')), { once: true });

/** A voice from the network doesn't reach every child, and Apple's Eloquence is made for speed. */
const isPleasant = ({ localService, voiceURI }: SpeechSynthesisVoice) =>
  localService && !voiceURI.includes('eloquence');

/** The browser's own Chinese voice, if it has one. */
export async function findSpeech(): Promise<Speak | undefined> {
  await named;
  const voices = synthesis?.getVoices().filter(({ lang }) => isMandarin(lang)) ?? [];
  const pleasant = voices.filter(isPleasant);
  const voice = pleasant.find(({ lang }) => lang.includes('CN')) ?? pleasant[0] ?? voices[0];
  return voice && ((text, pitch, onEnd) => speak(voice, text, pitch, onEnd));
}

function speak(voice: SpeechSynthesisVoice, ...[text, pitch, onEnd]: Parameters<Speak>) {
  const { end, forget } = awaitEnd(text, onEnd);
  const utterance = Object.assign(new SpeechSynthesisUtterance(text), { voice, lang: voice.lang, pitch });
  utterance.onend = () => end(true);
  utterance.onerror = () => end(false);
  if (speechSynthesis.speaking) speechSynthesis.cancel();
  speechSynthesis.speak(utterance);
  return () => {
    forget();
    speechSynthesis.cancel();
  };
}
