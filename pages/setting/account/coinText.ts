import { configured, freeUsesLeft, type RemoteConfig } from '@/school';

/** What chatting costs is told in the chat. */
const TEXT_CHAT = 5;

const items = (texts: string[]) => texts.map((text, i) => `<p>&nbsp;&nbsp;${i + 1}.${text}</p>`).join('');
const plain = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Where coins come from and what they are for, as markup. */
export function coinText(config: RemoteConfig, limits: readonly number[]): string {
  const sources = ['每日活动', '闯关', '直播课堂老师奖励', ...(config.novicewar_rank ? ['新手大战排行榜'] : [])];
  const features = configured(config, 'task_cost_coin')
    .map((action) => ({ ...action, price: action.consume_icon ?? action.vip_consume_icon }))
    .filter(({ id, price }) => id !== TEXT_CHAT && price)
    .map(
      (action, i) =>
        `<p>${i + 1}:${plain(action.name)}:\n` +
        `免费次数(<gain>${action.free_num}</gain>)/剩余次数(<div1>${freeUsesLeft(action, limits)}</div1>)\n` +
        `原价(<focus>${action.price}</focus>)</p>`,
    );
  return [
    '<h>围棋币来源</h>',
    items(sources),
    '<h>围棋币用途</h>',
    items(['用户使用限制功能']),
    '<h>限制功能说明:</h>',
    ...features,
  ].join('');
}
