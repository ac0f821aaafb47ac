import { Refusal } from './refusal';
import type { School } from './school';

/**
 * Goes on in a step of its own once slow work is done, with nothing in place of the result when it has failed.
 * A school that has closed meanwhile does nothing.
 */
export function whenDone<T>(school: School, work: Promise<T>, step: (result: T | undefined) => void) {
  const goOn = (result?: T) => school.db.open && school.after(0, () => step(result));
  work.then(goOn, (error: Error) => {
    const isFault = school.db.open && error.name !== 'AbortError' && !(error instanceof Refusal);
    if (isFault) console.error('slow work failed', error);
    goOn();
  });
}
