import { isCreator, type Lesson } from '@/live';
import { refused } from '../core/refusal';
import { idOf } from './lessons';
import { fitsPassword } from './password';
import type { Live } from './types';

/** Refuses who must stay outside. Whoever is let in is remembered: for them the lesson goes on, full or not. */
export function admit({ school, classes, lessons: { tables } }: Live, lesson: Lesson, uid: number, password?: string) {
  const { id, cid, ended, seats, password: sealed } = tables.get(idOf(lesson))!;
  const [member, isStudent] = [tables.member(id, uid), !isCreator(lesson, uid)];
  if (member?.removed) throw refused('老师请你离开了课堂，不能再进来了');
  if (ended && isStudent && !member) throw refused('课堂已结束');
  if (ended) return;

  if (isStudent && cid && !classes.roleOf(cid, uid)) throw refused('你不是这个班级的成员');
  if (member) return;

  const students = lesson.users.filter(({ _user }) => !isCreator(lesson, _user._id));
  if (isStudent && seats && students.length >= seats) throw refused('课堂已满');
  school.beginnings.tell(uid);
  if (isStudent && sealed && !password) throw refused('需要密码');
  const isRight = () => fitsPassword(sealed, password!);
  if (isStudent && sealed && !school.budget.guess(school.sessionOf(uid)!, isRight)) throw refused('密码错误');
  tables.keepMember(id, uid);
}
