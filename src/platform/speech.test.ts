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
  const speechSynthesis = {
    getVoices: () => listed,
    speaking: false,
    speak(utterance: Utterance) {
      spoken.push(utterance);
      speechSynthesis.speaking = true;
    },
    cancel: () => void (speechSynthesis.speaking = false),
  };
  vi.stubGlobal('speechSynthesis', speechSynthesis);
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

test('a voice that never says that it has ended is soon waited for no longer, but never cut off', async () => {
  const { speak, spoken } = await browserWith('zh-CN');
  vi.useFakeTimers();
  const heard: [string, boolean][] = [];
  const text = '棋子下在交叉点上，一人一步。看一遍，再照样摆一遍。';
  const read = (name: string) => speak!(text, 1, (success) => heard.push([name, success]));
  read('read');
  spoken[0].onend!();
  read('refused');
  spoken[1].onerror!();
  read('stopped')();
  expect(speechSynthesis.speaking).toBe(false);
  read('silent');
  // Four characters a second is an ordinary pace.
  vi.advanceTimersByTime((text.length / 4) * 1000);
  expect(heard).toHaveLength(2);
  vi.advanceTimersByTime(4000);
  expect([heard, speechSynthesis.speaking]).toEqual([
    [
      ['read', true],
      ['refused', false],
      ['silent', false],
    ],
    true,
  ]);
});
