/** What the two exercise screens share. */
export * from './buttons';
export { OperateBtns } from './OperateBtns';
export { PracticeScreen } from './PracticeScreen';
export { TmInfo } from './TmInfo';
export { usePractice, usePracticeInfo, useThisPractice } from './usePractice';
export { Verdict } from './Verdict';
