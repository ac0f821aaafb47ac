import { useIsFocused } from 'expo-router';
import { createContext, use, useEffect, useEffectEvent } from 'react';
import { useAppSelector } from '@/hooks/store';
import { useStackNavigationOptions } from '@/hooks/useStackNavigationOptions';
import { goBack } from '@/store';
import type { Exercise, ExerciseInfo } from '@/store/features/exerciseInfo';
import { showErrorToast } from '@/utils/feedback';
import { closePractice, cover, openPractice, type Practice } from '../board';

/** What both exercise screens do: a list of problems is worked through from when the screen opens until it closes. */
export function usePractice(practice: Practice, eSet: Exercise[], first: number) {
  const open = useEffectEvent(() => {
    openPractice(practice, eSet, first);
    if (eSet.length) return;
    showErrorToast();
    goBack();
  });
  useStackNavigationOptions({ headerShown: false });
  useEffect(() => {
    open();
    return () => closePractice(practice);
  }, [practice]);
  const isFocused = useIsFocused();
  useEffect(() => cover(practice, !isFocused), [practice, isFocused]);
}

/** The practice of the screen, for the panels and buttons on it. */
export const PracticeContext = createContext<Practice | undefined>(undefined);

export function useThisPractice(): Practice {
  const practice = use(PracticeContext);
  if (!practice) throw new Error('outside an exercise screen');
  return practice;
}

/** A value of the practice's state; only a change of it draws the caller again. */
export function usePracticeInfo<Value>(select: (info: ExerciseInfo) => Value): Value {
  const { slice } = useThisPractice();
  return useAppSelector((state) => select(slice.selectKhlxInfo(state)));
}
