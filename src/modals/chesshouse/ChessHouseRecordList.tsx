import { Pressable, StyleSheet, View } from 'react-native';
import { getClsRecordList } from '@/api/cls';
import { zhanJiDetailApi } from '@/api/onLineBoard';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { ownSize, PagedList } from '@/component/widgets';
import { getActiveClsId } from '@/models/session';
import { getState } from '@/models/state';
import { outcomeFor, outcomeWords } from '@/protocol';
import type { ClassGame, ClassPlayer } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { commonImages } from '@/utils/image/commonImages';
import { dateFormat } from '@/utils/time';
import { look } from './parts/look';
import { Avatar } from './parts/pieces';

const ROW = 240;
const GAP = 20;
const PAGE = 15;

type Played = ClassGame & { players: (ClassPlayer | undefined)[] };

const gamesOf = (classId: number) => async (known: readonly Played[]) => {
  const { data } = await getClsRecordList({ classId, count: PAGE, skipLength: known.length });
  const { zhanji_result, user_list = [] } = data;
  const playerOf = (id: number) => user_list.find(({ uid }) => uid === id);
  const rows = zhanji_result.map((game): Played => ({ ...game, players: game.user.map(playerOf) }));
  return { rows, isLast: rows.length !== PAGE };
};

export const showChessHouseRecordList = () =>
  void showDialog(<ChessHouseRecordList classId={getActiveClsId(getState())} />);

/** The games between the members of a class. */
const ChessHouseRecordList = ({ classId }: { classId: number }) => (
  <Dialog picture={images.recordListCommon} title="战绩" style={look.panel}>
    <PagedList
      fetchPage={gamesOf(classId)}
      onError={() => showToast('获取失败，刷新获取最新数据')}
      keyOf={({ time, user }) => `${time} ${user}`}
      rowHeight={ROW + GAP}
      renderRow={(game) => <GameRow game={game} />}
    />
    <CText style={look.note}>注: 对局手数少于棋盘可填充子数的 10% 将视为无效对局，不保存回放数据!</CText>
  </Dialog>
);

function GameRow({ game }: { game: Played }) {
  const close = useCloseOverlay();
  const replay = () => {
    if (!game.globalid) return showToast('对局信息不存在');
    close();
    zhanJiDetailApi(game.globalid);
  };
  return (
    <Pressable role="listitem" onPress={replay} style={styles.row}>
      <Image source={images.recordItem} resizeMode="stretch" style={appStyles.page} />
      <CText style={look.small}>{dateFormat({ fmt: 'YYYY-MM-DD hh:mm:ss', d: game.time })}</CText>
      <View style={styles.halves}>
        <Half game={game} seat={0} />
        <Image source={commonImages.vs} style={ownSize(commonImages.vs)} />
        <Half game={game} seat={1} />
      </View>
    </Pressable>
  );
}

function Half({ game: { players, mainpos, result }, seat }: { game: Played; seat: number }) {
  const isBlack = seat === mainpos;
  const outcome = outcomeFor(result.type, isBlack);
  return (
    <View style={[styles.half, isBlack && styles.mirrored]}>
      <Avatar photo={players[seat]?.photo ?? ''} size={150} isRound />
      <CText style={[look.name, styles.nick]} numberOfLines={1}>
        {players[seat]?.nick}
      </CText>
      <Image source={commonImages[outcome]} aria-label={outcomeWords[outcome]} style={styles.result} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW, marginBottom: GAP, justifyContent: 'center', alignItems: 'center' },
  halves: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 24, paddingHorizontal: 50 },
  mirrored: { flexDirection: 'row-reverse' },
  nick: { flexShrink: 1 },
  result: { width: 110, height: 110 },
});
