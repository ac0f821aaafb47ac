import { FlatList, StyleSheet, View } from 'react-native';
import { getRaceRankData } from '@/api/rank';
import { Image, ImageBackground } from '@/component/Image';
import { Spinner } from '@/component/wait';
import { EmptyShow, fixedRows } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { getUid } from '@/models/ownRecord';
import { HTTPRaceRankAck, type RaceRankItem } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { raceImages } from '@/utils/image/raceImages';
import { FlashRankItem, ROW_HEIGHT } from './FlashRankItem';

const PANEL_HEIGHT = 940;

const titles = {
  名次: raceImages.listRank,
  头像: raceImages.listAvatar,
  昵称: raceImages.listNick,
  状态: raceImages.listStatus,
  积分: raceImages.listPoint,
};

async function loadRanking(roomId: number): Promise<HTTPRaceRankAck | undefined> {
  // The race isn't known yet.
  if (!roomId) return new Promise(() => {});
  const reply: unknown = await getRaceRankData({ roomId }).catch(() => undefined);
  return reply instanceof HTTPRaceRankAck ? reply : void showToast('获取 rank data 错误');
}

/** The week's ranking as it stood when the lobby opened, the learner's own row on top. */
export function PointerRace({ roomId }: { roomId: number }) {
  const { value: ranking, retry } = useLoaded(() => loadRanking(roomId), roomId);
  return (
    <View style={[appStyles.center, appStyles.fullW]}>
      <ImageBackground source={raceImages.pointRaceBg} resizeMode="stretch" style={styles.panel}>
        <View style={styles.own}>{ranking && <FlashRankItem item={ranking._my_rank} isOwn />}</View>
        <FlashHeader />
        <View style={styles.list}>
          {retry && <EmptyShow retry={retry} />}
          {ranking && <Others ranks={ranking._ranks} />}
          {!ranking && !retry && <Spinner />}
        </View>
      </ImageBackground>
    </View>
  );
}

function Others({ ranks }: { ranks: RaceRankItem[] }) {
  const others = ranks.filter(({ uid }) => uid !== getUid());
  if (others.length === 0) return <EmptyShow />;
  return (
    <FlatList
      data={others}
      keyExtractor={({ uid }) => String(uid)}
      renderItem={({ item, index }) => <FlashRankItem item={item} isTinted={index % 2 === 1} />}
      {...fixedRows(ROW_HEIGHT)}
      showsVerticalScrollIndicator={false}
    />
  );
}

const FlashHeader = () => (
  <View style={styles.titles}>
    {Object.entries(titles).map(([words, picture]) => (
      <View key={words} style={appStyles.center}>
        <Image source={picture} accessibilityLabel={words} style={styles.title} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  panel: { width: '90%', height: PANEL_HEIGHT, paddingHorizontal: '2.5%' },
  own: { height: PANEL_HEIGHT / 5, paddingTop: 40, justifyContent: 'center' },
  titles: { height: 110, flexDirection: 'row', borderRadius: 40, backgroundColor: colours.band },
  title: { width: 200, height: 64 },
  list: { flex: 1, marginBottom: 64 },
});
