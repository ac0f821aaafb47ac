import { useLocalSearchParams } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';
import { MSafeAreaView, useMinBetWidthAndHeight, useMWindowDimension } from '@/component/canvas';
import { Icon } from '@/component/Icon';
import { Image, ImageBackground } from '@/component/Image';
import { Text } from '@/component/Text';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { MatchLevel, type MatchPlayer, matchStates } from '@/modals/noviceMatch/matching';
import { confirmMatch, useNoviceMatch } from '@/modals/noviceMatch/useNoviceMatch';
import { noviceRooms } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { boardImages } from '@/utils/image/boardImages';
import { parsePhotoUrl } from '@/utils/photo';
import { parseMyParams } from '@/utils/routeParams';
import { useLeave } from './useLeave';

const nobody: MatchPlayer = { uid: 0, name: '???', level: '???', avatar: '' };

/** The novice matching as a page, in its older and plainer form: the learner confirms by hand, always for the first room. */
export function StartMatch() {
  const { matchLevel } = parseMyParams(useLocalSearchParams());
  const title = noviceRooms[Object.values(MatchLevel).indexOf(Number(matchLevel))]?.title ?? '';
  const { own, match, join, handleClose } = useNoviceMatch({ roomId: 0, close: useLeave() });
  const enter = useSingleClick(join, 0.3);
  const confirm = useSingleClick(confirmMatch, 0.3);

  // This page is laid out in points of the window.
  const width = Math.trunc(0.8 * useMinBetWidthAndHeight());
  const fontSize = width / 20;
  const scale = useMWindowDimension().zoomInScale;
  return (
    <View style={styles.page}>
      <MSafeAreaView style={appStyles.fullCenter}>
        <View style={[styles.box, { width, transform: [{ scale }] }]}>
          <View style={styles.panel}>
            <Text style={styles.title}>- {title} -</Text>
            <Player player={match.opponent ?? nobody} picture={boardImages.dog} fontSize={fontSize} />
            <Player player={own} picture={boardImages.cat} fontSize={fontSize} isOwn />
            <Pressable role="button" aria-label="关闭" style={styles.close} onPress={handleClose}>
              <Icon name="close" size={20} color="white" />
            </Pressable>
          </View>
          <View style={styles.strip}>
            <ImagePressable
              img={boardImages.startMatchBg}
              accessibilityLabel={matchStates[match.state]}
              pressAbleStyle={styles.button}
              isDisable={match.state !== 'initState' && match.state !== 'waitAcquire'}
              onClick={match.state === 'initState' ? enter : confirm}
            >
              <Text style={[styles.words, { fontSize }]}>{matchStates[match.state]}</Text>
            </ImagePressable>
          </View>
        </View>
      </MSafeAreaView>
    </View>
  );
}

interface PlayerProps {
  player: MatchPlayer;
  picture: number;
  fontSize: number;
  isOwn?: boolean;
}

const Player = ({ player, picture, fontSize, isOwn }: PlayerProps) => (
  <ImageBackground source={picture} style={[styles.player, isOwn && styles.own]}>
    <Image source={parsePhotoUrl(player.avatar)} style={styles.avatar} />
    <View style={styles.names}>
      <Text style={[styles.words, { fontSize }]} numberOfLines={1}>
        {player.name}
      </Text>
      <Text style={[styles.words, { fontSize }]}>{player.level}</Text>
    </View>
  </ImageBackground>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#5d3a27' },
  box: { aspectRatio: 0.9, borderRadius: 16, overflow: 'hidden' },
  panel: { height: '80%', padding: 14, justifyContent: 'space-evenly', backgroundColor: '#324dc7' },
  title: { textAlign: 'center', fontSize: 20, color: 'white' },
  close: { position: 'absolute', top: 0, right: 0, padding: 12 },
  player: { width: '75%', aspectRatio: 700 / 220, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14 },
  own: { alignSelf: 'flex-end', flexDirection: 'row-reverse' },
  // The plate's mascot stands at its far end.
  names: { width: '45%' },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  words: { fontWeight: 'bold', color: 'white' },
  strip: { ...appStyles.center, backgroundColor: 'white' },
  button: { width: '60%', aspectRatio: 640 / 150 },
});
