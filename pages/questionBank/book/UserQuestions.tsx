import { useState } from 'react';
import { FlatList, Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { BigBackButton, EmptyShow, fixedRows } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { deleteErrorXts, type ErrorRecord } from '@/models/errorBook';
import { openProblemList } from '@/models/exerciseLaunch';
import type { PracticeKind } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { BankPage } from '../parts/BankPage';
import { BookTable } from './BookTable';
import { type BookEntry, loadFavourites, loadWrongAnswers } from './entries';
import { ROW_HEIGHT, UserQuestionItem } from './UserQuestionItem';

export interface BookSource {
  mode: 'collection' | 'errorCollection';
  /** the wrong answers of the practice just done, with its stage and the kind of practice that they open */
  errorQs?: ErrorRecord[];
  index?: string;
  errType?: PracticeKind;
}

/** The question book: favourites, or wrong answers. */
export function UserQuestions({ mode, errorQs, index, errType = 'ctb' }: BookSource) {
  const isErrors = mode === 'errorCollection';
  const load = () => (isErrors ? loadWrongAnswers(errorQs) : loadFavourites());
  const { value: entries = [], setValue: setEntries, retry } = useLoaded<BookEntry[]>(load);
  const [selected, setSelected] = useState<string[]>([]);

  const kind = isErrors ? { title: '错题本', type: errType, index } : { title: '收藏题', type: 'tms' as const };
  const handleItemPress = (idx: number) => openProblemList({ eSet: entries, idx, ...kind });
  const updateSelected = (id: string, isTicked: boolean) =>
    setSelected((ids) => (isTicked ? [...ids, id] : ids.filter((other) => other !== id)));
  const handleBatchDelete = async () => {
    await deleteErrorXts(selected);
    setEntries((shown) => shown?.filter(({ _id }) => !selected.includes(_id)));
    setSelected([]);
  };

  return (
    <BankPage>
      <BigBackButton
        titleNode={
          <CText style={[appStyles.backTitleNoBanner, appStyles.font_color]}>{isErrors ? '错题本' : '我的收藏'}</CText>
        }
      />
      {isErrors && !errorQs && (
        <Pressable role="button" onPress={() => handleBatchDelete().catch(console.warn)} style={styles.delete}>
          <CText style={styles.deleteText}>批量删除</CText>
        </Pressable>
      )}
      <BookTable note={isErrors ? '注: 最多显示最近150条错误记录!' : undefined}>
        {entries.length === 0 ? (
          <EmptyShow retry={retry} />
        ) : (
          <FlatList
            {...fixedRows(ROW_HEIGHT)}
            data={entries}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item, index: position }) => (
              <UserQuestionItem
                entry={item}
                position={position}
                isTicked={isErrors ? selected.includes(item._id) : undefined}
                onPress={handleItemPress}
                updateSelected={updateSelected}
              />
            )}
          />
        )}
      </BookTable>
    </BankPage>
  );
}

const styles = StyleSheet.create({
  delete: {
    position: 'absolute',
    top: 45,
    right: 90,
    paddingHorizontal: 50,
    paddingVertical: 46,
    borderRadius: 84,
    backgroundColor: colours.paper,
  },
  deleteText: { fontSize: 52, fontWeight: 'bold', color: colours.warning },
});
