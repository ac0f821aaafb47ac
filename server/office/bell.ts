import type { School } from '../core/school';

/** Says on the console that something waits. What it is, and whose, only the office shows. */
export const ringOffice = (school: School, item: string) =>
  school.afterCommit(() => school.print(`${item} waits in the office: npm run office`));
