import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import getStore, { goBack } from '@/store';
import * as questionBankInfo from '@/store/features/questionBankInfo';
import { selectAutoNextTm } from '@/store/features/userModelState';
import { questionBankFiles } from '@/utils/image/questionBankFiles';
import { requireMyParams } from '@/utils/routeParams';
import { css, QuestionBankBoard } from '../board';
import { ListProblem } from './ListProblem';
import {
  _load_e,
  AnswerButton,
  attachBoard,
  ColourButton,
  CopyIdButton,
  FavouriteButton,
  HelpButton,
  infoOf,
  later,
  next_val,
  OperateBtns,
  type Practice,
  PracticeScreen,
  TeacherVideoButton,
  TryButton,
  UndoButton,
  usePractice,
} from '../practice';
import { type ProblemListParams, readProblemList } from './problemList';
import { isOver } from './subjectProgress';
import { NextButton, UpButton } from './turnButtons';

const kind = { slice: questionBankInfo, restartsMusic: false };

/** Problems of a list in any order: a subject of the question bank, favourites, wrong answers, a lesson looked at again. */
export function TkdqExercise() {
  const given = useLocalSearchParams();
  const [params] = useState((): ProblemListParams => readProblemList(requireMyParams(given)));
  const { eSet, title, type, idx, id, index, vid } = params;
  const practice = usePractice(kind, {
    eSet,
    first: idx + 1,
    index,
    category: vid ?? index,
    // Favourites are there to be learnt from.
    fieldsFor: () => ({ title, ...(type === 'tms' && { isShowAnswerBtn: true }) }),
  });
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
      board={
        eSet.length > 0 && (
          <QuestionBankBoard
            ref={(handle) => attachBoard(practice, handle)}
            khlxThiz={practice.khlxThiz}
            type={type}
            subjectId={id}
            cancelPlayText={practice.reader.cancelPlayText}
            next_val={() => next_val(practice)}
            checkLoadNext={() => get_work_next_cursor(practice)}
            tmOverCallBack={(matched) => type === 'xtdq' && isOver(id, infoOf(practice), matched !== undefined)}
          />
        )
      }
    />
  );
}

/** The next problem follows a right answer by itself where the learner wants that; the last one stays. */
function get_work_next_cursor(practice: Practice) {
  later(practice, 0.2, () => {
    const { cursor, tmsInfo } = infoOf(practice);
    if (cursor < tmsInfo.length && selectAutoNextTm(getStore().getState())) _load_e(practice, cursor + 1);
  });
}
