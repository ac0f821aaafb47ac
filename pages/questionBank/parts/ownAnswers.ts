import { getLoginAckUserInfo } from '@/models/ownRecord';
import { subjectKey } from '@/school';
import type { RootState } from '@/store';
import { selectNewSubjectCacheWithId } from '@/store/features/newSubjectCache';

/** The user's answer string of a subject. */
export const ownAnswers = (state: RootState, subjectId: string) =>
  selectNewSubjectCacheWithId(subjectKey(subjectId, getLoginAckUserInfo(state)._id))(state);
