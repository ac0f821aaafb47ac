/** Where the rows of the question book come from. */
import { getSubjectInfo, userFavorite } from '@/api/users';
import { type ErrorRecord, getErrorXts } from '@/models/errorBook';
import { getUid } from '@/models/ownRecord';
import type { Exercise } from '@/store/features/exerciseInfo';
import { showErrorToast } from '@/utils/feedback';

export type BookEntry = Exercise & {
  /** where the problem was met: a level's number or a lesson's stage */
  _vid?: number | string;
  /** when it was marked, or answered wrong, in Unix seconds */
  _add_time?: number;
  _errorTime?: number;
};

/** Nothing after a failure, which it shows: it would look like an empty book. */
async function listOf<Item>(request: Promise<Item[] | object>): Promise<Item[] | undefined> {
  const reply = await request.catch(() => undefined);
  if (Array.isArray(reply)) return reply;
  showErrorToast(reply);
  return undefined;
}

export async function loadFavourites(): Promise<BookEntry[] | undefined> {
  const favourites = await listOf(userFavorite(getUid()));
  return favourites?.sort((a, b) => b._add_time - a._add_time);
}

/** The wrong answers of a practice, or without them those that the device has kept. */
export async function loadWrongAnswers(errorQs?: ErrorRecord[]): Promise<BookEntry[] | undefined> {
  const records = errorQs ?? (await getErrorXts());
  const problems = await listOf(getSubjectInfo(records.map(({ _id }) => _id)));
  if (!problems) return undefined;
  // By id and not by position: the server leaves out the problems that it doesn't know.
  const byId = new Map(problems.map((problem) => [problem._id, problem]));
  return records.flatMap(({ _id, _courseType, _errorTime, index }) => {
    const problem = byId.get(_id);
    const [kind, stage] = _courseType.split('#');
    const notes = { _errorTime, _vid: kind === 'kehou' ? stage : undefined, index: errorQs && index };
    return problem ? [Object.assign(problem, notes)] : [];
  });
}
