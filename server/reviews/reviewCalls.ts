import { z } from 'zod';
import { ErrorCode } from '@/protocol';
import { configured, type RemoteConfig } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { text, whole } from '../core/calls';
import { sendFile } from '../core/files';
import { alreadySo, misfit, Refusal, refused } from '../core/refusal';
import type { School } from '../core/school';
import type { GameRecords } from '../rooms/gameRecords';
import type { TeacherReviews } from './teacherReviews';

const LONGEST_DESC = 50;
const FILMS = '/review_video/';

const review_id = text(100);

interface ReviewParts {
  accounts: Accounts;
  records: GameRecords;
  reviews: TeacherReviews;
  rules: RemoteConfig;
}

/** Asking a teacher for a review, the list of requests, and the films. */
export function reviewCalls(school: School, { accounts, records, reviews, rules }: ReviewParts) {
  school.api('review/waitCounts', { open: true, reads: true }, () => {
    const counts = Object.fromEntries(configured(rules, 'reviewCoin').map(({ pay_idx }) => [pay_idx, 0]));
    for (const { pay_idx } of reviews.open()) counts[pay_idx] = (counts[pay_idx] ?? 0) + 1;
    return { errcode: 0, data: counts };
  });

  const order = z.object({ review_id, pay_idx: whole, desc: text(5000).default('') });
  school.api('review/create', { body: order, once: 'settling' }, ({ uid, body }) => {
    const game = records.finished(body.review_id);
    const price = configured(rules, 'reviewCoin').find(({ pay_idx }) => pay_idx === body.pay_idx);
    if (!game?.players.includes(uid)) throw refused('只能复盘自己的对局!');
    if (!accounts.get(uid)!.phone) throw refused('需要绑定手机号');
    if (!game.isValid) throw refused('棋子太少,对局没有被记录');
    if (!price) throw misfit();
    const key = { review_id: game.globalid, creator_id: uid };
    if (reviews.get(key)) throw alreadySo('这局棋已经申请过复盘了');
    const desc = [...body.desc].slice(0, LONGEST_DESC).join('');
    reviews.create({ ...key, desc, pay_idx: price.pay_idx, pay_coin: price.coin });
    return { errcode: 0 };
  });

  school.api('review/list', { reads: true }, ({ uid }) => ({
    errcode: 0,
    data: reviews.listed(accounts.isTeacher(uid) ? undefined : uid),
  }));

  school.api(
    'review/delete',
    { body: z.object({ review_id, creator_id: whole }), once: 'removing' },
    ({ uid, body }) => {
      if (body.creator_id !== uid && !accounts.isTeacher(uid)) throw new Refusal(ErrorCode.error_no_right, '没有权限');
      const request = reviews.get(body);
      if (!request) throw refused('申请不存在');
      reviews.remove(request);
      return { errcode: 0 };
    },
  );

  school.page(FILMS, {}, ({ path, request, response }) => {
    const name = path.slice(FILMS.length);
    const [, uid, globalid = ''] = /^(\d+)_(\w+)\.mp4$/.exec(name) ?? [];
    const isDone = reviews.doneFor(globalid).includes(Number(uid));
    if (!isDone || !sendFile(school.settings.reviews, name, request, response)) response.writeHead(404).end();
  });
}
