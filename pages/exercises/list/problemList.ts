import type { ProblemList } from '@/models/exerciseLaunch';

/** A list of problems as the other screens hand it over, with what they may leave out. */
export const readProblemList = ({ type = 'kehou', idx = 0, id = '', index = '1_0', ...given }: ProblemList) => ({
  ...given,
  type,
  idx,
  id,
  index,
});

export type ProblemListParams = ReturnType<typeof readProblemList>;
