import { useIsFocused, useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { useHardwareBack } from '@/component/overlay';
import { useStackNavigationOptions } from '@/hooks/useStackNavigationOptions';
import { goBack } from '@/store';
import * as khlxInfo from '@/store/features/khlxInfo';
import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { showAskBoxTs } from '@/utils/feedback';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { requireMyParams } from '@/utils/routeParams';
import { css, ExerciseBoard } from '../board';
import { type Course, firstProblem, readCourse, titleAt } from './course';
import { CourseProblem } from './CourseProblem';
import { ErrorBookButton } from './ErrorBookButton';
import { checkLoadNext, nextLevel, resetTm } from './goOn';
import {
  AnswerButton,
  attachBoard,
  ColourButton,
  CopyIdButton,
  FavouriteButton,
  HelpButton,
  next_val,
  OperateBtns,
  PracticeScreen,
  TeacherVideoButton,
  TryButton,
  UndoButton,
  usePractice,
} from '../practice';

const kind = { slice: khlxInfo, restartsMusic: true };

/** Works through the problems of a lesson's stage, of the day or of a level, one after another. */
export function Khlx() {
  const given = useLocalSearchParams();
  const [params] = useState(() => readCourse(requireMyParams(given)));
  const { eSet, type, index, idx } = params;
  const practice = usePractice(kind, {
    eSet,
    first: firstProblem(params),
    index: index === undefined ? undefined : String(index),
    category: index,
    fieldsFor: (cursor, total) => ({ title: titleAt(params, cursor, total) }),
  });
  const [course] = useState((): Course => ({ practice, params }));
  useCourseEvents(course);
  const askToLeave = useAskToLeave();
  useHardwareBack(askToLeave, useIsFocused());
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
      board={
        eSet.length > 0 && (
          <ExerciseBoard
            ref={(handle) => attachBoard(practice, handle)}
            khlxThiz={practice.khlxThiz}
            type={type}
            index={isChallenge ? `${index}.${idx}` : undefined}
            cancelPlayText={practice.reader.cancelPlayText}
            next_val={() => next_val(practice)}
            checkLoadNext={() => checkLoadNext(course)}
          />
        )
      }
    />
  );
}

function useAskToLeave() {
  const navigation = useNavigation();
  return () =>
    showAskBoxTs({
      content: '确定要退出吗？',
      // Meanwhile the practice may have ended by itself, and another screen shows.
      callback: (isSure) => isSure && navigation.isFocused() && goBack(),
    });
}

/** Hears of the result screen's buttons, and stops reading when the app leaves the screen. */
function useCourseEvents(course: Course) {
  useEffect(() => {
    const leave = [
      eventBus.on('result_click_event', (button: string) => {
        if (button === 'resetTm') resetTm(course);
        else if (button === 'nextLevel') nextLevel(course);
      }),
      eventBus.on(EVENT_APPSTATE, (state: string) => {
        if (state === 'background') course.practice.reader.cancelPlayText(true);
      }),
    ];
    return () => leave.forEach((end) => end());
  }, [course]);
}
