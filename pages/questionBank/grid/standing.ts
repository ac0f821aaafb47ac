/** How the problems of a grid went, and which of them wears the badge. */
export type TileState = 'open' | 'right' | 'wrong';

export interface Standing {
  stateAt: (position: number) => TileState;
  /** -1 for none */
  badgeAt: number;
}

/** By a subject's answer string: the badge is on the last right answer. */
export const subjectStanding = (answers = ''): Standing => ({
  stateAt(position) {
    const answer = answers[position] ?? '0';
    return answer === '0' ? 'open' : answer === '1' ? 'right' : 'wrong';
  },
  badgeAt: answers.lastIndexOf('1'),
});

/** By the tries of a passed lesson: what has no record was right, and the work ended at the last problem. */
export const lessonStanding = (problems: number, lesson?: { tmInfo: number[]; lastIndx?: number }): Standing => ({
  stateAt: (position) => ((lesson?.tmInfo[position] ?? 0) > 1 ? 'wrong' : 'right'),
  badgeAt: lesson?.lastIndx || problems - 1,
});
