import { firstTryColour, hasAutoReply, readAnswers } from '@/go';
import type { Exercise, ExerciseInfo } from '@/store/features/exerciseInfo';
import { getSec } from '@/utils/time';
import type { ProblemContext } from './session';
import type { Fields } from './slice';

/** The context of a board whose first problem is still to come. */
export const noAnswers = (): ProblemContext => ({
  refMarks: [],
  replayed: [],
  is_wuxu: false,
  dapu: false,
  can_chizi: true,
});

/** The colour of the next try stone, with the picture of its switch. */
export const update_jiaocuobtn = (colour: number, alternate = true): Fields => ({
  _jiaocuobtnData: [colour, alternate],
  jiaocuo_qz: colour === 1 ? '1' : '-1',
});

/** Refills the board's context for a problem, and gives what the slice holds while it is fresh. */
export function startFields(khlxThiz: ProblemContext, problem: Exercise) {
  Object.assign(khlxThiz, readAnswers(problem));
  return {
    tmDesc: problem._content,
    hasExplainVideo: !!problem.has_explain_video,
    isSc: !!problem.is_sc,
    status: 0,
    isShowAnswerBtn: false,
    isVisible: true,
    errorNum: 0,
    exerciseCount: 0,
    shixiaCount: 0,
    qiz_cnt: 0,
    danNodeList: [],
    _disable_touch: false,
    is_choise_type: problem._answers.length === 1,
    auto_next_mark: hasAutoReply(khlxThiz),
    ...update_jiaocuobtn(firstTryColour(khlxThiz, problem._content)),
    tj_start_time: getSec(),
    tj_is_try: 0,
    tj_is_help: 0,
    tj_is_explain: 0,
    tj_is_seeanswer: 0,
  } satisfies Partial<ExerciseInfo>;
}
