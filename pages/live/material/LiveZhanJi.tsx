import { ActivityIndicator, FlatList, Pressable, StyleSheet, View } from 'react-native';
import { bgColor, emptyComponent } from '@/modals/common/lists';
import { parseExtra, RenderItem, usePagedRecords } from '@/modals/gameRecords';
import { columns } from '@/modals/gameRecords/RenderItem';
import type { WQZhanjiItem } from '@/protocol';
import { showErrorToast, showToast } from '@/utils/feedback';
import { Cell, ListDialog, listRows, rowBox } from './ListDialog';

/** As wide as the rows' own columns, so that each title stands over its values. */
const heads = [
  ['对手信息', columns.opponent.flex],
  ['棋盘', columns.board.flex],
  ['结果', columns.result.flex],
  ['对弈时间', columns.time.flex],
] as const;

/** Picks one of a user's stored games, and stays open beneath what follows. */
export function LiveZhanJi({ uid, callback }: { uid: number; callback: (globalid: string) => void }) {
  const { battleHistory: rows, footerState, loadMore } = usePagedRecords(uid, showErrorToast);

  function choose({ extra, globalid }: WQZhanjiItem) {
    const { game = 'weiqi' } = parseExtra(extra);
    if (game.startsWith('weiqi')) callback(globalid);
    else showToast('不支持的战绩');
  }

  const footers = {
    idle: null,
    complete: rows.length > 0 && <Cell text="没有更多数据了!" />,
    loading: (
      <>
        <ActivityIndicator size="large" color="white" style={styles.spinner} />
        <Cell text="正在加载更多数据" />
      </>
    ),
    failed: (
      <Pressable role="button" onPress={loadMore}>
        <Cell text="加载出错,点击重试!" />
      </Pressable>
    ),
  };
  return (
    <ListDialog heads={heads}>
      <FlatList
        data={rows}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <View style={[styles.row, bgColor(index % 2, 'transparent', '#fcefcf')]}>
            <RenderItem item={item} index={index} uid={uid} callBack={choose} />
          </View>
        )}
        // After a failure the footer's own change would ask again, and again.
        onEndReached={footerState === 'failed' ? undefined : loadMore}
        onEndReachedThreshold={1}
        ListEmptyComponent={footerState === 'complete' ? emptyComponent : null}
        ListFooterComponent={<View style={styles.footer}>{footers[footerState]}</View>}
        {...listRows}
      />
    </ListDialog>
  );
}

const styles = StyleSheet.create({
  row: { ...rowBox, justifyContent: 'center' },
  footer: { padding: 40, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 20 },
  spinner: { padding: 12, borderRadius: 40, backgroundColor: '#f3c078' },
});
