import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import type { ProblemList } from '@/models/exerciseLaunch';
import { isLowRAMDevice } from '@/models/ownRecord';
import { selectCourseByIndex } from '@/store/features/userModelState';
import { requireMyParams } from '@/utils/routeParams';
import { ProblemGrid } from '../grid/ProblemGrid';
import { lessonStanding } from '../grid/standing';

/** The practice of a passed lesson, to be looked at again and put right. */
export function ExerciseList() {
  const given = useLocalSearchParams();
  const [{ eSet, title, id, index }] = useState(() => requireMyParams<Required<ProblemList>>(given));
  return (
    <ProblemGrid
      title={title}
      list={{ eSet, title, id, type: 'kehou', index, isExercisesList: true }}
      hasPlainTiles={isLowRAMDevice()}
      standing={(state) => lessonStanding(eSet.length, selectCourseByIndex(index)(state))}
    />
  );
}
