import { useEffect, useEffectEvent, useRef } from 'react';
import { FlatList, View } from 'react-native';
import { EmptyShow } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { subjectsOfCategory } from '@/school';
import { selectSubjectsIdx } from '@/store/features/messyState';
import { appStyles } from '@/utils/appStyles';
import { subjectRows } from '../parts/SubjectRow';
import { TmItem } from './TmItem';

/** The subjects of a category and grade; each new choice glides to the one that was opened last. */
export function TmsContent({ categoryType, gradeType }: { categoryType: number; gradeType: number }) {
  const subjects = subjectsOfCategory(categoryType, gradeType);
  const last = useAppSelector(selectSubjectsIdx)[categoryType];
  const list = useRef<FlatList>(null);
  const showLast = useEffectEvent(() => {
    const { offset } = subjectRows.getItemLayout(subjects, subjects[last - 1] ? last - 1 : 0);
    list.current?.scrollToOffset({ offset, animated: true });
  });
  useEffect(() => showLast(), [categoryType, gradeType]);

  return (
    <View style={appStyles.flex}>
      <FlatList
        {...subjectRows}
        ref={list}
        data={subjects}
        keyExtractor={({ id }, position) => `${position}_${id}`}
        renderItem={({ item }) => <TmItem subject={item} categoryType={categoryType} selected={item.i === last} />}
      />
      {subjects.length === 0 && <EmptyShow isAbsolute />}
    </View>
  );
}
