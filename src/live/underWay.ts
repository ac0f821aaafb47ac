/**
 * A lesson on a slow line. The server gives all operations one order, and a member's own run ahead of it: those that show
 * at once are applied again behind whatever comes in between, so that nobody's board has an order of its own.
 */
import type { Outcome } from './effects';
import type { Lesson } from './lesson';
import { applyOperation, exclude_local_list } from './operations';
import type { Operation } from './operations';
import { refusalOf, relayedValue } from './refusals';

export interface SeenLesson {
  /** as the member sees it */
  lesson: Lesson;
  /** as the server has it */
  confirmed: Lesson;
  /** the member's own operations that the server hasn't answered, the oldest first */
  underWay: readonly Operation[];
}

const showsAtOnce = ({ key }: Operation) => !exclude_local_list.has(key);

/** What the server is going to make of an operation. */
function foresee(lesson: Lesson, operation: Operation): Outcome {
  if (refusalOf(lesson, operation) !== undefined) return { lesson };
  return applyOperation(lesson, { ...operation, value: relayedValue(lesson, operation) })!;
}

const after = (lesson: Lesson, operations: readonly Operation[]) =>
  operations.reduce((before, operation) => foresee(before, operation).lesson, lesson);

export const seenLesson = (confirmed: Lesson, underWay: readonly Operation[] = []): SeenLesson => ({
  lesson: after(confirmed, underWay.filter(showsAtOnce)),
  confirmed,
  underWay,
});

/** The lesson once all has come back, for which the member's next tap is meant. */
export const lessonAhead = ({ confirmed, underWay }: SeenLesson) => after(confirmed, underWay);

/** An operation leaves. What it gives beside the lesson is foreseen, and happens when it comes back. */
export function sendOwn(seen: SeenLesson, operation: Operation): SeenLesson & Outcome {
  const { lesson, confirmed, underWay } = seen;
  const isShown = showsAtOnce(operation);
  const outcome = foresee(isShown ? lesson : lessonAhead(seen), operation);
  return { ...outcome, lesson: isShown ? outcome.lesson : lesson, confirmed, underWay: [...underWay, operation] };
}

/** An operation comes from the server; nothing when it cannot be read. */
export function takeRelay(seen: SeenLesson, operation: Operation): (SeenLesson & Outcome) | undefined {
  const { lesson, confirmed, underWay } = seen;
  const outcome = applyOperation(confirmed, operation);
  if (!outcome) return undefined;
  const { key, value, uid } = operation;
  const at = underWay.findIndex((own) => own.key === key && own.uid === uid && relayedValue(confirmed, own) === value);
  // Answers come in order: what left before it waits for none.
  const left = underWay.slice(at + 1);
  // What comes back in turn is seen already: a stroke isn't drawn anew for each of its points.
  if (at === 0 && showsAtOnce(operation)) return { ...outcome, lesson, confirmed: outcome.lesson, underWay: left };
  return { ...outcome, ...seenLesson(outcome.lesson, left) };
}

/** The server refuses an operation of the member's: it was the oldest. */
export const takeRefusal = ({ confirmed, underWay }: SeenLesson) => seenLesson(confirmed, underWay.slice(1));
