import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { EmptyShow, fixedRows } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { showToast } from '@/utils/feedback';

interface PagedListProps<Row> {
  pageSize: number;
  /** the rows behind so many; it rejects when there is no list to be had */
  fetchPage: (part: { count: number; skipLength: number }) => Promise<Row[]>;
  /** A new row on the server pushes a known one into the next page; by this it is left out. */
  keyOf: (row: Row) => string;
  failure: string;
  rowHeight: number;
  renderRow: (row: Row) => ReactElement;
}

/** A list that asks for its next page when its end comes near. */
export function PagedList<Row>({ pageSize, fetchPage, keyOf, failure, rowHeight, renderRow }: PagedListProps<Row>) {
  const [rows, setRows] = useState<Row[]>([]);
  // The list may reach its end twice before it is drawn again.
  const paging = useRef({ rows, mayAsk: true });

  function loadMore() {
    const { rows: known, mayAsk } = paging.current;
    if (!mayAsk) return;
    paging.current.mayAsk = false;
    const take = (page: Row[]) => {
      const keys = new Set(known.map(keyOf));
      const longer = [...known, ...page.filter((row) => !keys.has(keyOf(row)))];
      paging.current = { rows: longer, mayAsk: page.length === pageSize };
      setRows(longer);
    };
    fetchPage({ count: pageSize, skipLength: known.length })
      .then(take)
      .catch(() => {
        paging.current.mayAsk = true;
        showToast(failure);
      });
  }
  const loadFirst = useEffectEvent(loadMore);
  useEffect(() => loadFirst(), []);

  return (
    <View style={appStyles.flex}>
      {rows.length === 0 ? (
        <EmptyShow />
      ) : (
        <FlatList
          {...fixedRows(rowHeight)}
          data={rows}
          renderItem={({ item }) => renderRow(item)}
          keyExtractor={(_, place) => String(place)}
          onEndReached={loadMore}
          onEndReachedThreshold={1}
          showsVerticalScrollIndicator={false}
        />
      )}
    </View>
  );
}
