export { findProblem, tagsOfProblem } from './problem';
export type { ProblemRecord } from '@/wire';
export { dealSet } from './deal';
export type { Order } from './deal';
export { dailyPractice, problemSet } from './sets';
export type { ProblemSet } from './sets';
