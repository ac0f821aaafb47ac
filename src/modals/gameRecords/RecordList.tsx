import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { PagedList } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { battleHistoryImages } from '@/utils/image/battleHistoryImages';
import { recordsOf } from './recordsOf';
import { columns, RenderItem, ROW_HEIGHT } from './RenderItem';

const titles = [
  [columns.opponent, battleHistoryImages.vsInfo, '对局信息'],
  [columns.board, battleHistoryImages.grid_, '棋盘'],
  [columns.result, battleHistoryImages.result, '结果'],
  [columns.time, battleHistoryImages.vsTime, '时间'],
] as const;

/** A user's games under their four titles; it fills its parent. */
export const RecordList = ({ uid }: { uid: number }) => (
  <View style={appStyles.flex}>
    <View style={styles.titles}>
      {titles.map(([column, picture, words]) => (
        <View key={words} style={[column, styles.titleColumn]}>
          <Image source={picture} accessibilityLabel={words} style={styles.title} />
        </View>
      ))}
    </View>
    <PagedList
      fetchPage={recordsOf(uid)}
      keyOf={({ id }) => id}
      rowHeight={ROW_HEIGHT}
      renderRow={(item, index) => <RenderItem item={item} uid={uid} index={index} />}
      footers={footers}
    />
  </View>
);

const styles = StyleSheet.create({
  titles: { height: 110, marginBottom: 10, flexDirection: 'row', borderRadius: 40, backgroundColor: colours.band },
  titleColumn: { justifyContent: 'center' },
  title: { width: 285, height: 76 },
  footer: { padding: 40, fontSize: 38, color: colours.softInk, textAlign: 'center' },
});

const footers = {
  loading: <CText style={styles.footer}>正在加载更多数据！</CText>,
  complete: <CText style={styles.footer}>没有更多数据了！</CText>,
};
