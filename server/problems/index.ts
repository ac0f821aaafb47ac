export { findCurrent, findProblem, tagsOfProblem } from './problem';
export type { ProblemRecord } from '@/wire';
export { chooseAllSets, dailyPractice, problemSet } from './sets';
export type { ProblemSet } from './sets';
