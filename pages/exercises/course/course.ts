/** A practice of the course as the other screens ask for it. */
import getStore from '@/store';
import type { Exercise } from '@/store/features/exerciseInfo';
import { selectBreakThrough } from '@/store/features/messyState';
import { briefSummaryNumber } from '@/utils/constants';
import type { Practice } from '../board';

export interface CourseParams {
  eSet: Exercise[];
  title: string;
  /** "kehou" after a lesson, "mryl" every day, "chuangguan" in the level challenge */
  type: 'kehou' | 'mryl' | 'chuangguan';
  /** the problem set */
  id?: string;
  /** a lesson's stage ("12_2"), or the challenge's outer level */
  index?: string | number;
  /** the challenge's inner level */
  idx?: number;
  /** "video" when the lesson's film led here */
  clickSource?: string;
}

export interface Course {
  practice: Practice;
  params: CourseParams;
}

type Given = Omit<CourseParams, 'type'> & Partial<Pick<CourseParams, 'type'>>;

export const readCourse = ({ type = 'kehou', ...given }: Given): CourseParams => ({ type, ...given });

/** Whether the learner stands at this level of the challenge: only there answers are recorded and bring coins. */
export function isNewCheckpoint({ type, index, idx }: CourseParams): boolean {
  const { pointOut, pointInner } = selectBreakThrough(getStore().getState());
  return type === 'chuangguan' && Number(index) === pointOut && Number(idx) === pointInner;
}

/** The problem to begin with: a level of the challenge goes on after the last one that was recorded. */
export function firstProblem(params: CourseParams): number {
  const { pointTm } = selectBreakThrough(getStore().getState());
  return isNewCheckpoint(params) ? pointTm + 1 || 1 : 1;
}

/** After-class problems come in groups; this is the number of those before the current one. */
export const growthAt = (cursor: number) => Math.floor((cursor - 1) / briefSummaryNumber);

export function titleAt({ type, title }: CourseParams, cursor: number, total: number): string {
  if (type !== 'kehou') return title;
  return `${title}(${growthAt(cursor) + 1}/${Math.ceil(total / briefSummaryNumber)})`;
}
