/** The panel of the three pickers, and the table that two of them show. */
import { useState } from 'react';
import type { ReactNode } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Wrap } from '@/component/overlay';
import { fixedRows } from '@/component/widgets';
import { bgColor, emptyComponent } from '@/modals/common/lists';
import { commonFiles } from '@/utils/image/commonFiles';
import { closePlaces } from '../dialogs/LiveDialog';

/** A title, and its share of the width. */
type Heads = readonly (readonly [title: string, flex: number])[];

const [ROW_HEIGHT, GAP] = [155, 8];

/** A row's height in the list of each picker. */
export const LIST_ROW = ROW_HEIGHT + GAP;

/** Titles and rows end so far from the right, or the close button would cover the last title. */
const beforeCloseButton = { paddingRight: 110 };

export const rowBox = {
  ...beforeCloseButton,
  height: ROW_HEIGHT,
  marginHorizontal: 30,
  marginBottom: GAP,
  borderRadius: 30,
  overflow: 'hidden',
} as const;

export function ListDialog({
  heads,
  titleSize = 45,
  children,
}: {
  heads: Heads;
  titleSize?: number;
  children: ReactNode;
}) {
  return (
    <Wrap>
      <Dialog picture={commonFiles.pannle_bg} style={styles.zhanji_bg} closeStyle={closePlaces.ofList}>
        <View style={[styles.heads, beforeCloseButton]}>
          {heads.map(([title, flex]) => (
            <CText key={title} style={[styles.titleTxt, { flex, fontSize: titleSize }]}>
              {title}
            </CText>
          ))}
        </View>
        <View style={styles.list}>{children}</View>
      </Dialog>
    </Wrap>
  );
}

interface TableProps<Row> {
  heads: Heads;
  rows: readonly Row[];
  /** one for each head after the first, which numbers the rows */
  cellsOf: (row: Row) => ReactNode[];
  onChoose: (row: Row) => void;
}

/** The row tapped last stays lit. */
export function Table<Row>({ heads, rows, cellsOf, onChoose }: TableProps<Row>) {
  const [selected, select] = useState(-1);
  const choose = (row: Row, index: number) => {
    select(index);
    onChoose(row);
  };
  return (
    <FlatList
      data={rows}
      extraData={selected}
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={emptyComponent}
      renderItem={({ item, index }) => (
        <Pressable
          role="button"
          style={[styles.item, bgColor(index === selected, index % 2 ? '#FCEDCA' : '#FCF3D6')]}
          onPress={() => choose(item, index)}
        >
          {[String(index + 1), ...cellsOf(item)].map((cell, column) => (
            <View key={column} style={{ flex: heads[column][1] }}>
              {typeof cell === 'string' ? <Cell text={cell} lines={2} /> : cell}
            </View>
          ))}
        </Pressable>
      )}
      {...fixedRows(LIST_ROW)}
    />
  );
}

export const Cell = ({ text, color = '#6B1901', lines }: { text: string; color?: string; lines?: number }) => (
  <CText style={[styles.contentTxt, { color }]} numberOfLines={lines}>
    {text}
  </CText>
);

export const cellBox = StyleSheet.create({
  scroll: { height: ROW_HEIGHT },
  content: { flexGrow: 1, justifyContent: 'center' },
});

const styles = StyleSheet.create({
  zhanji_bg: { width: 1746, height: 1423, paddingTop: 10 },
  heads: { width: '92%', height: 150, paddingTop: 20, flexDirection: 'row', alignItems: 'center' },
  titleTxt: { fontWeight: '900', color: '#6B1901', textAlign: 'center' },
  list: { height: '80%', alignSelf: 'stretch', marginHorizontal: 50 },
  item: { ...rowBox, flexDirection: 'row', alignItems: 'center' },
  contentTxt: { fontSize: 35, textAlign: 'center' },
});
