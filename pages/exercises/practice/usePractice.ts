import { createContext, use, useEffect, useEffectEvent, useId, useState } from 'react';
import { useAppSelector } from '@/hooks/store';
import { useStackNavigationOptions } from '@/hooks/useStackNavigationOptions';
import { goBack } from '@/store';
import type { Exercise, ExerciseInfo } from '@/store/features/exerciseInfo';
import { showErrorToast } from '@/utils/feedback';
import { closePractice, newPractice, openPractice, type Practice, type PracticeKind } from './practice';

interface PracticeParams extends Pick<Practice, 'category' | 'fieldsFor'> {
  eSet: Exercise[];
  /** the lesson's stage, as in "12_1" */
  index?: string;
  /** the problem to begin with, from 1 */
  first: number;
}

/** What both exercise screens do: a list of problems is worked through from when the screen opens until it closes. */
export function usePractice(kind: PracticeKind, { eSet, first, ...options }: PracticeParams): Practice {
  const name = useId();
  const [practice] = useState(() => newPractice(kind, { name, ...options }));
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
  return practice;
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
