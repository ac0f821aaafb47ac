import type { School } from '../core/school';

/** Says on the console that something waits. What it is, and whose, only the office shows. */
export const ringOffice = (school: School) =>
  school.afterCommit(() => school.printRarely('Something new waits in the office: npm run office'));
