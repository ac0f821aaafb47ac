import { UpdateUserInfoNotify } from '@/protocol';
import type { UserNews } from '@/wire';
import type { School } from '../core/school';

export function tellUser(school: School, uid: number, news: UserNews) {
  school.push(uid, new UpdateUserInfoNotify(false, { _uid: uid, info: JSON.stringify(news) }));
}
