import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useHardwareBack } from '@/component/overlay';
import { useStackNavigationOptions } from '@/hooks/useStackNavigationOptions';
import { goBack } from '@/store';
import * as khlxInfo from '@/store/features/khlxInfo';
import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { showAskBoxTs } from '@/utils/feedback';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { requireMyParams } from '@/utils/routeParams';
import { css, ExerciseBoard, newPractice } from '../board';
import { type Course, type CourseParams, firstProblem, readCourse, titleAt } from './course';
import { CourseProblem } from './CourseProblem';
import { ErrorBookButton } from './ErrorBookButton';
import { checkLoadNext, nextLevel, resetTm } from './goOn';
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

const kind = { slice: khlxInfo, isQuestionBank: false };

/** Works through the problems of a lesson's stage, of the day or of a level, one after another. */
export function Khlx() {
  const given = useLocalSearchParams();
  const [course] = useState(() => newCourse(readCourse(requireMyParams(given))));
  const { practice, params } = course;
  const { eSet, type, index } = params;
  usePractice(practice, eSet, firstProblem(params));
  useCourseEvents(course);
  const isFocused = useIsFocused();
  const askToLeave = useAskToLeave(isFocused);
  useHardwareBack(askToLeave, isFocused);
  // A swipe that meant a stone must not end the practice.
  useStackNavigationOptions({ gestureEnabled: false });

  const isChallenge = type === 'chuangguan';
  return (
    <PracticeScreen
      practice={practice}
      onBack={askToLeave}
      problem={<CourseProblem type={type} />}
      buttons={
        <OperateBtns picture={exerciseImages.operate_bg} style={css.operate_pannle}>
          {!isChallenge && (
            <>
              <HelpButton />
              <FavouriteButton />
              <AnswerButton />
              <TeacherVideoButton />
            </>
          )}
          <UndoButton />
          <TryButton />
          <ColourButton />
          {!isChallenge && (
            <>
              <ErrorBookButton index={index} />
              <CopyIdButton />
            </>
          )}
        </OperateBtns>
      }
      board={eSet.length > 0 && <ExerciseBoard practice={practice} />}
    />
  );
}

function newCourse(params: CourseParams): Course {
  const { type, index, idx } = params;
  const practice = newPractice(kind, {
    type,
    index: index === undefined ? undefined : String(index),
    level: `${index}.${idx}`,
    category: index,
    titleFor: (cursor, total) => titleAt(params, cursor, total),
    checkLoadNext: () => checkLoadNext(course),
  });
  const course = { practice, params };
  return course;
}

/** The question goes when the practice ends by itself and another screen shows. */
function useAskToLeave(isFocused: boolean) {
  const withdraw = useRef<(() => void) | void>(undefined);
  useEffect(() => () => withdraw.current?.(), [isFocused]);
  return () => {
    withdraw.current = showAskBoxTs({ content: '确定要退出吗？', callback: (isSure) => isSure && goBack() });
  };
}

/** Hears of the result screen's buttons, and stops reading when the app leaves the screen. */
function useCourseEvents(course: Course) {
  useEffect(() => {
    const leave = [
      eventBus.on('result_click_event', (button) => {
        if (button === 'resetTm') resetTm(course);
        else if (button === 'nextLevel') nextLevel(course);
      }),
      eventBus.on(EVENT_APPSTATE, (state) => {
        if (state === 'background') course.practice.reader.cancelPlayText(true);
      }),
    ];
    return () => leave.forEach((end) => end());
  }, [course]);
}
