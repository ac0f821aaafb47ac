import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import getStore, { goBack } from '@/store';
import * as questionBankInfo from '@/store/features/questionBankInfo';
import { selectAutoNextTm } from '@/store/features/userModelState';
import { questionBankFiles } from '@/utils/image/questionBankFiles';
import { requireMyParams } from '@/utils/routeParams';
import { _load_e, css, goOn, infoOf, newPractice, type Practice, QuestionBankBoard } from '../board';
import { ListProblem } from './ListProblem';
import {
  AnswerButton,
  ColourButton,
  CopyIdButton,
  FavouriteButton,
  HelpButton,
  OperateBtns,
  PracticeScreen,
  TeacherVideoButton,
  TryButton,
  UndoButton,
  usePractice,
} from '../practice';
import { type ProblemListParams, readProblemList } from './problemList';
import { isOver } from './subjectProgress';
import { NextButton, UpButton } from './turnButtons';

const kind = { slice: questionBankInfo, isQuestionBank: true };

/** Problems of a list in any order: a subject of the question bank, favourites, wrong answers, a lesson looked at again. */
export function TkdqExercise() {
  const given = useLocalSearchParams();
  const [params] = useState((): ProblemListParams => readProblemList(requireMyParams(given)));
  const [practice] = useState(() => practiceOf(params));
  usePractice(practice, params.eSet, params.idx + 1);
  return (
    <PracticeScreen
      practice={practice}
      onBack={() => goBack()}
      problem={<ListProblem {...params} />}
      buttons={
        <OperateBtns picture={questionBankFiles.operate_bg} style={css.operate_pannle1}>
          <HelpButton />
          <FavouriteButton />
          <AnswerButton />
          <TeacherVideoButton />
          <UndoButton />
          <TryButton />
          <UpButton />
          <NextButton />
          <ColourButton />
          <CopyIdButton />
        </OperateBtns>
      }
      board={params.eSet.length > 0 && <QuestionBankBoard practice={practice} />}
    />
  );
}

function practiceOf({ title, type, id, index, vid }: ProblemListParams): Practice {
  const practice = newPractice(kind, {
    type,
    index,
    category: vid ?? index,
    titleFor: () => title,
    checkLoadNext: () => get_work_next_cursor(practice),
    tmOverCallBack: (matched) => type === 'xtdq' && isOver(id, infoOf(practice), matched !== undefined),
  });
  return practice;
}

/** The next problem follows a right answer by itself where the learner wants that; the last one stays. */
function get_work_next_cursor(practice: Practice) {
  goOn(practice, () => {
    const { cursor, tmsInfo } = infoOf(practice);
    if (cursor < tmsInfo.length && selectAutoNextTm(getStore().getState())) _load_e(practice, cursor + 1);
  });
}
