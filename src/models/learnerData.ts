/** What every login loads of the learner: the position on the course and the extra data. */
import { conn } from '@/api/conn';
import { type LoginAck, StudyInfoAck, StudyInfoReq } from '@/protocol';
import { allSubjects, loadStudy, readExtraData, subjectKey } from '@/school';
import { chessHouseSlice, initialChessHouse } from '@/store/features/chessHouse';
import { initialLive } from '@/store/features/creatLive';
import { initExtraInfo } from '@/store/features/extraInfo';
import { updateSkillIdx, updatewinVideoIdx } from '@/store/features/messyState';
import { addNewSubjectCaches } from '@/store/features/newSubjectCache';
import { updateStudyInfo } from '@/store/features/studyInfo';
import { updateNoPersistUserModelState, updatePersistUserModelState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import { parseJson } from '@/utils/data';
import eventBus from '@/utils/event';
import { forgetAllParams } from '@/utils/routeParams';
import { getMsec, getSecNoTime } from '@/utils/time';
import { event_home_badge } from './badges';
import { getHomeBadge } from './homeBadge';
import { getUid, isLowRAMDevice } from './ownRecord';
import { dispatch, getState } from './state';
import { event_course_progress_change, saveLostStages, studyToday } from './study';
import { taskBadges } from './tasks';

/** Makes an empty answer sheet for every problem set that the learner has none for. */
export function loadAllNewSubjectCache() {
  const { subjectCache } = getState().newSubjectCache;
  const uid = getUid();
  const missing = allSubjects
    .map(({ subject_id, exercise_count }) => ({ key: subjectKey(subject_id, uid), length_: exercise_count }))
    .filter(({ key }) => !(key in subjectCache));
  if (missing.length) dispatch(addNewSubjectCaches(missing));
}

/** What screens remember for as long as the app runs: their arguments, a class, a teacher's form, the film that was opened last. */
function forgetFormer() {
  forgetAllParams();
  const noClass = initialChessHouse(chessHouseSlice.getInitialState());
  for (const forget of [noClass, initialLive(), updateSkillIdx(-1), updatewinVideoIdx(-1)]) dispatch(forget);
}

/** the day for which the badges are counted and the path stands, by its first second */
let day = 0;

function beginDay() {
  day = getSecNoTime();
  taskBadges();
  studyToday();
}

/** what waits on the home screen, as it was last told */
let waiting = 0;

/** The app may stay open over midnight, and until the next gift is ready. */
export function followTime() {
  if (day !== getSecNoTime()) beginDay();
  const latest = getHomeBadge();
  if (latest !== waiting) void eventBus.emit(event_home_badge);
  waiting = latest;
}

let preparedFor: number | undefined;

/**
 * Rejects when the server doesn't give the data; the login then tries again. `isWanted` turns false when another login
 * begins: the server would take for that learner what is sent for this one.
 */
export async function loadVar(ack: LoginAck, isWanted: () => boolean): Promise<void> {
  const uid = ack._user_info._id;
  if (!getState().userNoPersistModelState.isVarLoaded || preparedFor !== uid) {
    loadAllNewSubjectCache();
    forgetFormer();
    preparedFor = uid;
    dispatch(updateNoPersistUserModelState({ isVarLoaded: true }));
  }
  hideGamesFor(ack);
  let { saved, extra } = await loadStudyInfoFromServer();
  if (await saveLostStages(uid, saved, extra.ctime, isWanted)) ({ saved, extra } = await loadStudyInfoFromServer());
  if (!isWanted()) throw new Error('another login has begun');
  const study = loadStudy(saved, getMsec(), Appcfg);
  dispatch(initExtraInfo(extra));
  dispatch(updateStudyInfo(study));
  beginDay();
  dispatch(updatePersistUserModelState({ lowDeviceSwtich: isLowRAMDevice() }));
  void eventBus.emit(event_course_progress_change, [study]);
}

export async function loadStudyInfoFromServer() {
  const reply = await new Promise((resolve) => conn.request(new StudyInfoReq(true), resolve));
  if (!(reply instanceof StudyInfoAck)) throw new Error('no study record');
  const { extraJson, ...saved } = reply;
  return { saved: { ...saved, unlockTime: Number(saved.unlockTime) }, extra: readExtraData(parseJson(extraJson)) };
}

/** Accounts that run out later than half a year after this moment (Unix seconds) see lessons alone. */
const HALF_YEAR = 180 * 86400;
const LESSONS_ONLY_FROM = 1669605996;

/** An edition for lessons alone hides the games, for all of its accounts or for the newer ones. */
function hideGamesFor({ _expire_time }: LoginAck): void {
  if (!Appcfg.onlyCourse) return;
  Appcfg.hideVs = Boolean(Appcfg.hideMode) || _expire_time - HALF_YEAR > LESSONS_ONLY_FROM;
}
