import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ownSize, Panel } from '@/component/widgets';
import { sliding } from '@/component/widgets/quadratic';
import { noviceMatchImages as images } from '@/utils/image/noviceMatchImages';
import { getShortName } from '@/utils/texts';
import { FramedAvatar } from '../common/FramedAvatar';
import type { Match, MatchPlayer } from './matching';

const gridImg = { 9: images.grid9, 13: images.grid13, 19: images.grid19 };
const nobody: MatchPlayer = { uid: 0, name: '', level: '', avatar: images.anonymousAvatar };

const SLIDE = 365;
const PLATE_HEIGHT = 199;

/** The empty board between the two players' plates, which slide to meet when the game begins. */
export function Players({
  boardSize,
  own,
  match,
}: {
  boardSize: keyof typeof gridImg;
  own: MatchPlayer;
  match: Match;
}) {
  const [isOwnReady, isOpponentReady] = match.userStatus;
  const way = match.state === 'acquire' ? SLIDE : 0;
  return (
    <View style={styles.area}>
      <Image source={gridImg[boardSize]} style={ownSize(gridImg[boardSize])} />
      <Animated.View style={[styles.own, moving.plate, { transform: [{ translateY: way }] }]}>
        <Plate picture={images.leftUserBg} player={own} nameWidth={3} />
        {isOwnReady && !isOpponentReady && <Ready />}
      </Animated.View>
      <Animated.View style={[styles.opponent, moving.plate, { transform: [{ translateY: -way }] }]}>
        {isOpponentReady && !isOwnReady && <Ready />}
        <Plate picture={images.rightUserBg} player={match.opponent ?? nobody} nameWidth={4} />
      </Animated.View>
    </View>
  );
}

function Plate({ picture, player, nameWidth }: { picture: number; player: MatchPlayer; nameWidth: number }) {
  return (
    <Panel picture={picture} style={styles.plate}>
      <FramedAvatar photo={player.avatar} frame={images.matchAvatarBg} size={160} />
      <View>
        <CText style={styles.text}>{getShortName(player.name, nameWidth)}</CText>
        <CText style={styles.text}>{player.level === '' ? '' : `${player.level}级`}</CText>
      </View>
    </Panel>
  );
}

const Ready = () => <Image source={images.ready} aria-label="已准备" style={ownSize(images.ready)} />;

const moving = css.create({
  plate: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    ...sliding(),
  },
});

const styles = StyleSheet.create({
  // So high that the plates end up side by side.
  area: { width: 1120, height: PLATE_HEIGHT + 2 * SLIDE, justifyContent: 'center', alignItems: 'center' },
  own: { top: 0, left: 0 },
  opponent: { bottom: 0, right: 0 },
  plate: { flexDirection: 'row', alignItems: 'center', gap: 18, paddingLeft: 24 },
  text: { fontSize: 46, fontWeight: 'bold', color: 'white' },
});
