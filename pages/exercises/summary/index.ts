/** What the summaries of a practice have in common. */
export { AnswerLegend, AnswerTiles } from './AnswerTiles';
export { ProgressRing } from './ProgressRing';
export { ResultBox } from './ResultBox';
