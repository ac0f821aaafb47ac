import { createContext, type ReactElement, type ReactNode, use } from 'react';
import { FlatList, type ListRenderItem, Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { fixedRows } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { onlineListImages } from '@/utils/image/onlineListImages';

const ROW = 230;
const GAP = 8;
/** Few, so that a slow device never stops for long to build the rows ahead. */
const LINES_AT_ONCE = 4;
const lines = fixedRows(ROW + 2 * GAP);

interface Highlight {
  selectedIdx?: number;
  updateSelectedIdx: (index: number) => void;
}

/** The row that was tapped last. */
export const HighlightContext = createContext<Highlight>({ updateSelectedIdx() {} });

interface TwoColumnsProps<Row> extends Highlight {
  rows: Row[];
  renderItem: ListRenderItem<Row>;
  /** stands in place of no rows */
  empty: ReactElement;
}

/** The frame of all lobby lists. */
export function TwoColumns<Row>({ rows, renderItem, empty, selectedIdx, updateSelectedIdx }: TwoColumnsProps<Row>) {
  if (!rows.length) return empty;
  return (
    <HighlightContext value={{ selectedIdx, updateSelectedIdx }}>
      <FlatList
        {...lines}
        data={rows}
        numColumns={2}
        renderItem={renderItem}
        keyExtractor={byPlace}
        initialNumToRender={5}
        maxToRenderPerBatch={LINES_AT_ONCE}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
      />
    </HighlightContext>
  );
}

const byPlace = (_: unknown, index: number) => String(index);

interface ListRowProps {
  itemIdx: number;
  label: string;
  onPress: () => void;
  children: ReactNode;
}

/** A tap selects it, too. */
export function ListRow({ itemIdx, label, onPress, children }: ListRowProps) {
  const { selectedIdx, updateSelectedIdx } = use(HighlightContext);
  const ground = selectedIdx === itemIdx ? onlineListImages.activeItemBg : onlineListImages.itemBg;
  const press = () => {
    updateSelectedIdx(itemIdx);
    onPress();
  };
  return (
    <View style={styles.cell}>
      <Pressable
        role="listitem"
        aria-label={label}
        onPress={press}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Image source={ground} resizeMode="stretch" style={appStyles.page} />
        {children}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { padding: 10 },
  cell: { width: '50%', padding: GAP },
  row: { height: ROW, flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.5 },
});
