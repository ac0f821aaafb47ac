import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Panel } from '@/component/widgets';
import type { TinyUserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { colours } from '@/utils/colours';
import { raceImages } from '@/utils/image/raceImages';
import { faceOf, type Placed } from './KnockoutRoundHeader';

/** From the left; a face's size is its share of the step's width. */
const steps = [
  { place: 1, front: raceImages.secondStep, medal: raceImages.secondMedal, colour: '#2f86e0', face: '92%' },
  { place: 0, front: raceImages.firstStep, medal: raceImages.firstMedal, colour: '#f47b20', face: '136%' },
  { place: 2, front: raceImages.thirdStep, medal: raceImages.thirdMedal, colour: '#3fa535', face: '92%' },
] as const;

/** The podium that fills a phone's half: the winners stand on it, with their medals on. */
export const TallPodium = ({ placed }: { placed: Placed }) => (
  <View style={styles.podium}>
    {steps.map((step) => (
      <Step key={step.place} user={placed[step.place]} {...step} />
    ))}
  </View>
);

const Step = ({ user, place, front, medal, colour, face }: (typeof steps)[number] & { user?: TinyUserInfo }) => (
  <View style={styles.step} testID="placing">
    {user && place === 0 && <Image source={raceImages.crown} style={styles.crown} />}
    <Image source={faceOf(user)} style={[styles.face, { width: face, borderColor: colour }]} />
    <Panel picture={front} style={styles.front}>
      <Image source={medal} style={styles.medal} />
      <View style={styles.plate}>
        <CText style={styles.name} numberOfLines={2}>
          {user?._nick ?? '???'}
        </CText>
        {user && <CText style={styles.level}>{calcExpLevelString(user._exp)}</CText>}
      </View>
      <Image source={raceImages.laurel} resizeMode="contain" style={styles.laurel} />
    </Panel>
  </View>
);

const styles = StyleSheet.create({
  podium: {
    flex: 1,
    marginBottom: 40,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    gap: 16,
  },
  // On a very wide phone the winner's face would reach the upper edge.
  step: { flex: 1, maxWidth: 430, alignItems: 'center' },
  crown: { zIndex: 1, width: 240, height: 170, marginBottom: -60 },
  face: { height: 'auto', aspectRatio: 1, borderWidth: 14, borderRadius: 999, backgroundColor: colours.paper },
  // The face rests on the lid.
  front: { width: '100%', marginTop: -16, alignItems: 'center' },
  // It hangs below the chin.
  medal: { width: 126, height: 150, marginTop: -78 },
  plate: { width: '92%', paddingVertical: 6, borderRadius: 30, backgroundColor: colours.paper },
  name: { marginHorizontal: 6, fontSize: 52, fontWeight: 'bold', color: colours.ink, textAlign: 'center' },
  level: { fontSize: 44, fontWeight: 'bold', color: colours.softInk, textAlign: 'center' },
  laurel: { flex: 1, width: '60%', marginTop: 16, marginBottom: 36 },
});
