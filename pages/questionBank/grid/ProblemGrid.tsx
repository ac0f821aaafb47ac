import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { MSafeAreaView, useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { EmptyShow, fixedRows, Title, useSingleClick } from '@/component/widgets';
import { openProblemList, type ProblemList } from '@/models/exerciseLaunch';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { BankPage } from '../parts/BankPage';
import { ExerciseItem, type ExerciseItemProps, TILE } from './ExerciseItem';

const COLUMNS = 4;
const MARGINS = 40;

interface ProblemGridProps extends Pick<ExerciseItemProps, 'standing'> {
  title: string;
  /** at the right end of the header */
  rightView?: ReactNode;
  /** the problems, as a tap opens them */
  list: ProblemList;
  /** asks for them again when they didn't come */
  retry?: () => void;
  hasPlainTiles?: boolean;
}

/** A screen of problems as small boards, each with how it went. */
export function ProblemGrid({ title, rightView, list, retry, standing, hasPlainTiles }: ProblemGridProps) {
  const { width } = useMWindowDimension();
  const { left, right } = useMSafeAreaInsets();
  const scale = Math.min(1, Math.floor(width - left - right - MARGINS) / COLUMNS / TILE.width);
  const clickItem = useSingleClick((idx: number) => openProblemList({ ...list, idx }));
  return (
    <BankPage>
      <MSafeAreaView>
        <View style={styles.header}>
          <Title titleText={title} titleCs={styles.title} rightView={rightView} />
        </View>
        <View style={styles.grid}>
          <FlatList
            {...fixedRows((TILE.height + TILE.gap) * scale)}
            data={list.eSet}
            numColumns={COLUMNS}
            ListEmptyComponent={retry && <EmptyShow retry={retry} />}
            contentContainerStyle={retry && appStyles.flex}
            initialNumToRender={3}
            renderItem={({ item, index }) => (
              <View style={styles.cell}>
                <ExerciseItem
                  problem={item}
                  position={index}
                  standing={standing}
                  scale={scale}
                  isPlain={hasPlainTiles}
                  onOpen={clickItem}
                />
              </View>
            )}
          />
        </View>
      </MSafeAreaView>
    </BankPage>
  );
}

const styles = StyleSheet.create({
  header: { flex: 1, justifyContent: 'center', paddingHorizontal: 50 },
  title: { fontSize: 60, color: colours.ink },
  grid: { flex: 5, paddingHorizontal: MARGINS / 2 },
  cell: { width: `${100 / COLUMNS}%`, alignItems: 'center' },
});
