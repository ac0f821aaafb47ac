import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PagedList } from '@/component/widgets';
import { bgColor, emptyComponent } from '@/modals/common/lists';
import { parseExtra, recordsOf, RenderItem } from '@/modals/gameRecords';
import { columns } from '@/modals/gameRecords/RenderItem';
import type { WQZhanjiItem } from '@/protocol';
import { showErrorToast, showToast } from '@/utils/feedback';
import { Cell, LIST_ROW, ListDialog, rowBox } from './ListDialog';

/** As wide as the rows' own columns, so that each title stands over its values. */
const heads = [
  ['对手信息', columns.opponent.flex],
  ['棋盘', columns.board.flex],
  ['结果', columns.result.flex],
  ['对弈时间', columns.time.flex],
] as const;

/** Picks one of a user's stored games, and stays open beneath what follows. */
export function LiveZhanJi({ uid, callback }: { uid: number; callback: (globalid: string) => void }) {
  function choose({ extra, globalid }: WQZhanjiItem) {
    const { game = 'weiqi' } = parseExtra(extra);
    if (game.startsWith('weiqi')) callback(globalid);
    else showToast('不支持的战绩');
  }
  return (
    <ListDialog heads={heads}>
      <PagedList
        fetchPage={recordsOf(uid)}
        onError={showErrorToast}
        keyOf={({ id }) => id}
        rowHeight={LIST_ROW}
        renderRow={(item, index) => (
          <View style={[styles.row, bgColor(index % 2, 'transparent', '#fcefcf')]}>
            <RenderItem item={item} index={index} uid={uid} callBack={choose} />
          </View>
        )}
        empty={emptyComponent()}
        footers={footers}
      />
    </ListDialog>
  );
}

const styles = StyleSheet.create({
  row: { ...rowBox, justifyContent: 'center' },
  footer: { padding: 40, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 20 },
  spinner: { padding: 12, borderRadius: 40, backgroundColor: '#f3c078' },
});

const footers = {
  loading: (
    <View style={styles.footer}>
      <ActivityIndicator size="large" color="white" style={styles.spinner} />
      <Cell text="正在加载更多数据" />
    </View>
  ),
  complete: (
    <View style={styles.footer}>
      <Cell text="没有更多数据了!" />
    </View>
  ),
};
