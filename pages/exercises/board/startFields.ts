import { answersOf, firstTryColour, hasAutoReply } from '@/go';
import type { Exercise, ExerciseInfo } from '@/store/features/exerciseInfo';
import { secondsOnScreen } from './foreground';
import type { Fields } from './slice';

/** The colour of the next try stone, with the picture of its switch. */
export const update_jiaocuobtn = (colour: number, alternate = true): Fields => ({
  _jiaocuobtnData: [colour, alternate],
  jiaocuo_qz: colour === 1 ? '1' : '-1',
});

/** What the slice holds while a problem is fresh. */
export function startFields(problem: Exercise) {
  const answers = answersOf(problem);
  return {
    hasExplainVideo: !!problem.has_explain_video,
    isSc: !!problem.is_sc,
    status: 0,
    isVisible: true,
    errorNum: 0,
    exerciseCount: 0,
    _disable_touch: false,
    is_choise_type: problem._answers.length === 1,
    auto_next_mark: hasAutoReply(answers),
    ...update_jiaocuobtn(firstTryColour(answers, problem._content)),
    tj_start_time: secondsOnScreen(),
    tj_is_try: 0,
    tj_is_seeanswer: 0,
    tj_is_help: 0,
    tj_is_explain: 0,
  } satisfies Partial<ExerciseInfo>;
}
