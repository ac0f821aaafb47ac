import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { getUid } from '@/models/ownRecord';
import { userEnterRoomWidthGlobalId } from '@/models/rooms';
import type { TinyUserInfo } from '@/protocol';
import { calcExpLevelString, isWaitingPair, type RacePair } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { raceExtras } from '@/utils/image/raceExtras';
import { raceImages } from '@/utils/image/raceImages';
import { parsePhotoUrl } from '@/utils/photo';
import type { Bracket } from './bracket';
import { type ResultMark, resultMarkOf, stakeOf, type Standing, statusOf } from './looks';

interface PairProps extends Standing, Pick<Bracket, 'users'> {
  pair: RacePair;
}

function openGame({ globalid, uid }: RacePair) {
  if (!globalid) return showToast('对局信息不存在');
  void userEnterRoomWidthGlobalId(globalid, uid[0]);
}

/** One pair's row; it leads into their game, to play, to watch or to replay. */
export const KnockOutRaceVsItem = memo(function KnockOutRaceVsItem({ pair, users, ...standing }: PairProps) {
  const open = useSingleClick(() => openGame(pair));
  const [first, second] = pair.uid.map((uid) => users[uid]);
  if (!first) return null;
  const stake = stakeOf(standing);
  const side = (user: TinyUserInfo) => ({
    user,
    isReady: isWaitingPair(pair) && !!pair.ready?.includes(user._id),
    mark: resultMarkOf(pair, user._id, standing),
  });
  return (
    // No button itself, since it holds two.
    <Pressable onPress={open} accessible={false} testID="pair" style={styles.row}>
      {pair.uid.includes(getUid()) ? (
        <View style={[styles.ground, styles.own]} testID="own" />
      ) : (
        <Image source={raceImages.knockItemBg} resizeMode="stretch" style={styles.ground} />
      )}
      <Player {...side(first)} />
      <View style={styles.middle}>
        {second && <Image source={raceImages.vs} style={styles.vs} />}
        <CText style={second ? styles.status : styles.name}>{second ? statusOf(pair) : '运气爆棚'}</CText>
        {second && stake && <CText style={styles.stake}>{stake}</CText>}
      </View>
      {second ? <Player {...side(second)} isMirrored /> : <View style={styles.player} />}
    </Pressable>
  );
});

const markWords = { in: '晋级', out: '淘汰', win: '胜', fail: '负' };

interface PlayerProps {
  user: TinyUserInfo;
  isReady: boolean;
  mark?: ResultMark;
  isMirrored?: boolean;
}

function Player({ user, isReady, mark, isMirrored }: PlayerProps) {
  const openCard = useSingleClick(() => showUserDetails({ uid: user._id }));
  return (
    <View style={[styles.player, isMirrored && styles.mirrored]}>
      <Pressable accessibilityRole="button" accessibilityLabel={user._nick} onPress={openCard} style={styles.face}>
        <Image source={parsePhotoUrl(user._photo)} style={styles.avatar} />
      </Pressable>
      <View style={[styles.words, isMirrored && styles.rightWords]}>
        <CText style={styles.name} numberOfLines={1}>
          {user._nick}
        </CText>
        <ResultTip exp={user._exp} mark={mark} isMirrored={isMirrored} />
      </View>
      {isReady && <Image source={raceExtras.ready} aria-label="已准备" style={styles.ready} />}
    </View>
  );
}

const ResultTip = ({ exp, mark, isMirrored }: Pick<PlayerProps, 'mark' | 'isMirrored'> & { exp: number }) => (
  <View style={[appStyles.rowHC, styles.tip, isMirrored && styles.mirrored]}>
    <CText style={styles.level}>{calcExpLevelString(exp)}</CText>
    {mark && <Image source={raceImages[mark]} aria-label={markWords[mark]} style={styles.mark} />}
  </View>
);

const styles = StyleSheet.create({
  row: { height: 164, flexDirection: 'row', alignItems: 'center' },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  own: { borderWidth: 8, borderRadius: 44, borderColor: colours.chosen, backgroundColor: '#ffeea6' },
  player: { flex: 1, marginHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 16 },
  mirrored: { flexDirection: 'row-reverse' },
  // As high as the row: a finger finds the face.
  face: { width: 164, height: 164, justifyContent: 'center', alignItems: 'center' },
  avatar: { width: 136, height: 136, borderRadius: 68 },
  words: { flexShrink: 1, alignItems: 'flex-start' },
  rightWords: { alignItems: 'flex-end' },
  name: { maxWidth: '100%', fontSize: 42, lineHeight: 62, fontWeight: 'bold', color: colours.ink },
  tip: { height: 62, gap: 16 },
  level: { fontSize: 36, fontWeight: 'bold', color: colours.softInk },
  mark: { width: 54, height: 62 },
  ready: { width: 51, height: 62 },
  middle: { width: 320, alignItems: 'center' },
  vs: { width: 73, height: 47 },
  status: { fontSize: 36, lineHeight: 52, color: colours.softInk },
  stake: { fontSize: 32, lineHeight: 46, fontStyle: 'italic', color: colours.warning },
});
