import type { WeChatAnswer } from '@/platform/host.types';
import { getMyLevel } from '@/models/levels';
import { appName } from '@/platform/device';
import { host } from '@/platform/host';
import { httpRoot } from '@/platform/servers';
import { Appcfg } from '@/utils/appcfg';
import { showToast } from '@/utils/feedback';

export interface Share {
  /** where it goes without asking: "timeline" stands for the moments */
  dst?: string;
  type?: 'text' | 'link' | 'news' | 'imageUrl' | 'imageFile' | 'imageResource';
  /** of a page */
  title?: string;
  thumbImage?: string;
  pageUrl?: string;
  /** the text itself, or what stands below a page's title */
  description?: string;
  /** an address, a file or one of the app's own pictures */
  imageUrl?: string;
  /** hears whether it has been shared */
  callback?: (isShared: boolean) => void;
  /** runs once WeChat has been found, before the share goes out */
  clickCallback?: (dst?: string) => void;
}

/** WeChat's two places: a chat that the learner chooses, and the moments that all friends see. */
export const scenes = { chat: 0, moments: 1 };

const getDefaultShareDesc = () => `我的棋力已经达到${getMyLevel()}级,向你推荐${Appcfg.share_app_desc ?? ''}`;

/** What a learner sends to invite a friend. */
export const invitationText = (code: string) => `我的邀请码:${code},向你推荐${Appcfg.share_app_desc ?? ''}`;

/** Where whatever is shared leads to. */
export const downloadPage = () => Appcfg.download_url_hd || `${httpRoot('webServer')}/download_hd`;

/** WeChat fetches it by itself, over plain HTTP. */
const appIcon = () => `${httpRoot('videoServer').replace('https:', 'http:')}/video/icon/144.png`;

export async function shareWechat(share: Share, scene: number): Promise<void> {
  const { wechat } = host;
  if (!wechat) return showToast('不支持微信分享!');
  if (!(await wechat.isWXAppInstalled())) return showToast('没有安装微信，请您安装微信之后再试!');
  share.clickCallback?.(share.dst);

  const { type = 'text', title = appName, description = getDefaultShareDesc(), imageUrl = '' } = share;
  const page = {
    title,
    description,
    thumbImageUrl: share.thumbImage ?? appIcon(),
    webpageUrl: share.pageUrl ?? downloadPage(),
    scene,
  };
  switch (type) {
    case 'text':
      return report(wechat.shareText({ text: description, scene }), share);
    case 'link':
      // The page tells how it went on.
      return void wechat.shareWebpage(page).catch(console.warn);
    case 'news':
      return report(wechat.shareWebpage({ ...page, title: newsTitle(title, description, share.dst) }), share);
    case 'imageUrl':
    case 'imageFile':
    case 'imageResource':
      return report(wechat.shareImage({ imageUrl, scene }), share);
  }
}

/** Of a page the moments show the title alone. */
function newsTitle(title: string, description: string, dst?: string): string {
  if (dst !== 'timeline') return title;
  return title === appName ? description : `${title}:${description}`;
}

async function report(answer: Promise<WeChatAnswer>, { callback }: Share): Promise<void> {
  try {
    const isShared = (await answer).errCode === 0;
    showToast(isShared ? '分享成功！' : '分享失败！');
    callback?.(isShared);
  } catch (refusal) {
    console.warn('not shared', refusal);
    callback?.(false);
  }
}
