import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { getUid } from '@/models/ownRecord';
import { isTablet } from '@/platform/device';
import type { RaceRound } from '@/school';
import { raceImages } from '@/utils/image/raceImages';
import { type Bracket, modifyRoundUser } from './bracket';
import { KnockOutRaceVsItem } from './KnockOutRaceVsItem';
import { KnockOutRaceVsSection } from './KnockOutRaceVsSection';
import { getRoundHeight } from './looks';

interface LMapProps extends Pick<Bracket, 'users' | 'timing'> {
  round: RaceRound;
  /** a newer round has begun, or the knockout has ended */
  isOver: boolean;
}

/** Where there is room for it. */
export const ROUND_WIDTH = 1984;

/** One round's panel. */
export const LMap = memo(function LMap({ round, users, timing, isOver }: LMapProps) {
  return (
    <View style={[styles.panel, { height: getRoundHeight(round.round) }]}>
      <View style={StyleSheet.absoluteFill}>
        <Image source={raceImages.bgUP} resizeMode="stretch" style={styles.top} />
        <Image source={raceImages.bgMiddle} resizeMode="stretch" style={styles.middle} />
        <Image source={raceImages.bgDown} resizeMode="stretch" style={styles.bottom} />
      </View>
      <KnockOutRaceVsSection round={round} timing={timing} isOver={isOver} />
      {modifyRoundUser(round, timing, getUid()).map((pair, index) => (
        <KnockOutRaceVsItem
          key={pair.uid[0]}
          pair={pair}
          users={users}
          roundsLeft={timing.max_round - round.round}
          index={index}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { width: '100%', maxWidth: ROUND_WIDTH, paddingHorizontal: isTablet() ? 100 : 50 },
  top: { width: '100%', height: 109 },
  // It reaches under both ends, or a scaled canvas shows two seams.
  middle: { width: '100%', flex: 1, marginVertical: -2 },
  bottom: { width: '100%', height: 179 },
});
