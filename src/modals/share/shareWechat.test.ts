import { afterEach, expect, test, vi } from 'vitest';
import { host } from '@/platform/host';
import { playAs } from '@/platform/play';
import getStore from '@/store';
import { updateStudyInfo } from '@/store/features/studyInfo';
import { setAppcfg } from '@/utils/appcfg';
import { setFeedbackHost } from '@/utils/feedback';
import { type Share, shareWechat } from './shareWechat';

const toasts: string[] = [];
setFeedbackHost({
  toast: (text) => toasts.push(text),
  box() {},
  showWaitLayer: () => () => true,
  removeWaitLayer() {},
});

afterEach(() => {
  playAs('');
  vi.restoreAllMocks();
  toasts.length = 0;
});

/** What reached WeChat, with the toasts and answers that followed. */
async function share(what: Share, scene: number, device = 'android') {
  playAs(device);
  const sent: unknown[] = [];
  vi.spyOn(console, 'info').mockImplementation((_, message) => sent.push(message));
  const answers: boolean[] = [];
  await shareWechat({ callback: (isShared) => answers.push(isShared), ...what }, scene);
  return { sent, answers, toasts: [...toasts] };
}

test('a text without words of its own tells the level', async () => {
  setAppcfg({ share_app_desc: '一起来下棋' });
  getStore().dispatch(updateStudyInfo({ index: 2 }));
  expect(await share({}, 0)).toEqual({
    sent: [{ text: '我的棋力已经达到25级,向你推荐一起来下棋', scene: 0 }],
    answers: [true],
    toasts: ['分享成功！'],
  });
});

test.each<[string, Share, number, object]>([
  [
    'news goes to the chat that was chosen',
    { type: 'news', title: 'X', description: 'D' },
    0,
    { title: 'X', scene: 0 },
  ],
  [
    'the moments show title and text',
    { type: 'news', dst: 'timeline', title: 'X', description: 'D' },
    1,
    { title: 'X:D' },
  ],
  ['or the text alone', { type: 'news', dst: 'timeline', description: 'D' }, 1, { title: 'D', scene: 1 }],
  ['a picture too goes where the child tapped', { type: 'imageFile', imageUrl: 'a.png' }, 0, { scene: 0 }],
])('%s', async (_, what, scene, expected) => {
  expect((await share(what, scene)).sent).toEqual([expect.objectContaining(expected)]);
});

test('a link reports nothing, a refusal reports false, and without WeChat nobody is called', async () => {
  expect(await share({ type: 'link' }, 0)).toMatchObject({ sent: [{ scene: 0 }], answers: [], toasts: [] });
  expect(await share({}, 0, 'android,refuse')).toMatchObject({ answers: [false], toasts: ['分享失败！'] });
  toasts.length = 0;
  expect(await share({}, 0, 'android,noWechat')).toMatchObject({
    sent: [],
    answers: [],
    toasts: ['没有安装微信，请您安装微信之后再试!'],
  });
  toasts.length = 0;
  expect(await share({}, 0, '')).toMatchObject({ answers: [], toasts: ['不支持微信分享!'] });

  playAs('android');
  vi.spyOn(host.wechat!, 'shareText').mockRejectedValue(new Error('no'));
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await share({}, 0)).toMatchObject({ answers: [false] });
});
