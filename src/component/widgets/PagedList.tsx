import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { CText } from '../CText';
import { EmptyShow, TAP_TO_RETRY } from './EmptyShow';
import { fixedRows } from './fixedRows';

export interface Page<Row> {
  rows: readonly Row[];
  isLast: boolean;
}

interface PagedListProps<Row> {
  /** what follows the known rows; it rejects when there is no page to be had */
  fetchPage: (known: readonly Row[]) => Promise<Page<Row>>;
  onError?: (reason: unknown) => void;
  /** A new row on the server pushes a known one into the next page; by this it is left out. */
  keyOf: (row: Row) => string;
  rowHeight: number;
  renderRow: (row: Row, index: number) => ReactElement;
  empty?: ReactElement;
  /** below the rows, while more are on their way and when there are no more */
  footers?: { loading: ReactElement; complete: ReactElement };
}

interface Paged<Row> {
  rows: readonly Row[];
  state: 'idle' | 'loading' | 'failed' | 'complete';
}

/** A list that asks for its next page when its end comes near; after a failure a tap does. */
export function PagedList<Row>(props: PagedListProps<Row>) {
  const { fetchPage, onError, keyOf, rowHeight, renderRow, empty = <EmptyShow />, footers } = props;
  const [list, setList] = useState<Paged<Row>>({ rows: [], state: 'idle' });
  // The list may reach its end twice before it is drawn again.
  const latest = useRef(list);
  const change = (fields: Partial<Paged<Row>>) => setList((latest.current = { ...latest.current, ...fields }));

  function loadMore() {
    const { rows: known, state } = latest.current;
    if (state === 'loading' || state === 'complete') return;
    change({ state: 'loading' });
    const take = ({ rows, isLast }: Page<Row>) => {
      const keys = new Set(known.map(keyOf));
      const more = rows.filter((row) => !keys.has(keyOf(row)));
      change({ rows: [...known, ...more], state: isLast ? 'complete' : 'idle' });
    };
    fetchPage(known)
      .then(take)
      .catch((reason) => {
        change({ state: 'failed' });
        onError?.(reason);
      });
  }
  const loadFirst = useEffectEvent(loadMore);
  useEffect(() => loadFirst(), []);

  const { rows, state } = list;
  if (!rows.length && (state === 'failed' || state === 'complete' || !footers)) {
    return <View style={appStyles.flex}>{state === 'failed' ? <EmptyShow retry={loadMore} /> : empty}</View>;
  }
  const nothing = { idle: null, loading: null, complete: null };
  return (
    <FlatList
      {...fixedRows(rowHeight)}
      data={rows}
      renderItem={({ item, index }) => renderRow(item, index)}
      keyExtractor={(_, place) => String(place)}
      // After a failure the footer's own change would ask again, and again.
      onEndReached={state === 'idle' ? loadMore : undefined}
      onEndReachedThreshold={1}
      ListFooterComponent={{ ...nothing, ...footers, failed: <Retry onPress={loadMore} /> }[state]}
      showsVerticalScrollIndicator={false}
    />
  );
}

const Retry = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" onPress={onPress}>
    <CText style={styles.footer}>{TAP_TO_RETRY}</CText>
  </Pressable>
);

const styles = StyleSheet.create({
  footer: { padding: 40, fontSize: 38, color: colours.softInk, textAlign: 'center' },
});
