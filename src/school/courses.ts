import { lessons } from './lessons';
import { objectId } from './objectId';
import type { ProblemTag } from './themes';

/** One video lesson of the course path. */
export interface CourseRecord {
  /** the film's file on the course video server */
  src: string;
  name: string;
  gift: null;
  /** the rank in kyu, "K", and the lesson's place in that rank: "25K_1" */
  level: string;
  /** the AI opponent's rank as a label, from lesson 20 on */
  ai?: string;
  /** number of practice stages after the video */
  strengthen_day: number;
  /** the problem set of the practice */
  kehou: string;
  /** the topic, shown where a kept problem names its lesson */
  type: string;
  /** the lesson's number, from 1 */
  id: number;
  /** number of extra exercises of each stage; no lesson has any */
  tm?: number[];
}

/** The first lesson that ends with a game against the AI. */
export const canAILimit = 20;

export const courses: readonly CourseRecord[] = lessons.map(([level, name, film], place) => {
  const id = place + 1;
  return {
    src: `${id}_${film}.mp4`,
    name,
    gift: null,
    level,
    ...(id >= canAILimit && { ai: aiLabel(id, level) }),
    strengthen_day: 1,
    kehou: objectId('course', id),
    type: name.replace(/（.）$/, '').replace('：', ''),
    id,
  };
});

// The labels as the films show them: lesson 51 still names the rank before, five lessons write a small "k".
function aiLabel(id: number, level: string): string {
  if (id === 51) return '15K';
  return kyuOfLevel(level) + (id >= 101 && id <= 105 ? 'k' : 'K');
}

/** What the practice of a lesson asks. */
export function tagsOfLesson(id: number): ProblemTag[] {
  const [, , , ...tags] = lessons[id - 1] ?? [];
  return tags;
}

/** What is worth repeating of some lessons: all but where the points of the board are. */
export const tagsOfLessons = (ids: readonly number[]): ProblemTag[] =>
  [...new Set(ids.flatMap(tagsOfLesson))].filter((tag) => !tag.startsWith('board'));

/** The rank of a lesson's `level`, also of its display form. */
export function kyuOfLevel(level: string): number {
  return parseInt(level, 10);
}

/** "25K_1" reads "25级" on the screen. */
export function displayLevel(level: string): string {
  return level.split('_')[0].replace('K', '级').replace('d', '段');
}

/** The lesson's record; a lesson outside the catalogue is a caller's mistake. */
export function courseOf(id: number): CourseRecord {
  const record = courses[id - 1];
  if (!record) throw new RangeError(`no lesson ${id}`);
  return record;
}

const subjectKinds = ['综合', '死活', '布局', '收官', '定式'];
const stageKinds = ['启蒙', '入门', '初级', '中级', '高级', '低段', '中段', '高段'];

/** Names where a kept problem comes from: a lesson's stage ("12_1") by the lesson's topic, a number by the old question bank's category. */
export const getCourseType = (origin?: string | number | null) => originName(origin, subjectKinds);

/** As `getCourseType`, with the numbers standing for the school's steps. */
export const getCourseTypeV1 = (origin?: string | number | null) => originName(origin, stageKinds);

function originName(origin: string | number | null | undefined, names: string[]): string | undefined {
  if (typeof origin === 'string' && origin.includes('_')) return courses[parseInt(origin, 10) - 1]?.type;
  return Number(origin) ? (names[Number(origin) - 1] ?? '') : '无';
}
