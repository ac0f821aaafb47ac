import { Pressable, StyleSheet, View } from 'react-native';
import { getClsMsgList } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { PagedList } from '@/component/widgets';
import { getServerTime } from '@/models/session';
import { appStyles } from '@/utils/appStyles';
import { showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import type { ClassMessage } from '@/wire';
import { showUserDetails } from '../userSimpleInfo';
import { ageOf, wordsOf } from './actions';
import { look } from './parts/look';

const ROW = 200 + returnSingleLineExtraHeight();
const GAP = 20;
const PAGE = 30;

export const showChessHouseAction = ({ classId }: { classId: number }) =>
  void showDialog(<ChessHouseAction classId={classId} />);

const messagesOf = (classId: number) => async (known: readonly ClassMessage[]) => {
  const { data: rows } = await getClsMsgList({ classId, count: PAGE, skipLength: known.length });
  return { rows, isLast: rows.length !== PAGE };
};

/** The feed of a class, newest first. */
const ChessHouseAction = ({ classId }: { classId: number }) => (
  <Dialog picture={images.detailBgCommon} title="动态" style={look.panel}>
    <PagedList
      fetchPage={messagesOf(classId)}
      onError={() => showToast('获取失败')}
      keyOf={({ id }) => String(id)}
      rowHeight={ROW + GAP}
      renderRow={(message) => <Message message={message} />}
    />
  </Dialog>
);

function Message({ message }: { message: ClassMessage }) {
  const { title = '系统消息', desc } = wordsOf(message);
  const uid = message.jv?.opuid ?? -1;
  return (
    <Pressable role="listitem" style={[look.inset, styles.row]} onPress={() => uid !== -1 && showUserDetails({ uid })}>
      <Image source={images.msgHeader} style={styles.icon} />
      <View style={appStyles.flex}>
        <CText style={look.label} numberOfLines={1}>
          {title}
        </CText>
        <CText style={[look.small, appStyles.font_color]} numberOfLines={2}>
          {desc}
        </CText>
      </View>
      <CText style={look.small}>{ageOf(message.ctime, getServerTime())}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW, marginBottom: GAP, flexDirection: 'row', alignItems: 'center', gap: 36, paddingHorizontal: 40 },
  icon: { width: 110, height: 110 },
});
