/** What the two exercise screens share. */
export * from './buttons';
export { OperateBtns } from './OperateBtns';
export { infoOf, getTmInfo, updateInfo } from '../board';
export { _load_e, attachBoard, isOpen, later } from './practice';
export type { Practice, PracticeKind } from './practice';
export { PracticeScreen } from './PracticeScreen';
export { TmInfo, Verdict } from './TmInfo';
export { next_val } from './tryMode';
export { usePractice, usePracticeInfo, useThisPractice } from './usePractice';
