import { afterEach, expect, test, vi } from 'vitest';

interface Utterance {
  text: string;
  voice?: { lang: string };
  onend?: () => void;
  onerror?: () => void;
}

/** A browser with these voices: the language, then "far" for one from the network, or its address. */
async function browserWith(...voices: string[]) {
  const spoken: Utterance[] = [];
  const listed = voices.map((voice) => {
    const [lang, voiceURI = ''] = voice.split(' ');
    return { lang, voiceURI, localService: voiceURI !== 'far' };
  });
  vi.resetModules();
  vi.stubGlobal('addEventListener', () => {});
  vi.stubGlobal(
    'SpeechSynthesisUtterance',
    class {
      constructor(readonly text: string) {}
    },
  );
  vi.stubGlobal('speechSynthesis', {
    getVoices: () => listed,
    speak: (utterance: Utterance) => spoken.push(utterance),
    cancel() {},
  });
  const { findSpeech } = await import('./speech');
  return { speak: await findSpeech(), spoken };
}

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each([
  [['en-US', 'zh-TW', 'zh-CN far', 'zh-CN'], 'zh-CN'],
  [['zh-CN far', 'zh-TW'], 'zh-TW'],
  [['zh-CN com.apple.eloquence.zh-CN.Eddy', 'zh_CN'], 'zh_CN'],
  [['zh-HK', 'cmn-Hans-CN far'], 'cmn-Hans-CN'],
  [['zh-HK', 'zh-Hant-HK', 'yue-CN', 'ja-JP'], undefined],
])('of %j Chinese is read by %s', async (voices, lang) => {
  const { speak, spoken } = await browserWith(...voices);
  // It would give the voice up in a later test.
  speak?.('黑先', 1, () => {})();
  expect(spoken.map(({ voice }) => voice?.lang)).toEqual(lang ? [lang] : []);
});

test('a voice that never says that it has ended is given up, and one that was stopped is not heard of again', async () => {
  const { speak, spoken } = await browserWith('zh-CN');
  vi.useFakeTimers();
  const heard: [string, boolean][] = [];
  const read = (name: string) => speak!('黑先', 1, (success) => heard.push([name, success]));
  read('read');
  spoken[0].onend!();
  read('refused');
  spoken[1].onerror!();
  read('stopped')();
  read('silent');
  vi.advanceTimersByTime(60_000);
  expect(heard).toEqual([
    ['read', true],
    ['refused', false],
    ['silent', false],
  ]);
});
