import { FlatList, StyleSheet, View } from 'react-native';
import { getClsRankDetail } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { EmptyShow, fixedRows } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import type { ClsRankType } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { showToast } from '@/utils/feedback';
import { chessHouseImages } from '@/utils/image/chessHouseImages';
import { showUserDetails } from '../../userSimpleInfo';
import { look } from '../parts/look';
import { BOARD_ROW, BoardHeadings, BoardRow } from './BoardRow';

interface DetailProps {
  rankType: ClsRankType;
  clsId: number;
}

const getRankTypeTitle = (type: ClsRankType) =>
  ({ today: '班级活跃榜-今日', yesterday: '活跃榜-昨日', week: '班级积分榜-本周', lastweek: '班级积分榜-上周' })[type];

export const showChessHouseRankDetailModal = (detail: DetailProps) =>
  void showDialog(<ChessHouseRankDetailModal {...detail} />);

/** Who brought a class its score on a board. */
function ChessHouseRankDetailModal({ rankType, clsId }: DetailProps) {
  const load = () =>
    getClsRankDetail({ rankType, classId: clsId })
      .then(({ data }) => data.sort((a, b) => b.score - a.score))
      .catch(() => void showToast('获取失败'));
  const { value: members = [], retry } = useLoaded(load);
  return (
    <Dialog picture={chessHouseImages.detailBgCommon} style={[look.panel, styles.panel]}>
      <CText style={[look.name, styles.title]}>{`${getRankTypeTitle(rankType)}-详情`}</CText>
      <BoardHeadings names={['名次', '成员', '昵称', '分数']} />
      <View style={appStyles.flex}>
        {members.length === 0 ? (
          <EmptyShow retry={retry} />
        ) : (
          <FlatList
            {...fixedRows(BOARD_ROW)}
            data={members}
            keyExtractor={({ uid }) => String(uid)}
            renderItem={({ item: { uid, nick, photo, score }, index }) => (
              <BoardRow rank={index} photo={photo} name={nick} score={score} onPress={() => showUserDetails({ uid })} />
            )}
          />
        )}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 60 },
  title: { marginBottom: 36, textAlign: 'center', fontSize: 58 },
});
