/** Live lessons, and the films of the past ones. All give nothing when no answer comes. */
import { getConnectLiveServer } from '@/platform/config';
import type { Asks, NewLesson } from '@/wire';
import { requestAsync, requestPacketAsync } from './http';
import { sid } from './session';
import { askAsUser, type Patience } from './verbs';

/** For what other screens ask too: a lesson waits longer. */
export const lessonPatience: Patience = { timeout: 15 };

export const createLive = (lesson: NewLesson) => askAsUser('live/create', { ...lesson, game: getConnectLiveServer() });

/** How many lessons with a password are left this week. */
export const getLiveLeftCount = () => askAsUser('live/leftcount');

/** `type`: a class, or 0 for the public lessons. Any failure comes as a reply with its `errcode`. */
export const getLiveList = (type: number) =>
  requestPacketAsync({ api: `live/list?type=${type}`, data: { sid: sid() } });

export const appraiseLive = (rating: Asks<'live/appraise'>) => askAsUser('live/appraise', rating);

/** `idx`: the position of the amount, which the server pays by its own list. */
export const addUserCoin = (uid: number, idx: number) => askAsUser('addUserCoin', { uid, idx });

export const getPlaybacks = () => requestAsync({ api: 'skill/liveplayback/video', data: {} });
