import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import type { TinyUserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { raceImages } from '@/utils/image/raceImages';
import { faceOf, type Placed } from './KnockoutRoundHeader';

/** From the left; a face's size is its share of the step's width. */
const steps = [
  { place: 1, medal: raceImages.secondMedal, colour: '#2f86e0', height: 470, face: '92%' },
  { place: 0, medal: raceImages.firstMedal, colour: '#f47b20', height: 590, face: '136%' },
  { place: 2, medal: raceImages.thirdMedal, colour: '#3fa535', height: 390, face: '92%' },
] as const;

/** The podium that fills a phone's half: the winners stand on it, with their medals on. */
export const TallPodium = ({ placed }: { placed: Placed }) => (
  <View style={styles.podium}>
    {steps.map(({ place, ...step }) => (
      <Step key={place} user={placed[place]} {...step} />
    ))}
  </View>
);

type StepProps = Omit<(typeof steps)[number], 'place'> & { user?: TinyUserInfo };

const Step = ({ user, medal, colour, height, face }: StepProps) => (
  <View style={styles.step} testID="placing">
    <Image source={faceOf(user)} style={[styles.face, { width: face, borderColor: colour }]} />
    <View style={[styles.front, { height, borderColor: colour }]}>
      <Image source={medal} style={styles.medal} />
      <CText style={styles.name} numberOfLines={2}>
        {user?._nick ?? '???'}
      </CText>
      {user && <CText style={styles.level}>{calcExpLevelString(user._exp)}</CText>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  podium: { flex: 1, marginBottom: 40, flexDirection: 'row', alignItems: 'flex-end', gap: 16 },
  step: { flex: 1, alignItems: 'center' },
  face: { height: 'auto', aspectRatio: 1, borderWidth: 14, borderRadius: 999, backgroundColor: '#fff7e1' },
  front: {
    width: '100%',
    alignItems: 'center',
    borderWidth: 14,
    borderTopWidth: 40,
    borderRadius: 30,
    backgroundColor: '#fff7e1',
  },
  medal: { width: 151, height: 180, marginTop: -120 },
  name: { marginHorizontal: 6, fontSize: 52, fontWeight: 'bold', color: '#781600', textAlign: 'center' },
  level: { fontSize: 44, fontWeight: 'bold', color: '#9b4d0b' },
});
