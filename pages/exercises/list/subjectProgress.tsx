import { PortalsManager } from '@/component/overlay';
import { getLearnerId } from '@/models/session';
import { SubjectInfoMgr } from '@/models/SubjectInfoMgr';
import { subjectKey } from '@/school';
import getStore from '@/store';
import type { ExerciseInfo } from '@/store/features/exerciseInfo';
import {
  addNewSubjectCache,
  selectNewSubjectCacheWithId,
  updateNewSubjectCache,
} from '@/store/features/newSubjectCache';
import { finishedSubject } from './finishedSubject';
import { FinishModel } from './finishModel';

/** Notes a verdict with the subject of the question bank; one that completes the subject is celebrated. */
export function isOver(subjectId: string, { cursor, tmsInfo }: ExerciseInfo, isRight: boolean) {
  if (isRight)
    SubjectInfoMgr.getInstance()
      .updateSubjectInfo(subjectId, cursor - 1)
      .catch(console.warn);
  const { dispatch, getState } = getStore();
  const key = subjectKey(subjectId, getLearnerId());
  const read = () => selectNewSubjectCacheWithId(key)(getState());
  if (read() === undefined) dispatch(addNewSubjectCache({ key, length_: tmsInfo.length }));
  const before = read()!;
  dispatch(updateNewSubjectCache({ key, index: cursor - 1, isError: !isRight }));
  const after = read()!;
  const finished = finishedSubject(before, after);
  if (finished) PortalsManager.push(<FinishModel {...finished} />);
}
