/** Who may do what in a class. The app shows its buttons by these rules, and the server refuses by them. */
export type ClassRole = 'head' | 'teacher' | 'student';

export function roleIn(uid: number, { creator, teachers }: { creator: number; teachers: number[] }): ClassRole {
  if (uid === creator) return 'head';
  return teachers.includes(uid) ? 'teacher' : 'student';
}

const teachers: ClassRole[] = ['head', 'teacher'];

const whoMay = {
  edit: ['head'],
  disband: ['head'],
  add: teachers,
  rename: teachers,
  deleteDesk: teachers,
  holdLessons: teachers,
  leave: ['teacher', 'student'],
  takePart: [...teachers, 'student'],
} satisfies Record<string, ClassRole[]>;

export type ClassDeed = keyof typeof whoMay;

/** A stranger has no role. */
export const mayInClass = (role: ClassRole | undefined, deed: ClassDeed) => whoMay[deed].some((one) => one === role);

/** Of another member; oneself one may `leave`. */
export const mayRemove = (role: ClassRole | undefined, other: ClassRole) =>
  role === 'head' ? other !== 'head' : role === 'teacher' && other === 'student';
