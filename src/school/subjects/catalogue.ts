import { objectId } from '../objectId';
import { beginner } from './beginner';
import { elementary } from './elementary';
import { firstSteps } from './firstSteps';
import { intermediate } from './intermediate';
import type { SmallCategoryRows } from './rows';

/** A numbered set of problems on one topic. */
export interface Subject {
  subject_id: string;
  subject_name: string;
  /** the explanation shown as "知识讲解"; often empty */
  subject_desc: string;
  exercise_count: number;
  grade: string;
  /** the lesson that teaches it, if any */
  course_id: string[];
}

export interface SmallCategory {
  name: string;
  index: number;
  subjects: Subject[];
}

export interface BigCategory {
  name: string;
  /** the rank band, shown under the name */
  level: string;
  index: number;
  small_categories: SmallCategory[];
}

/** Answers are kept under a subject's id, so ids never change: these were given before ids followed the place. */
const givenIds: Record<string, string> = {
  围棋起源: '661ce0bc03b6ff12c1dc9231',
  棋盘和棋子: '661ce15203b6ff12c1dc9232',
  倒脱靴: '6620d1f6a0ac663188d77292',
  综合训练52: '662dbde1b941e88daf09b2c4',
  '滚打包收（一）': '6620e585fc2d1fcc0193485d',
  小目托退定式打入: '6625d76a949df3500b639e36',
};

function bigCategory(index: number, name: string, level: string, rows: SmallCategoryRows[]): BigCategory {
  const small_categories = rows.map(([name, subjects], small) => ({
    name,
    index: small,
    subjects: subjects.map((row, place) => ({
      subject_id: givenIds[row.name] ?? objectId('subject', (index << 16) | (small << 8) | place),
      subject_name: row.name,
      subject_desc: row.desc,
      exercise_count: row.count,
      grade: row.grade,
      course_id: row.lesson ? [String(row.lesson)] : [],
    })),
  }));
  return { name, level, index, small_categories };
}

/** The question bank's tree. New subjects go to the end of their small category. */
export const new_xtdq_select: readonly BigCategory[] = [
  bigCategory(0, '启蒙', '25K~20K', firstSteps),
  bigCategory(1, '入门', '19~15K', beginner),
  bigCategory(2, '初级', '14~7K', elementary),
  bigCategory(3, '中级', '6K~4K', intermediate),
];

export const bigCategories = new_xtdq_select.map(({ name, index, level }) => ({ name, index, level }));

export interface SmallCategoryChoice {
  name: string;
  value: number;
}

const smallCategoriesOf = (big: number) => new_xtdq_select.find(({ index }) => index === big)?.small_categories ?? [];

export function getSmallCategoriesWithBigCategories(big: number): SmallCategoryChoice[] {
  return smallCategoriesOf(big).map(({ name, index }) => ({ name, value: index }));
}

export function getSubjectsWithSmallAndBigCategories(big: number, small: number): Subject[] {
  return smallCategoriesOf(big).find(({ index }) => index === small)?.subjects ?? [];
}

/** "启蒙＞基本概念"; empty for a pair that names nothing. */
export function getTyepName(big: number, small: number): string {
  const topic = smallCategoriesOf(big)[small];
  return topic ? `${new_xtdq_select[big].name}＞${topic.name}` : '';
}

export const allSubjects: readonly Subject[] = new_xtdq_select.flatMap(({ small_categories }) =>
  small_categories.flatMap(({ subjects }) => subjects),
);
