import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getClsRank } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { Image } from '@/component/Image';
import { EmptyShow, fixedRows, ImagePressable, ownSize } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { getActiveClsId } from '@/models/session';
import { getState } from '@/models/state';
import { type ClassRankItem, HTTPClassRankAck } from '@/protocol';
import type { ClsRankType } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { showErrorToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { showChessHouseMemberModal } from '../members/ChessHouseMemberModal';
import { look } from '../parts/look';
import { BOARD_ROW, BoardHeadings, BoardRow } from './BoardRow';
import { boardTabs, LefPart, PeriodSwitch } from './boardTabs';
import { showChessHouseRankDetailModal } from './ChessHouseRankDetailModal';
import { ShowChessRuleModal } from './ShowChessRuleModal';

export const showChessHouseRankModal = ({ clsId }: { clsId?: number } = {}) =>
  void showDialog(<ChessHouseRankModal classId={clsId ?? getActiveClsId(getState())} />);

async function loadBoard(classId: number, rankType: ClsRankType): Promise<HTTPClassRankAck | undefined> {
  const reply: unknown = await getClsRank({ classId, rankType });
  return reply instanceof HTTPClassRankAck ? reply : void showErrorToast(reply);
}

/** The four boards of the classes, with the own class below them. */
function ChessHouseRankModal({ classId }: { classId: number }) {
  const [pane, setPane] = useState(0);
  return (
    <Dialog picture={images.rankBg} style={styles.panel}>
      <View>
        <View style={styles.title}>
          <Image source={images.title} aria-label="班级排行榜" style={ownSize(images.title)} />
          <ImagePressable
            img={images.rule}
            accessibilityLabel="排行榜说明"
            onClick={ShowChessRuleModal}
            pressAbleStyle={styles.rule}
          />
        </View>
        <LefPart pane={pane} onChoose={setPane} />
      </View>
      <RightPart classId={classId} pane={pane} />
    </Dialog>
  );
}

/** The board of the pane's running or past period. */
function RightPart({ classId, pane }: { classId: number; pane: number }) {
  const [period, setPeriod] = useState(0);
  const { rankType } = boardTabs[pane].periods[period];
  // The rows of the last board stay until those of the chosen one have come.
  const { value, retry } = useLoaded(() => loadBoard(classId, rankType), rankType);
  const board = retry ? undefined : value;
  return (
    <View style={styles.rightPart}>
      <PeriodSwitch pane={pane} period={period} onChoose={setPeriod} />
      <BoardHeadings names={['名次', '班主任', '班级名称', '分数', '']} />
      <FlatList
        {...fixedRows(BOARD_ROW)}
        style={appStyles.flex}
        data={board?._ranks}
        ListEmptyComponent={retry && <EmptyShow retry={retry} />}
        contentContainerStyle={retry && appStyles.flex}
        keyExtractor={({ _clsid }) => String(_clsid)}
        renderItem={({ item }) => <ClassRow item={item} rankType={rankType} />}
      />
      <View style={{ height: BOARD_ROW }}>
        <Image source={images.myRankBg} resizeMode="stretch" style={appStyles.page} />
        {board && <ClassRow item={board._my_rank} rankType={rankType} isOwn />}
      </View>
    </View>
  );
}

function ClassRow({ item, rankType, isOwn }: { item: ClassRankItem; rankType: ClsRankType; isOwn?: boolean }) {
  const { _clsid, _rank, _photo, _clsname, _score } = item;
  return (
    <BoardRow
      rank={_rank}
      photo={_photo}
      name={_clsname}
      score={_score}
      isOwn={isOwn}
      onPress={() => showChessHouseMemberModal({ classId: _clsid })}
      button={
        <ImagePressable
          img={images.detailClick}
          textDesc="详情"
          onClick={() => showChessHouseRankDetailModal({ rankType, clsId: _clsid })}
          pressAbleStyle={ownSize(images.detailClick)}
          textStyle={[look.label, look.white]}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'stretch', gap: 30, padding: 70, paddingLeft: 50, paddingTop: 60 },
  title: { position: 'absolute', top: -10, left: -10, flexDirection: 'row', alignItems: 'center' },
  rule: { width: 84, height: 84, marginLeft: -20 },
  rightPart: { flex: 1, gap: 16, pointerEvents: 'box-none' },
});
