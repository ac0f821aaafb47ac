import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { operationRefuseChallengeOrNot } from '@/models/challenges';
import { getUserPersistUserSetting } from '@/store/features/userModelState';
import { appStyles } from '@/utils/appStyles';
import { vsSearchConditionImages } from '@/utils/image/vsSearchConditionImages';

/** A ring to tick, and beside it a label that takes no taps. */
export function TickLine({ label, isTicked, onPress }: { label: string; isTicked: boolean; onPress: () => void }) {
  return (
    <View style={styles.line}>
      <Pressable role="checkbox" aria-label={label} aria-checked={isTicked} onPress={onPress} style={styles.reach}>
        <Panel picture={vsSearchConditionImages.circle} style={appStyles.fullCenter}>
          {isTicked && <Image source={vsSearchConditionImages.selected} style={styles.tick} />}
        </Panel>
      </Pressable>
      <CText style={appStyles.title_font}>{label}</CText>
    </View>
  );
}

/** The learner's wish not to be challenged; it holds at once. */
export function RefuseLine() {
  const isRefuse = useAppSelector((state) => getUserPersistUserSetting(state).isRefuse);
  return <TickLine label="拒绝挑战" isTicked={isRefuse} onPress={() => void operationRefuseChallengeOrNot()} />;
}

const styles = StyleSheet.create({
  line: { width: 380, flexDirection: 'row', alignItems: 'center', gap: 30 },
  // A finger may miss the ring a little.
  reach: { margin: -30, padding: 30 },
  tick: { width: 96, height: 94 },
});
