import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { SmallBackButton } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { getLoginAckUserInfo } from '@/models/ownRecord';
import { SubjectInfoMgr } from '@/models/SubjectInfoMgr';
import { isTablet } from '@/platform/device';
import { categoryValue, gradeData } from '@/school';
import { selectQuestionBank, updateQuestionBankCache } from '@/store/features/messyState';
import { BankBanner, BankPage } from '../parts/BankPage';
import { GradeColumn as Grade } from '../parts/GradeItem';
import { Category } from './Category';
import { TmsContent } from './TmsContent';

function loadSolvedFlags() {
  const flags = SubjectInfoMgr.getInstance();
  flags.categoryValue = categoryValue;
  flags.loadSubjectInfos().catch(console.warn);
}

/** The older question bank: a category, a grade if one likes, and their subjects. Only its address leads here. */
export function QuestionBank() {
  const dispatch = useAppDispatch();
  const { categoryType, gradeType } = useAppSelector(selectQuestionBank);
  const uid = useAppSelector((state) => getLoginAckUserInfo(state)._id);
  useEffect(() => loadSolvedFlags(), [uid]);

  const choose = (choice: object) => dispatch(updateQuestionBankCache({ categoryType, gradeType, ...choice }));
  return (
    <BankPage>
      <MSafeAreaView>
        <SmallBackButton />
        <BankBanner scale={isTablet() ? 1 : 1.5} />
        <View style={styles.columns}>
          <Category chosen={categoryType} onChoose={(value) => choose({ categoryType: value })} />
          <Grade
            choices={gradeData}
            chosen={gradeType}
            onChoose={(value) => choose({ gradeType: value === gradeType ? 0 : value })}
          />
          <TmsContent categoryType={categoryType} gradeType={gradeType} />
        </View>
      </MSafeAreaView>
    </BankPage>
  );
}

const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row', marginTop: isTablet() ? 260 : 340, paddingHorizontal: 40 },
});
