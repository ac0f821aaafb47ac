/** What the two exercise screens share. */
export * from './buttons';
export { OperateBtns } from './OperateBtns';
export { PracticeScreen } from './PracticeScreen';
export { TmInfo, Verdict } from './TmInfo';
export { usePractice, usePracticeInfo, useThisPractice } from './usePractice';
