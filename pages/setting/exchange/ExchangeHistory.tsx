import { Children, type ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { conn } from '@/api/conn';
import { returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { BigBackButton, EmptyShow, fixedRows, SlicedFrame } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { DuihuanRecordAck, type DuihuanRecordItem, DuihuanRecordReq, getduihuan_statusDesc } from '@/protocol';
import { selectPrizeByIdx } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { coverLoad } from '@/utils/feedback';
import { exchangeGiftImages as pictures } from '@/utils/image/exchangeGiftImages';
import { taskImages } from '@/utils/image/taskImages';
import { dateFormat } from '@/utils/time';
import { Shop } from './GiftAndPersonaliseCommon';
import { prizePicture } from './prizePicture';

const titles = {
  礼品名称: pictures.name,
  礼品图片: pictures.BBBBB,
  兑换状态: pictures.exchangeStatus,
  更新时间: pictures.updateTime,
};

/** By the order's state. */
const marks = [pictures.wait, pictures.sent, pictures.received];

const ROW_HEIGHT = 156 + returnSingleLineExtraHeight();

const loadOrders = () =>
  coverLoad(new Promise<unknown>((resolve) => conn.request(new DuihuanRecordReq(true), resolve)), (reply) =>
    reply instanceof DuihuanRecordAck ? reply.data : undefined,
  );

/** The gifts that the learner has ordered, and how far each has come. */
export function ExchangeHistory() {
  const { value: orders, retry } = useLoaded(loadOrders);
  return (
    <Shop>
      <BigBackButton />
      <View style={styles.frame}>
        <SlicedFrame left={taskImages.bgLeft} middle={taskImages.bgCenter} />
        <Columns style={styles.header}>
          {Object.entries(titles).map(([name, picture], column) => (
            <Image
              key={name}
              source={picture}
              accessibilityLabel={name}
              style={[styles.title, column === 0 && styles.firstTitle]}
            />
          ))}
        </Columns>
        <FlatList
          data={orders}
          keyExtractor={({ id }) => id}
          {...fixedRows(ROW_HEIGHT)}
          renderItem={({ item, index }) => <Order order={item} isShaded={index % 2 > 0} />}
          ListEmptyComponent={<EmptyShow retry={retry} />}
          contentContainerStyle={styles.list}
          showsVerticalScrollIndicator={false}
        />
      </View>
    </Shop>
  );
}

function Order({ order: { idx, status, time }, isShaded }: { order: DuihuanRecordItem; isShaded: boolean }) {
  const prize = selectPrizeByIdx(idx);
  return (
    <Columns style={isShaded && styles.shaded}>
      <CText style={styles.text}>{prize?.name ?? '未知礼品'}</CText>
      <Image source={prize && prizePicture(prize)} resizeMode="contain" style={styles.picture} />
      <View style={styles.status}>
        <Image source={marks[status]} style={styles.mark} />
        <CText style={styles.text}>{getduihuan_statusDesc(status)}</CText>
      </View>
      <CText style={styles.time}>{dateFormat({ fmt: 'YYYY/MM/DD\nHH:mm:ss', d: time })}</CText>
    </Columns>
  );
}

const Columns = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.row, style]}>
    <View style={styles.lead} />
    {Children.map(children, (cell, column) => (
      <View style={[appStyles.center, column === 0 && styles.first]}>{cell}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  frame: { flex: 1, width: '96%', marginTop: 225, marginBottom: 15, alignSelf: 'center', padding: 46 },
  list: { flexGrow: 1 },
  row: { height: ROW_HEIGHT, flexDirection: 'row', borderRadius: 36 },
  header: { height: 120, backgroundColor: colours.band },
  shaded: { backgroundColor: colours.shade },
  lead: { flex: 0.2 },
  first: { alignItems: 'flex-start' },
  title: { width: 325, height: 80 },
  // The lettering stands in the middle of its picture; the names beneath begin at the left.
  firstTitle: { marginLeft: -60 },
  text: { fontSize: 46, fontWeight: 'bold', color: colours.softInk },
  picture: { width: 150, height: 150 },
  status: { ...appStyles.rowHC, gap: 16 },
  mark: { width: 88, height: 88 },
  time: { fontSize: 40, textAlign: 'center', color: colours.softInk },
});
