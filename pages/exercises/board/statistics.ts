/** What an answer leaves behind: the lesson's results, and a line in the usage log. */
import { log } from '@/api/log';
import { getUid, selectIsTeenMode } from '@/models/ownRecord';
import { event_course_progress_change, getStudyInfo } from '@/models/study';
import { newCourse } from '@/platform/config';
import { parseStage } from '@/school';
import getStore from '@/store';
import type { ExerciseInfo } from '@/store/features/exerciseInfo';
import { selectCourseStatistics, updateCourseState } from '@/store/features/userModelState';
import eventBus from '@/utils/event';
import { secondsOnScreen } from './foreground';
import type { Practice } from './practice';
import { infoOf, getTmInfo } from './slice';

/** In a lesson that the learner has passed, a problem that once went wrong can be put right. */
export function addCourseStatistics(practice: Practice, isRight: boolean) {
  const { index: key = '' } = practice;
  if (!newCourse || !practice.correctsLesson) return;
  const { lesson, stage } = parseStage(key);
  const study = getStudyInfo();
  const isPassed = study.index > lesson || (study.index === lesson && study.subIdx > stage);
  const { getState, dispatch } = getStore();
  const results = selectCourseStatistics(getState())[key];
  if (!isPassed || !results) return;

  const info = infoOf(practice);
  const place = (getTmInfo(info)?.index || info.cursor) - 1;
  if (!isRight || !(results.tmInfo[place] > 1)) {
    dispatch(updateCourseState({ index: key, lastIndx: place }));
    return;
  }
  dispatch(updateCourseState({ index: key, cursor: place, v: 1, lastIndx: place }));
  if (!practice.isQuestionBank) return;
  void eventBus.emit(event_course_progress_change, [{ index: lesson, subIdx: stage, noScrollTo: true }]);
}

/** Where a problem was met, or nothing for practices that aren't logged. */
function placeOf({ loggedAs, index = '', level }: Practice): string | undefined {
  const { lesson, stage } = parseStage(index);
  const study = getStudyInfo();
  const places = { kehou: [lesson, stage], mryl: [study.index, study.subIdx], chuangguan: [level] };
  return loggedAs && [loggedAs, ...places[loggedAs]].join('.');
}

/** Teen mode counts the time between a child's requests, and these practices make no other. */
function showPresence() {
  if (selectIsTeenMode(getStore().getState())) log('answer', `uid=${getUid()}`);
}

/** `info`: the slice as it was when the answer came. */
export function logAnswer(info: ExerciseInfo, practice: Practice, isRight: boolean) {
  const place = placeOf(practice);
  if (!place) return showPresence();
  const line = {
    uid: getUid(),
    qid: `${place}.${info.cursor}.${getTmInfo(info)!._id}`,
    result: isRight ? 1 : 0,
    secs: Math.floor(secondsOnScreen() - info.tj_start_time),
    try: info.tj_is_try,
    seeanswer: info.tj_is_seeanswer,
    help: info.tj_is_help,
    explain: info.tj_is_explain,
  };
  log(
    'test',
    Object.entries(line)
      .map((pair) => pair.join('='))
      .join('|'),
  );
}
