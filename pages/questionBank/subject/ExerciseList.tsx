import { useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useLoaded } from '@/hooks/useLoaded';
import { loadSubject } from '@/models/exerciseLaunch';
import { getTyepName } from '@/school';
import { selectNewSubjectCache } from '@/store/features/newSubjectCache';
import { showMsgBoxTs } from '@/utils/feedback';
import { questionLibImages } from '@/utils/image/questionLibImages';
import { requireMyParams } from '@/utils/routeParams';
import { ProblemGrid } from '../grid/ProblemGrid';
import { subjectStanding } from '../grid/standing';
import { BANK_TITLE } from '../parts/BankPage';
import { ownAnswers } from '../parts/ownAnswers';

/** All problems of a subject of the question bank. */
export function ExerciseList() {
  const { subjectId, desc, title } = requireMyParams<Record<string, string>>(useLocalSearchParams());
  const { bigCategory, smallCateogry } = useAppSelector(selectNewSubjectCache);
  const { value: eSet = [], retry } = useLoaded(() => loadSubject(subjectId), subjectId);
  return (
    <ProblemGrid
      title={`${getTyepName(bigCategory, smallCateogry)}＞${title}`}
      rightView={!!desc && <ExplainButton desc={desc} />}
      retry={retry}
      list={{ eSet, title: BANK_TITLE, id: subjectId, type: 'xtdq', vid: bigCategory + 1 }}
      standing={(state) => subjectStanding(ownAnswers(state, subjectId))}
    />
  );
}

function ExplainButton({ desc }: { desc: string }) {
  const title = '知识讲解';
  const explain = useSingleClick(() => showMsgBoxTs({ title, content: desc, okButtonText: '好的', large: true }));
  return (
    <ImagePressable
      img={questionLibImages.explain}
      textDesc={title}
      onClick={explain}
      pressAbleStyle={styles.button}
      textStyle={styles.buttonText}
    />
  );
}

const styles = StyleSheet.create({
  button: { width: 375, height: 138 },
  buttonText: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
