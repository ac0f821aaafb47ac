import { useLayoutEffect } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { ImagePressable } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { bigCategories } from '@/school';
import { goBack } from '@/store';
import {
  forceUpdateSubjects,
  selectNewSubjectCache,
  updateNewSubjectCacheBigCategoryIndex,
  updateNewSubjectCacheSmallCategoryIndex,
} from '@/store/features/newSubjectCache';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { BankBanner, BankPage } from '../parts/BankPage';
import { GradeColumn } from '../parts/GradeItem';
import { subjectRows } from '../parts/SubjectRow';
import { BigCategoryItem, SIDE_BAR } from './BigCategoryItem';
import { SubjectItem } from './SubjectItem';

/** The question bank's home: a rank, one of its topics, and that topic's subjects. */
export function NewQuestionLib() {
  const dispatch = useAppDispatch();
  const { bigCategory, smallCateogry, smallCategories, subjects } = useAppSelector(selectNewSubjectCache);
  const { left, right } = useMSafeAreaInsets();
  // The stored list may be that of an older catalogue, or of another child.
  useLayoutEffect(() => void dispatch(forceUpdateSubjects()), [dispatch]);

  return (
    <BankPage>
      <BankBanner />
      <View style={styles.columns}>
        <View style={[styles.sideBar, { width: SIDE_BAR + left, paddingLeft: left }]}>
          <ImagePressable
            img={commonImages.smallBack}
            pressAbleStyle={[appStyles.back, styles.back]}
            accessibilityLabel="返回"
            onClick={goBack}
          />
          <ScrollView>
            {bigCategories.map(({ index, name, level }) => (
              <BigCategoryItem
                key={index}
                name={name}
                level={level}
                isChosen={index === bigCategory}
                onPress={() => dispatch(updateNewSubjectCacheBigCategoryIndex({ bigCategoryIndex: index }))}
              />
            ))}
          </ScrollView>
        </View>
        {/* By their keys, the lists start at the top for each new choice. */}
        <View key={bigCategory} style={[styles.choice, { paddingRight: 40 + right }]}>
          <GradeColumn
            choices={smallCategories}
            chosen={smallCateogry}
            onChoose={(smallCategoryIndex) => dispatch(updateNewSubjectCacheSmallCategoryIndex({ smallCategoryIndex }))}
          />
          <FlatList
            {...subjectRows}
            key={smallCateogry}
            style={appStyles.flex}
            data={subjects}
            keyExtractor={({ subject_id }) => subject_id}
            renderItem={({ item }) => <SubjectItem subject={item} />}
          />
        </View>
      </View>
    </BankPage>
  );
}

const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row' },
  sideBar: { backgroundColor: 'rgba(12, 60, 120, 0.8)' },
  back: { alignSelf: 'center', marginVertical: 47 },
  choice: { flex: 1, flexDirection: 'row', paddingTop: 260 },
});
