import { FlatList, StyleSheet } from 'react-native';
import { fixedRows } from '@/component/widgets';
import { LINE, type LinesProps } from './lines';

/** Few, so that a slow device never stops for long to build the rows ahead. */
const LINES_AT_ONCE = 4;
const places = fixedRows(LINE);

/** The rows of a list, two in each line. */
export const RowLines = <Row,>({ rows, renderItem }: LinesProps<Row>) => (
  <FlatList
    {...places}
    data={rows}
    numColumns={2}
    renderItem={renderItem}
    keyExtractor={byPlace}
    initialNumToRender={5}
    maxToRenderPerBatch={LINES_AT_ONCE}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={styles.list}
  />
);

const byPlace = (_: unknown, index: number) => String(index);

const styles = StyleSheet.create({ list: { padding: 10 } });
