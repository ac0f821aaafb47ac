import {
  getSmallCategoriesWithBigCategories,
  getSubjectsWithSmallAndBigCategories,
  type SmallCategoryChoice,
  type Subject,
} from './catalogue';

/** What a device keeps of the question bank: the answers of every user on it, and the last choice of subjects. */
export interface NewSubjectCache {
  /** per subject key one character a problem: "0" open, "1" right, "2" wrong */
  subjectCache: Record<string, string>;
  bigCategoryIndex: number;
  smallCategoryIndex: number;
  smallCategories: SmallCategoryChoice[];
  subjects: Subject[];
  subjectLastIndex: Record<string, number>;
}

export const newSubjectCache: NewSubjectCache = {
  subjectCache: {},
  bigCategoryIndex: 0,
  smallCategoryIndex: 0,
  smallCategories: getSmallCategoriesWithBigCategories(0),
  subjects: getSubjectsWithSmallAndBigCategories(0, 0),
  subjectLastIndex: {},
};

export const subjectKey = (subjectId: string, uid: number) => `${subjectId}-${uid}`;

export const emptyAnswers = (problems: number) => '0'.repeat(problems);

/** The right answers in an answer string, or among the older bank's solved flags. */
export const countRight = (answers: Iterable<string>) => [...answers].filter((answer) => answer === '1').length;
