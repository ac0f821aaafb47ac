import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { EmptyShow, fixedRows } from '@/component/widgets';
import type { DataObject } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { battleHistoryImages } from '@/utils/image/battleHistoryImages';
import { columns, RenderItem, type RenderItemProps, ROW_HEIGHT } from './RenderItem';
import { type FooterState, usePagedRecords } from './usePagedRecords';

interface RecordListProps extends Pick<RenderItemProps, 'uid' | 'callBack'> {
  onError?: (reply: DataObject) => void;
}

const titles = [
  [columns.opponent, battleHistoryImages.vsInfo, '对局信息'],
  [columns.board, battleHistoryImages.grid_, '棋盘'],
  [columns.result, battleHistoryImages.result, '结果'],
  [columns.time, battleHistoryImages.vsTime, '时间'],
] as const;

/** A user's games under their four titles; it fills its parent and pages on at its end. */
export function RecordList({ uid, callBack, onError }: RecordListProps) {
  const { battleHistory, footerState, loadMore } = usePagedRecords(uid, onError);
  const isEmpty = footerState === 'complete' && battleHistory.length === 0;
  return (
    <View style={appStyles.flex}>
      <View style={styles.titles}>
        {titles.map(([column, picture, words]) => (
          <View key={words} style={[column, styles.titleColumn]}>
            <Image source={picture} accessibilityLabel={words} style={styles.title} />
          </View>
        ))}
      </View>
      {isEmpty ? (
        <View style={appStyles.flex}>
          <EmptyShow />
        </View>
      ) : (
        <FlatList
          data={battleHistory}
          keyExtractor={({ id }) => id}
          renderItem={({ item, index }) => <RenderItem item={item} uid={uid} index={index} callBack={callBack} />}
          {...fixedRows(ROW_HEIGHT)}
          // After a failure the footer's own change would ask again, and again.
          onEndReached={footerState === 'idle' ? loadMore : undefined}
          onEndReachedThreshold={0.5}
          ListFooterComponent={<Footer state={footerState} retry={loadMore} />}
          showsVerticalScrollIndicator={false}
        />
      )}
    </View>
  );
}

const footerTexts = { complete: '没有更多数据了！', loading: '正在加载更多数据！', failed: '加载出错,点击重试!' };

function Footer({ state, retry }: { state: FooterState; retry: () => void }) {
  if (state === 'idle') return null;
  const text = <CText style={styles.footer}>{footerTexts[state]}</CText>;
  if (state !== 'failed') return text;
  return (
    <Pressable accessibilityRole="button" onPress={retry}>
      {text}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  titles: { height: 110, marginBottom: 10, flexDirection: 'row', borderRadius: 40, backgroundColor: '#fed377' },
  titleColumn: { justifyContent: 'center' },
  title: { width: 285, height: 76 },
  footer: { padding: 40, fontSize: 38, color: '#9b4d0b', textAlign: 'center' },
});
