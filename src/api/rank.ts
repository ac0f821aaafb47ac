/** Ranks of the novice war and of the races. */
import type { RaceStage1Ack } from '@/protocol';
import { http_http_header } from '@/platform/config';
import { request, type ApiReply } from './base';
import { sid } from './session';
import { postForPacket } from './verbs';

export const rankType = { today: 'today', yesterday: 'yesterday', week: 'week', lastweek: 'lastweek' } as const;
export type RankType = (typeof rankType)[keyof typeof rankType];

export const getRankData = ({ rankType: type }: { rankType: RankType }) =>
  postForPacket('novice/rank', { type, sid: sid() });

export const getRaceRankData = ({ roomId }: { roomId: number }) =>
  postForPacket('race/stage0/rank', { sid: sid(), roomid: roomId });

/** Last week's knockout; it lies on the business server. */
export const getRaceRankHistory = ({ dayBefore = 1 }: { dayBefore?: number } = {}) =>
  request<RaceStage1Ack & Partial<ApiReply>>({
    url: `${http_http_header}race/history`,
    method: 'POST',
    body: { dayBefore },
    responseType: 'arraybuffer',
  });
