/** Fetches a set of problems and opens the screen that plays it. */
import { getCourseProblems, getDayProblems, getExplainFlags } from '@/api/questionApi';
import { getSubjectContentWb } from '@/api/questionWbApi';
import { CommonAck, type GetTmAck } from '@/protocol';
import { parseStage, type PracticeKind, stageName, stageOrder, taskLimit } from '@/school';
import { getRouter } from '@/store';
import type { Exercise } from '@/store/features/exerciseInfo';
import { coverLoad, coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';
import type { Outcome } from '@/wire';
import { getState } from './state';
import { studyToday } from './study';
import { canDayTask } from './tasks';

interface ExerciseParams {
  eSet: Exercise[];
  title: string;
  type?: PracticeKind;
  /** the problem set's id */
  id?: string;
  /** the stage that is being practised, as in "12_1" */
  index?: string;
  clickSource?: string;
}

/** A list of problems that is worked through in any order. */
export interface ProblemList extends Omit<ExerciseParams, 'clickSource'> {
  /** the problem to start with, from 0 */
  idx?: number;
  /** the question bank's category, which a favourite remembers */
  vid?: number;
  /** a passed lesson is looked at again: no result follows its last problem */
  isExercisesList?: boolean;
}

const open = (pathname: string, params: ExerciseParams) => getRouter()?.push(toMyHref(pathname, params));

/** These two calls answer 1 when all went well. */
const isGood = <Reply extends Outcome>(reply?: Reply): reply is Reply => String(reply?.errcode) === '1';

/** The flags in the order of the problems, and behind them the list of favourites. */
type ExplainFlags = [...explained: unknown[], favourites: unknown[]];

/** Marks the problems with what the server knows of them; the callback hears whether that worked. */
export function fillExplainVideoInfo(eSet: Exercise[], callback: (isFilled: boolean) => void): void {
  void coverWhile(getExplainFlags(eSet.map(({ _id }) => _id))).then((flags) => {
    if (Array.isArray(flags)) markProblems(eSet, flags as ExplainFlags);
    callback(Array.isArray(flags));
  });
}

function markProblems(eSet: Exercise[], flags: ExplainFlags): void {
  const favourites = flags.at(-1);
  flags.slice(0, -1).forEach((has_explain_video, i) => {
    const is_sc = Array.isArray(favourites) ? favourites[i] : undefined;
    if (eSet[i]) Object.assign(eSet[i], { has_explain_video, is_sc });
  });
}

function openExercises(params: ExerciseParams, screen = '/pages/exercises/khlx'): void {
  fillExplainVideoInfo(params.eSet, (isFilled) => {
    if (isFilled) open(screen, params);
    else showErrorToast();
  });
}

export const openProblemList = (list: ProblemList) => openExercises(list, '/pages/newQuestionLib/tkdqExercise');

const askForSubject = (subjectId: string) =>
  new Promise<GetTmAck | CommonAck>((resolve) => getSubjectContentWb({ subjectId, callBackFunc: resolve }));

const problemsIn = (reply: GetTmAck | CommonAck) => (reply instanceof CommonAck ? undefined : reply._tm);

/** For a screen that shows the problems. */
export const loadSubject = (subjectId: string) => coverLoad(askForSubject(subjectId), problemsIn);

/** For a tap. A failure is shown. */
export async function fetchSubject(subjectId: string, callback: (eSet: Exercise[]) => void): Promise<void> {
  const reply = await coverWhile(askForSubject(subjectId));
  const eSet = problemsIn(reply);
  if (eSet) callback(eSet);
  else showErrorToast(reply);
}

/** Opens the practice of a stage with problems that the server chooses. */
export async function playCourseDtb(stage: string, title = '课后扩展'): Promise<void> {
  const reply = await coverWhile(getCourseProblems(stage));
  if (isGood(reply)) openExercises({ eSet: reply.data, title, index: stage });
  else showErrorToast(reply);
}

/** Opens the practice of a stage with the lesson's own problems, or their list when the stage has been passed. */
export function playCourseDtbV1(
  stage: string,
  subjectId: string,
  title = '课后练习',
  type: PracticeKind = 'kehou',
  clickSource = '',
): void {
  void fetchSubject(subjectId, (eSet) => {
    const params = { eSet, title, id: subjectId, type, index: stage };
    const { index, subIdx } = studyToday();
    const asked = parseStage(stage);
    const isPassed = stageOrder(index, subIdx) > stageOrder(asked.lesson, asked.stage);
    if (isPassed) open('/pages/exercises/exercisesList', params);
    else openExercises({ ...params, clickSource });
  });
}

/** Opens the daily practice when it is due. */
export async function dayTask(): Promise<void> {
  const { index, subIdx } = getState().studyInfo;
  if (!canDayTask()) return showToast(index < taskLimit ? `${taskLimit}关开启每日练习!` : '请明日再来!');

  const reply = await coverWhile(getDayProblems(stageName(index, subIdx)));
  if (!isGood(reply)) return showErrorToast(reply);

  const params = { title: '每日一练', type: 'mryl' } as const;
  const problems = reply.data;
  if (Array.isArray(problems)) openExercises({ eSet: problems, ...params });
  else if (typeof problems === 'string') {
    void fetchSubject(problems, (eSet) => openExercises({ eSet, ...params, id: problems }));
  }
}
