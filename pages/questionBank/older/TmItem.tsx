import { useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { Text } from '@/component/Text';
import { useAppDispatch } from '@/hooks/store';
import { fetchSubject, openProblemList } from '@/models/exerciseLaunch';
import { ALL_SUBJECTS_LOADED, SubjectInfoMgr, subjectUpdated } from '@/models/SubjectInfoMgr';
import { countRight, type SubjectEntry } from '@/school';
import { updateSubjectsIdxCache } from '@/store/features/messyState';
import { colours } from '@/utils/colours';
import eventBus from '@/utils/event';
import { questionLibImages } from '@/utils/image/questionLibImages';
import { BANK_TITLE } from '../parts/BankPage';
import { SubjectRow } from '../parts/SubjectRow';

function useSolved(id: string): number {
  const subscribe = (recount: () => void) => {
    const removers = ([subjectUpdated(id), ALL_SUBJECTS_LOADED] as const).map((event) => eventBus.on(event, recount));
    return () => removers.forEach((remove) => remove());
  };
  return useSyncExternalStore(subscribe, () => countRight(SubjectInfoMgr.getInstance().getSubjectInfo(id) ?? []));
}

interface TmItemProps {
  subject: SubjectEntry;
  categoryType: number;
  /** it was opened last */
  selected: boolean;
}

/** A subject, with how many of its problems are solved. */
export function TmItem({ subject: { i, id, desc, count }, categoryType, selected }: TmItemProps) {
  const dispatch = useAppDispatch();
  const solved = useSolved(id);
  const open = () => {
    dispatch(updateSubjectsIdxCache({ [categoryType]: i }));
    void fetchSubject(id, (eSet) => openProblemList({ eSet, title: BANK_TITLE, id, type: 'xtdq', vid: categoryType }));
  };
  return (
    <SubjectRow onPress={open} isDimmed={selected}>
      <CText style={styles.text} numberOfLines={2}>
        {i}.{desc}(
        <Text style={styles.figure}>
          {solved}/{count}
        </Text>
        题)
      </CText>
      {solved === count && (
        <ImageBackground source={questionLibImages.explain} style={styles.badge}>
          <CText style={styles.badgeText}>已完成</CText>
        </ImageBackground>
      )}
    </SubjectRow>
  );
}

const styles = StyleSheet.create({
  text: { flexShrink: 1, marginHorizontal: 24, fontSize: 50, fontWeight: 'bold', color: colours.ink },
  figure: { color: colours.accent },
  badge: { width: 240, height: 88, paddingBottom: 8, justifyContent: 'center', alignItems: 'center' },
  badgeText: { fontSize: 38, fontWeight: 'bold', color: 'white' },
});
