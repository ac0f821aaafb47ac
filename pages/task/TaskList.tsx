import { type ReactNode, useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getTaskInviteInfo } from '@/api/users';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { EmptyShow, fixedRows } from '@/component/widgets';
import { task } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { taskImages } from '@/utils/image/taskImages';
import { parsePhotoUrl } from '@/utils/photo';

/** What inviting friends pays, step by step, or who has come so far. */
export const showTaskList = ({ id, isInvite }: { id: number; isInvite: boolean }) =>
  showDialog(isInvite ? <InvitedFriends /> : <Rewards id={id} />);

function Rewards({ id }: { id: number }) {
  const ladder = task[task.task_idx.find((row) => row.id === id)!.table];
  const rows = ladder.map(({ val, reward }) => [val, reward]);
  return <TaskList title="奖励列表" columns={['累计邀请数', '奖励围棋币']} rows={rows} />;
}

function InvitedFriends() {
  const [friends, setFriends] = useState<{ photo: string; nick: string }[]>([]);
  useEffect(() => {
    getTaskInviteInfo().then((reply) => {
      if (Array.isArray(reply?.data)) setFriends(reply.data);
      else showToast('系统错误');
    }, console.warn);
  }, []);
  const rows = friends.map(({ photo, nick }) => [
    <Image key="photo" source={parsePhotoUrl(photo)} style={styles.photo} />,
    nick,
  ]);
  return <TaskList title="邀请列表" columns={['头像', '昵称']} rows={rows} />;
}

const ROW_HEIGHT = 120;

const TaskList = ({ title, columns, rows }: { title: string; columns: string[]; rows: ReactNode[][] }) => (
  <Dialog picture={taskImages.modal} title={title} style={styles.panel}>
    <View style={[styles.row, styles.header]}>{cellsOf(columns)}</View>
    <FlatList
      data={rows}
      style={appStyles.fullW}
      contentContainerStyle={styles.list}
      {...fixedRows(ROW_HEIGHT)}
      renderItem={({ item, index }) => (
        <View style={[styles.row, index % 2 > 0 && styles.shaded]}>{cellsOf(item)}</View>
      )}
      ListEmptyComponent={<EmptyShow />}
    />
  </Dialog>
);

const cellsOf = (contents: ReactNode[]) =>
  contents.map((content, column) => (
    <View key={column} style={appStyles.center}>
      {typeof content === 'object' ? (
        content
      ) : (
        <CText style={appStyles.title_font} numberOfLines={1}>
          {content}
        </CText>
      )}
    </View>
  ));

const styles = StyleSheet.create({
  panel: { top: 50, width: 1378, height: 1400, paddingTop: 150, paddingBottom: 65, paddingHorizontal: 70 },
  list: { flexGrow: 1 },
  row: { width: '100%', height: ROW_HEIGHT, flexDirection: 'row', borderRadius: 30 },
  header: { height: 160, backgroundColor: colours.band },
  shaded: { backgroundColor: colours.shade },
  photo: { width: 90, height: 90, borderRadius: 45 },
});
