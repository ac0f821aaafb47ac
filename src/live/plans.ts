import { role_type } from '@/protocol';

/** What can be chosen when a lesson is scheduled: the dialogs offer it, and the server takes nothing else. */

/** The audience groups of public lessons, each with the kyu level that stands for it. */
export const audiences = [
  { field: 'rumen', name: '入门', level: 15 },
  { field: 'chuji', name: '初级', level: 7 },
  { field: 'zhonji', name: '中级', level: 4 },
  { field: 'gaoji', name: '高级', level: 1 },
] as const;

/** In place of the last group's level, when there is one group only. */
export const SINGLE_GROUP = -9;

export const PUBLIC_MINUTES: readonly number[] = [10, 20, 30, 40, 50, 60];
/** A public lesson with a password has this length and no other. */
export const PASSWORD_MINUTES = 30;
export const CLASS_MINUTES: readonly number[] = [30, 35, 40, 45, 50, 55, 60];
export const CLASS_LESSON_SEATS: readonly number[] = [1, 5, 10, 15, 20];
/** Past its length a lesson goes on for so long, then it ends by itself. */
export const OVERTIME_MINUTES = 5;
export const PASSWORD_LENGTH = 6;
export const LONGEST_DESC = 100;

/** In coins. The school's own teachers pay nothing. */
export const classLessonPrice = (role: number, limit: number, minutes: number) =>
  role === role_type.teacher ? 0 : (limit + 1) * minutes;

/** The groups from the first level to the last. */
export function audienceText(fromlv: number, tolv: number): string {
  const groups = audiences.filter(({ level }) => level === fromlv || (tolv > 0 && level < fromlv && level >= tolv));
  return groups.map(({ name }) => name).join('、');
}
