import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { getRankData, type RankType } from '@/api/rank';
import { CloseButton, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { raised } from '@/component/raised';
import { Spinner } from '@/component/wait';
import { EmptyShow, fixedRows, ownSize, Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useLoaded } from '@/hooks/useLoaded';
import { RulesLink } from '@/modals/noviceRules';
import { getLoginAckUserInfo } from '@/models/ownRecord';
import type { HTTPNoviceWarRankAck } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import { getErrorDesc } from '@/utils/feedback';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';
import { RANK_ROW, RankRow } from './RankRow';

const periods: [RankType, string][] = [
  ['today', '今日'],
  ['yesterday', '昨日'],
  ['week', '本周'],
  ['lastweek', '上周'],
];

export const showRankModal = () => void showDialog(<RankModal />);

/** Who has won the most points, and where the learner stands. */
function RankModal() {
  const [period, setPeriod] = useState<RankType>('today');
  return (
    <View style={styles.lowered}>
      <View>
        <View style={styles.tabs} role="tablist">
          {periods.map(([type, name]) => (
            <PeriodTab key={type} name={name} isSelected={type === period} onPress={() => setPeriod(type)} />
          ))}
        </View>
        <Panel picture={images.rankBg}>
          {/* Each period begins afresh, so that no list ever shows under another's tab. */}
          <Ranks key={period} period={period} />
          <Panel picture={images.rankBanner} style={styles.banner}>
            <CText style={raised([appStyles.modalTitle, styles.white])} role="heading">
              新手排行榜
            </CText>
          </Panel>
          <CloseButton style={styles.close} />
        </Panel>
      </View>
      <RulesLink text="比赛规则" />
    </View>
  );
}

const PeriodTab = ({ name, isSelected, onPress }: { name: string; isSelected: boolean; onPress: () => void }) => (
  <Pressable role="tab" aria-label={name} aria-selected={isSelected} onPress={onPress}>
    <Panel picture={isSelected ? images.sideSelected : images.unSideSelected} style={appStyles.fullCenter}>
      <CText style={[appStyles.title_font, isSelected && styles.white]}>{[...name].join('\n')}</CText>
    </Panel>
  </Pressable>
);

function Ranks({ period }: { period: RankType }) {
  const { _id, _nickname, _photo } = useAppSelector(getLoginAckUserInfo);
  const [failure, setFailure] = useState('');
  const { value: reply, retry } = useLoaded(async () => {
    const answer = await getRankData({ rankType: period }).catch(() => undefined);
    if (answer?._ranks) return answer;
    setFailure(getErrorDesc(answer));
    return undefined;
  });

  return (
    <>
      <View style={styles.list}>
        {reply && (reply._ranks.length > 0 ? <ListRender ranks={reply._ranks} /> : <EmptyShow />)}
        {retry && (
          <Pressable role="button" onPress={retry}>
            <CText style={[appStyles.title_font, styles.failure]}>{failure}</CText>
          </Pressable>
        )}
        {!reply && !retry && <Spinner />}
      </View>
      <Panel picture={images.rankMyBg} style={styles.ownBand}>
        {reply && <RankRow item={{ _id, _nickname, _photo, _rank: reply._my_rank, _score: reply._my_score }} isOwn />}
        {!reply && !retry && <Spinner color="white" />}
      </Panel>
    </>
  );
}

const Separator = () => <Image source={images.rankSep} style={[ownSize(images.rankSep), styles.centred]} />;

const ListRender = ({ ranks }: { ranks: HTTPNoviceWarRankAck['_ranks'] }) => (
  <FlatList
    {...fixedRows(RANK_ROW + ownSize(images.rankSep).height)}
    data={ranks}
    renderItem={({ item }) => <RankRow item={item} />}
    keyExtractor={(_, index) => `rank-item-${index}`}
    ItemSeparatorComponent={Separator}
    initialNumToRender={10}
    showsVerticalScrollIndicator={false}
  />
);

const styles = StyleSheet.create({
  lowered: { top: 28, alignItems: 'center' },
  tabs: { position: 'absolute', top: '10%', bottom: '15%', left: -124, justifyContent: 'space-evenly' },
  banner: { ...appStyles.fullCenter, position: 'absolute', top: -80, alignSelf: 'center' },
  white: { color: 'white' },
  close: { top: -30, right: -70 },
  list: { position: 'absolute', top: '10%', bottom: '18%', left: '4%', right: '4%', justifyContent: 'center' },
  failure: { textAlign: 'center' },
  ownBand: { position: 'absolute', bottom: '3.7%', alignSelf: 'center', paddingHorizontal: 17 },
  centred: { alignSelf: 'center' },
});
