import { Pressable, StyleSheet, View } from 'react-native';
import { getClsMsgList } from '@/api/cls';
import { Dialog } from '@/component/boxes';
import { returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { getServerTime } from '@/models/session';
import type { ClassMessage } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { showUserDetails } from '../userSimpleInfo';
import { ageOf, wordsOf } from './actions';
import { showClassDialog } from './overlays';
import { look } from './parts/look';
import { PagedList } from './parts/PagedList';

const ROW = 200 + returnSingleLineExtraHeight();
const GAP = 20;

export const showChessHouseAction = ({ classId }: { classId: number }) =>
  void showClassDialog(<ChessHouseAction classId={classId} />);

/** The feed of a class, newest first. */
const ChessHouseAction = ({ classId }: { classId: number }) => (
  <Dialog picture={images.detailBgCommon} title="动态" style={look.panel}>
    <PagedList
      pageSize={30}
      fetchPage={async (part) => (await getClsMsgList({ classId, ...part })).data}
      keyOf={({ id }) => String(id)}
      failure="获取失败"
      rowHeight={ROW + GAP}
      renderRow={(message) => <Message message={message} />}
    />
  </Dialog>
);

function Message({ message }: { message: ClassMessage }) {
  const { title = '系统消息', desc } = wordsOf(message);
  const uid: number = message.jv?.opuid ?? -1;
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
