import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { TouchTarget, useSingleClick } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { getLoginAckUserInfo } from '@/models/ownRecord';
import { subjectKey } from '@/school';
import { selectNewSubjectCacheWithId } from '@/store/features/newSubjectCache';
import { selectAutoNextTm, selectCourseByIndex, updatePersistUserModelState } from '@/store/features/userModelState';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { questionBankFiles } from '@/utils/image/questionBankFiles';
import { btnCoef, css } from '../board';
import { TmInfo, usePracticeInfo, Verdict } from '../practice';
import type { ProblemListParams } from './problemList';

/** The problem's panel with its place in the whole list, and how it went. */
export function ListProblem(params: ProblemListParams) {
  const cursor = usePracticeInfo((info) => info.cursor);
  const verdict = useVerdict(params, cursor);
  return (
    <TmInfo picture={questionBankFiles.tm_bg} style={css.tm_pannle1} number={`${cursor}/${params.eSet.length}`}>
      <AutoNext />
      <Verdict value={verdict} />
    </TmInfo>
  );
}

/** A verdict shows while it is heard, and after it what the question bank and passed lessons remember of the problem. */
function useVerdict({ type, id, index }: ProblemListParams, cursor: number): number | undefined {
  const uid = useAppSelector((state) => getLoginAckUserInfo(state)._id);
  const answers = useAppSelector(selectNewSubjectCacheWithId(subjectKey(id, uid)));
  const lesson = useAppSelector(selectCourseByIndex(index));
  const live = usePracticeInfo((info) => info.status);
  if (live) return live;
  if (type === 'xtdq') return { 1: 1, 2: -1 }[Number(answers?.[cursor - 1])];
  if (type === 'kehou') return { 1: 1, 2: -1 }[lesson?.tmInfo[cursor - 1] || 1];
}

/** Whether the next problem follows a right answer by itself. */
function AutoNext() {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(selectAutoNextTm);
  const toggle = useSingleClick(() => dispatch(updatePersistUserModelState({ autoNextTm: !isOn })));
  return (
    <TouchTarget onPress={toggle} accessibilityRole="checkbox" aria-checked={isOn} style={styles.autoNext}>
      <Image source={isOn ? commonFiles.tick_40_40 : commonFiles.tick_40_40_gray} style={styles.tick} />
      <CText style={styles.words}>自动下一题</CText>
    </TouchTarget>
  );
}

const TICK = 40 * btnCoef;

const styles = StyleSheet.create({
  autoNext: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12 },
  tick: { width: TICK, height: TICK },
  words: { fontSize: 36 * btnCoef, color: colours.softInk, textDecorationLine: 'underline' },
});
