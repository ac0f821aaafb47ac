/** The phones' editions, which nothing else ever runs: from the start past the greeting to home, and into a practice. */
import { afterEach, expect, test } from '@jest/globals';
import { ExpoRoot } from 'expo-router/build/ExpoRoot';
import { getMockContext } from 'expo-router/build/testing-library/mock-config';
import { Platform, TextInput } from 'react-native';
import { create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer';
import { conn, socketStatus } from '@/api/conn';
import { PlayerSearch } from '@/modals/common/PlayerSearch';
import { changeSettings } from '@/platform/settings';
import { setFeedbackHost } from '@/utils/feedback';
import type { Phone } from './services';

const { phone } = globalThis as unknown as Phone;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

let app: ReactTestRenderer;
afterEach(async () => {
  app.unmount();
  conn.close();
  // What the app has begun keeps its process running, and would speak up after the test.
  do await pause(500);
  while (phone.calls > 0 || conn.getStatus() !== socketStatus.none);
});

/** What a screen reader would say of it. */
const wordsOf = (element: ReactTestInstance | string): string =>
  typeof element === 'string' ? element : (element.props.accessibilityLabel ?? element.children.map(wordsOf).join(''));

/** ms to give up after: the first screen waits until its modules are compiled, on a machine that has much else to do. */
const PATIENCE = 240_000;

/** Looks for an element until it is there. */
async function see(words: RegExp, isButton = false): Promise<ReactTestInstance> {
  for (const end = Date.now() + PATIENCE; ; await pause(200)) {
    // There is no root while the stored state is still being read.
    const elements = app.toJSON() ? app.root.findAll(({ type }) => typeof type === 'string') : [];
    const found = elements.find((element) => words.test(wordsOf(element)) && (!isButton || element.props.onClick));
    if (found) return found;
    if (Date.now() > end) throw new Error(`${words} never came, but ${elements.slice(0, 1).map(wordsOf)}`);
  }
}

const press = async (words: RegExp) =>
  (await see(words, true)).props.onClick({ stopPropagation() {}, preventDefault() {} });

test('a child opens the app, comes home and begins a practice', async () => {
  changeSettings({ server: phone.url });
  app = create(<ExpoRoot context={getMockContext('./app')} location="/" />);
  if (Platform.OS === 'android') await press(/^同意并继续$/);
  await press(/^\ds后跳过$/);
  // Asked for later, the splash picture would go while the stored state is still being read.
  expect(phone.splash[0]).toBe('preventAutoHideAsync');
  await press(/^12\.练习$/);
  await see(new RegExp(phone.question));
});

test('the field for a number keeps it when something else is pasted, and says so', async () => {
  const said: string[] = [];
  const toast = (words: string) => void said.push(words);
  setFeedbackHost({ toast, box() {}, showWaitLayer: () => () => true, removeWaitLayer() {} });
  app = create(<PlayerSearch title="搜索棋手" action={() => null} />);
  await see(/^搜索棋手$/);
  const field = () => app.root.findByType(TextInput).props;
  field().onChangeText(' 12 ');
  await see(/^取消$/);
  field().onChangeText('12a');
  await pause(200);
  expect(field().value).toBe('12');
  expect(said).toEqual(['只支持用户 ID 搜索']);
});
