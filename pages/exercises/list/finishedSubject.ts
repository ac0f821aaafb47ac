interface FinishedSubject {
  /** the share of right answers in percent, with two decimals */
  right: string;
  /** nothing is left to do in it for the first time */
  isExit: boolean;
}

/**
 * What a verdict makes of a subject: worth a word when it was the first on the last open problem, or when it turned the
 * last mistake into a right answer. Per problem "0" is open, "1" right and "2" wrong.
 */
export function finishedSubject(before: string, after: string): FinishedSubject | undefined {
  if (after === before || after.includes('0')) return undefined;
  const rights = after.replaceAll('2', '').length;
  const isExit = before.includes('0');
  if (!isExit && rights < after.length) return undefined;
  return { right: ((rights * 100) / after.length).toFixed(2), isExit };
}
