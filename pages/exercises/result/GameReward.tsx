import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { PetWithGift } from '@/modals/common/PetWithGift';
import { colours } from '@/utils/colours';
import { ProgressRing } from '../summary';
import type { Shown } from './celebrate';
import type { Result } from './practiceResult';

/** What a won game has brought: the stage's progress, then the gift. */
export const GameReward = ({ result: { newProgress, gift }, shown }: { result: Result; shown: Shown }) => (
  <View style={styles.reward}>
    <CText style={styles.praise}>恭喜你战胜了强大的鸮博士!</CText>
    <ProgressRing to={shown.progress ? newProgress : 0}>{shown.gift && gift && <PetWithGift {...gift} />}</ProgressRing>
  </View>
);

const styles = StyleSheet.create({
  reward: { flex: 1, alignItems: 'center', paddingTop: 50, gap: 40 },
  praise: { fontSize: 60, fontWeight: 'bold', color: colours.softInk },
});
