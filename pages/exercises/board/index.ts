/** The problem board, and what the screens around it share. */
export { Cheer, CHEER_MS } from './Cheer';
export { clearErrorBook } from './errorBook';
export { ExerciseBoard, QuestionBankBoard } from './ExerciseBoard';
export * from './layout';
export { _load_e, closePractice, openPractice, refreshAudio } from './loading';
export { reset } from './position';
export { cover, goOn, isOpen, newPractice, whenOnTop } from './practice';
export type { Practice } from './practice';
export { isReadAloud } from './readAloud';
export { recoverGo, replayAnswer } from './replays';
export { infoOf, getTmInfo, updateInfo } from './slice';
export { update_jiaocuobtn } from './startFields';
export { get_his_count, next_val, shixia_back } from './tryStones';
export { problemIdText } from './verdict';
