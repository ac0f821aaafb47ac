/** The end of an after-class or a daily practice: its score, what it brings, and the result screen. */
import { conn } from '@/api/conn';
import { updateGiftView } from '@/models/gifts';
import { addStudyCount, studyToday } from '@/models/study';
import { canDayTask } from '@/models/tasks';
import { StudyInfoGiftPush, StudyInfoGiftReq } from '@/protocol';
import { DAILY_PRACTICE, earnsDailyGift, getScore, isAhead, parseStage, practiceStars } from '@/school';
import getStore, { getRouter } from '@/store';
import { updateCoursesState } from '@/store/features/userModelState';
import { coverWhile } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';
import type { Course } from './course';
import { infoOf, whenOnTop } from '../board';

interface Earned {
  show_progress: { oldProgress: number; newProgress: number; nowProgress?: number };
  /** the server's answer, which may be a gift */
  reply?: unknown;
}

export async function showResult(course: Course) {
  const { practice, params } = course;
  const { right, total } = getScore(infoOf(practice).starList, params.eSet.length);
  const end = params.type === 'mryl' ? endDay(right, total) : endStage(course, right, total);
  void coverWhile(end, '正在结算,请稍等!');
  const { show_progress, reply } = await end;
  const outcome = {
    pet_decorator: reply instanceof StudyInfoGiftPush ? { giftid: reply._giftid, number: reply._count } : null,
    how_star: practiceStars(right, total),
    succTotal: right,
    errTotal: total - right,
    show_progress,
  };
  whenOnTop(practice, () => showKhlxResult(course, outcome));
}

/** Opens the result screen; this one stays beneath it. */
function showKhlxResult({ practice, params: { index, type, clickSource } }: Course, outcome: object) {
  const { errorBook = [] } = infoOf(practice);
  getRouter()?.push(toMyHref('/pages/exercises/newResult', { ...outcome, index, type, clickSource, errorBook }));
}

/** The learner's current stage is finished with its practice; any other one stays as it was. */
function endStage({ practice, params }: Course, right: number, total: number): Promise<Earned> {
  const { lesson, stage } = parseStage(String(params.index));
  const study = studyToday();
  const isCurrent = study.index === lesson && study.subIdx === stage && study.progress < 1;
  if (!isCurrent) {
    const progress = isAhead(String(params.index), study) ? 0 : 1;
    return Promise.resolve({ show_progress: { oldProgress: progress, newProgress: progress, nowProgress: progress } });
  }

  const starList = [...infoOf(practice).starList];
  const results = { correct: Number((right / total).toFixed(4)), starList, lastIndx: starList.length - 1 };
  getStore().dispatch(updateCoursesState({ index: String(params.index), ...results }));
  return new Promise((resolve) => {
    const { oldProgress, newProgress } = addStudyCount(0, (reply) =>
      resolve({ show_progress: { oldProgress, newProgress }, reply }),
    );
  });
}

async function endDay(right: number, total: number): Promise<Earned> {
  const show_progress = { oldProgress: 0, newProgress: right / total, nowProgress: 1 };
  return { show_progress, reply: earnsDailyGift(right, total) ? await receiveDailyGift() : undefined };
}

/** The server gives it once a day. */
async function receiveDailyGift(): Promise<unknown> {
  const reply = await new Promise<unknown>((resolve) => {
    conn.request(new StudyInfoGiftReq(true, { _type: DAILY_PRACTICE }), resolve);
  });
  // After a lost answer the login has brought the pieces, and with them that today's are there.
  if (reply instanceof StudyInfoGiftPush && canDayTask()) updateGiftView(reply);
  return reply;
}
