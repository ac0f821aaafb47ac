import { z } from 'zod';
import { isCreator, live_status } from '@/live';
import { configured, startOfDay } from '@/school';
import { tellUser } from '../accounts/news';
import { remoteConfigOf } from '../config/remoteConfig';
import { text, whole } from '../core/calls';
import { misfit, refused } from '../core/refusal';
import type { Live } from './types';

/** The school pays the rewards, and anybody may be a teacher. */
const MOST_COINS_A_DAY = 30;

const rating = z.object({ roomid: whole, star: z.int().min(1).max(5), remark: text(100).default('') });

/** The teacher's coins for a student, and the students' stars for the teacher. */
export function thanks({ school, accounts, lessons }: Live) {
  const { tables } = lessons;

  school.api(
    'addUserCoin',
    { body: z.object({ uid: whole, idx: whole }), once: 'making' },
    ({ uid: teacher, body: { uid, idx } }) => {
      const lesson = lessons.attendedBy(uid);
      if (!lesson || !isCreator(lesson, teacher) || uid === teacher) throw refused('该学生不在你的课堂');
      if (lesson.info._status === live_status.over) throw refused('课堂已结束');
      const addCoin = configured(remoteConfigOf(school.settings), 'liveReward')[idx];
      if (typeof addCoin !== 'number') throw misfit();
      const today = tables.addReward(uid, startOfDay(school.clock.seconds()), addCoin);
      if (today > MOST_COINS_A_DAY) throw refused(`每位同学每天最多获得${MOST_COINS_A_DAY}个围棋币`);
      tellUser(school, uid, { coin: accounts.pay(uid, addCoin), addCoin, addCoinType: 'live' });
      return { errcode: 0 };
    },
  );

  school.api('live/appraise', { body: rating }, ({ uid, body: { roomid, star, remark } }) => {
    const lesson = tables.get(roomid);
    if (!lesson || lesson.creator === uid || !tables.member(roomid, uid)) throw refused('你没有上过这堂课');
    if (!lesson.ended) throw refused('课堂还没有结束');
    tables.rate(roomid, uid, star, remark);
    return { errcode: 0 };
  });
}
