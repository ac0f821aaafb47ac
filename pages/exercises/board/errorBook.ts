/** The problems that were answered wrong in this visit. */
import { addErrorXts, type ErrorRecord } from '@/models/errorBook';
import { getSec } from '@/utils/time';
import type { Session } from './session';
import { infoOf, getTmInfo } from './slice';

const noted = ['kehou', 'mryl'];

/** Notes the current problem, once a visit; tells whether the list has grown. */
export function addErrorBook(session: Session): boolean {
  const { errorBook, props, isQuestionBank } = session;
  const info = infoOf(session);
  const { _id } = getTmInfo(info)!;
  if (!noted.includes(props.type) || errorBook.some((record) => record._id === _id)) return false;
  const record: ErrorRecord = {
    _id,
    _courseType: `${props.type}#${props.khlxThiz.index ?? ''}`,
    _errorTime: getSec(),
    ...(!isQuestionBank && { index: info.cursor }),
  };
  errorBook.unshift(record);
  addErrorXts(record).catch(console.warn);
  return true;
}
