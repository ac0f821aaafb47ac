/** The catalogue of lessons as far as it is open, and the path of all stages that the home screen shows. */
import {
  clipItems,
  type CourseClipItem,
  type CourseRecord,
  courses,
  type CourseSection,
  courseSections,
  lessonPlaces,
  openLessons,
} from '@/school';
import { Appcfg } from '@/utils/appcfg';

/** The last lesson that is open. */
export const getIndexMax = (): number => openLessons(Appcfg);

let open: readonly CourseRecord[] = courses;

/** The open lessons, in order. */
export function getListData(): readonly CourseRecord[] {
  if (open.length !== getIndexMax()) open = courses.slice(0, getIndexMax());
  return open;
}

/** Lesson number to the place of its video on the path, from 1. */
export const course_idx: Record<number, number> = lessonPlaces(clipItems(courses));

/** The open lessons in the four groups of the catalogue panel, renewed with the path. */
export const courseListData: CourseSection[] = courseSections(courses);

/** The stages of all open lessons; `courseListData` follows. */
export function getClipListData(): CourseClipItem[] {
  courseListData.splice(0, courseListData.length, ...courseSections(getListData()));
  return clipItems(getListData());
}
