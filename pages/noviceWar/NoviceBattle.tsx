import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView, useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Backdrop, BigBackButton, ImagePressable, ownSize, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { showNoviceMatch } from '@/modals/noviceMatch';
import { isTablet } from '@/platform/device';
import { getMaxRoomID, unlockTip } from '@/school';
import { extraInfoSelector } from '@/store/features/extraInfo';
import { appStyles } from '@/utils/appStyles';
import { showToast } from '@/utils/feedback';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';
import { EnterItem } from './EnterItem';
import { FloatUserInfoView } from './FloatUserInfoView';
import { showRankModal } from './RankModal';

const rows = [
  [0, 1],
  [2, 3],
];

/** The novice war's home: the learner's level, and the four rooms that it opens one by one. */
export function NoviceBattle() {
  const highestRoom = useHighestRoom();
  const [rememberedRoom, setRememberedRoom] = useState(0);
  const touchPress = useSingleClick((roomId: number = rememberedRoom) => {
    if (roomId > highestRoom) return showToast(`等级到达${unlockTip[roomId]}解锁`);
    setRememberedRoom(roomId);
    showNoviceMatch({ roomId });
  }, 0.3);

  const quickStart = isTablet() ? images.startMatch : images.phoneStartMatch;
  const { bottom } = useMSafeAreaInsets();
  return (
    <View style={styles.page}>
      <View style={styles.floor} />
      <Backdrop source={images.bg} resizeMode="cover" />
      <MSafeAreaView style={styles.content}>
        <BigBackButton titleNode={<CText style={appStyles.backTitleNoBanner}>新手大战</CText>} />
        <ImagePressable
          img={images.rank}
          accessibilityLabel="排行榜"
          pressAbleStyle={styles.rank}
          onClick={showRankModal}
        />
        <FloatUserInfoView />
        {rows.map((row, index) => (
          <View key={index} style={styles.row}>
            {row.map((roomId) => (
              <EnterItem key={roomId} roomId={roomId} isOpen={roomId <= highestRoom} touchPress={touchPress} />
            ))}
          </View>
        ))}
        <View style={[styles.start, { bottom: 48 - bottom }]}>
          <Player picture={images.petPlays} />
          <ImagePressable
            img={quickStart}
            textDesc="快速开始"
            textStyle={[appStyles.btn_font, styles.quickWords]}
            pressAbleStyle={ownSize(quickStart)}
            onClick={() => touchPress()}
          />
          <Player picture={images.owlPlays} />
        </View>
      </MSafeAreaView>
    </View>
  );
}

/** Somebody waits beside the button. */
const Player = ({ picture }: { picture: number }) => (
  <View style={styles.player}>
    <Backdrop source={picture} />
  </View>
);

/** A room that has opened stays open while the hub shows. */
function useHighestRoom(): number {
  const byLevel = getMaxRoomID(useAppSelector(extraInfoSelector('novicewar')).level);
  const [highest, setHighest] = useState(byLevel);
  if (byLevel > highest) setHighest(byLevel);
  return highest;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#5d3a27' },
  floor: { position: 'absolute', bottom: 0, width: '100%', height: 250, backgroundColor: '#85512a' },
  content: { justifyContent: 'center', alignItems: 'center', gap: 40, paddingTop: 70 },
  rank: { position: 'absolute', top: 50, right: 70, width: 138, height: 143 },
  row: { width: '90%', flexDirection: 'row', justifyContent: 'space-around' },
  // The figures reach up between the rooms, which stay free to touch.
  start: { position: 'absolute', pointerEvents: 'box-none', flexDirection: 'row', alignItems: 'flex-end', gap: 60 },
  player: { ...ownSize(images.petPlays), pointerEvents: 'none', marginBottom: -28 },
  quickWords: { fontSize: 70 },
});
