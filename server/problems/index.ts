export { findProblem, tagsOfProblem } from './problem';
export type { ProblemRecord } from '@/wire';
export { dailyPractice, problemSet } from './sets';
export type { ProblemSet } from './sets';
