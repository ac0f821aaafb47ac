/** The members of a class as their list holds them. */
import type { ClassMember } from '@/school';
import type { ClassNotice } from '@/wire';

export interface Roll {
  teachers: ClassMember[];
  students: ClassMember[];
  /** the first teacher of the reply; notices reorder the list, and never change this */
  creatorId: number;
}

export const rollOf = ({ teachers = [], students = [] }: Partial<Roll> = {}): Roll => ({
  teachers,
  students,
  creatorId: teachers[0]?.id ?? 0,
});

const isOnline = ({ gate, serverid }: ClassMember) => Boolean(gate || serverid);
const sortFunc = (a: ClassMember, b: ClassMember) => Number(isOnline(b)) - Number(isOnline(a)) || a.id - b.id;

export function rollAfter(
  roll: Roll,
  { type, jv }: ClassNotice<'cls/user/add' | 'cls/user/del' | 'cls/modify/nick'>,
): Roll {
  const changed = (change: (pane: ClassMember[]) => ClassMember[], from = roll): Roll => ({
    ...from,
    teachers: change(from.teachers).sort(sortFunc),
    students: change(from.students).sort(sortFunc),
  });
  if (type === 'cls/user/del') return changed((pane) => pane.filter(({ id }) => id !== jv.uid));
  if (type === 'cls/modify/nick') {
    return changed((pane) => pane.map((member) => (member.id === jv.uid ? { ...member, cnick: jv.nick } : member)));
  }
  const { teacher, ...member } = jv;
  const side = teacher ? 'teachers' : 'students';
  if (roll[side].some(({ id }) => id === member.id)) return roll;
  return changed((pane) => [...pane], { ...roll, [side]: [...roll[side], member] });
}

/** `search` is in lower case. */
export const matches = ({ id, nick, cnick }: ClassMember, search: string) =>
  [nick, cnick, String(id)].some((text) => text.toLowerCase().includes(search));
