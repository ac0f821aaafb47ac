/** The problem boards, and what the screens around them share. */
export { ExerciseBoard, QuestionBankBoard } from './ExerciseBoard';
export type { BoardHandle } from './handle';
export * from './layout';
export type { BoardProps, ProblemContext } from './session';
export { type ExerciseSlice, type Fields, infoOf, getTmInfo, updateInfo } from './slice';
export { noAnswers, startFields, update_jiaocuobtn } from './startFields';
export { problemIdText } from './verdict';
