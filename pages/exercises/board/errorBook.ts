/** The problems that were answered wrong in this visit. */
import { addErrorXts, type ErrorRecord } from '@/models/errorBook';
import { getSec } from '@/utils/time';
import type { Practice } from './practice';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';

/** Notes the current problem, once a visit, and gives the fields that change with it. */
export function addErrorBook(practice: Practice): Fields {
  const info = infoOf(practice);
  const { errorBook = [], cursor } = info;
  const { _id } = getTmInfo(info)!;
  if (!practice.notesErrors || errorBook.some((record) => record._id === _id)) return {};
  const record: ErrorRecord = {
    _id,
    _courseType: `${practice.type}#${practice.index ?? ''}`,
    _errorTime: getSec(),
    ...(!practice.isQuestionBank && { index: cursor }),
  };
  addErrorXts(record).catch(console.warn);
  return { errorBook: [record, ...errorBook], errorCount: errorBook.length + 1 };
}

export const clearErrorBook = (practice: Practice) => updateInfo(practice, { errorBook: [], errorCount: 0 });
