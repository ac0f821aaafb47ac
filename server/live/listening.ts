import { isCreator, live_status } from '@/live';
import { rememberWhile } from '../core/remember';
import type { Live } from './types';

/** ms. A pen draws 90 points a second, and hundreds may be there. */
const PAUSE = 60_000;

/** Who listens to a lesson asks for nothing, but is here: what its teacher does counts as a deed of all who are present. */
export function listening({ school, lessons }: Live) {
  /** when each teacher's lesson may be counted again */
  const pauses = new Map<number, number>();

  school.deeds.add((uid) => {
    const now = school.clock.elapsed();
    if ((pauses.get(uid) ?? 0) > now) return;
    const lesson = lessons.attendedBy(uid);
    if (lesson?.info._status !== live_status.live || !isCreator(lesson, uid)) return;
    rememberWhile(pauses, uid, now + PAUSE, (end) => end <= now);
    for (const { _user } of lesson.users) if (_user._id !== uid) school.deeds.tell(_user._id);
  });
}
