import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { zhanJiDetailApi } from '@/api/gameRecord';
import { returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { getUid } from '@/models/user';
import { outcomeWords, type WQZhanjiItem } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { battleHistoryImages } from '@/utils/image/battleHistoryImages';
import { commonImages } from '@/utils/image/commonImages';
import { parsePhotoUrl } from '@/utils/photo';
import { dateFormat } from '@/utils/time';
import { recordRow } from './recordRow';

interface RenderItemProps {
  item: WQZhanjiItem;
  /** whose list it is */
  uid: number;
  index: number;
  /** runs in place of the replay */
  callBack?: (item: WQZhanjiItem, index: number) => void;
}

export const ROW_HEIGHT = 156 + returnSingleLineExtraHeight();

/** The widths that the rows share with the titles above them. */
export const columns = StyleSheet.create({
  opponent: { flex: 5, flexDirection: 'row', alignItems: 'center', gap: 30, paddingLeft: 50 },
  board: { flex: 1.5, alignItems: 'center' },
  result: { flex: 1.5, alignItems: 'center' },
  time: { flex: 2, alignItems: 'center' },
});

function replay({ globalid }: WQZhanjiItem) {
  zhanJiDetailApi(globalid);
}

function Row({ item, uid, index, callBack = replay }: RenderItemProps) {
  const { name, photo, source, isReviewed, board, result } = recordRow(item, uid, getUid());
  const press = useSingleClick(() => callBack(item, index));
  return (
    <Pressable
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={[name, board, outcomeWords[result]].join(' ')}
      style={({ pressed }) => [styles.row, index % 2 === 1 && styles.odd, pressed && styles.pressed]}
    >
      <View style={columns.opponent}>
        <Image source={commonImages.vs} style={styles.vs} />
        <Image source={parsePhotoUrl(photo)} style={styles.photo} />
        <View style={styles.names}>
          <CText style={styles.text} numberOfLines={1} ellipsizeMode="middle">
            {name}
          </CText>
          {source && <CText style={styles.source}>{source}</CText>}
        </View>
        {isReviewed && (
          <ImageBackground
            source={battleHistoryImages.alReadyReview}
            resizeMode="stretch"
            style={[styles.mark, appStyles.fullCenter]}
          >
            <CText style={styles.markText}>已复盘</CText>
          </ImageBackground>
        )}
      </View>
      <View style={columns.board}>
        <CText style={styles.text}>{board}</CText>
      </View>
      <View style={columns.result}>
        <Image source={commonImages[result]} style={styles.result} />
      </View>
      <View style={columns.time}>
        <CText style={styles.time}>{dateFormat({ fmt: 'YYYY-MM-DD\nHH:mm:ss', d: item.time })}</CText>
      </View>
    </Pressable>
  );
}

/** One finished game. A stored game never changes, so its row is drawn once. */
export const RenderItem = memo(Row, (a, b) => a.item.id === b.item.id && a.uid === b.uid && a.index === b.index);

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', borderRadius: 30 },
  odd: { backgroundColor: '#fcefcf' },
  pressed: { opacity: 0.6 },
  vs: { width: 128, height: 86 },
  photo: { width: 150, height: 150, borderRadius: 75 },
  names: { flexShrink: 1 },
  text: { fontSize: 46, fontWeight: 'bold', color: colours.ink },
  source: { fontSize: 32, color: colours.softInk },
  mark: { width: 169, height: 70 },
  markText: { fontSize: 32, fontWeight: 'bold', color: 'white' },
  result: { width: 110, height: 110 },
  time: { fontSize: 38, color: colours.softInk, textAlign: 'center' },
});
